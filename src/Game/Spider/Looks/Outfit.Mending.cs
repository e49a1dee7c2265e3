namespace Skeinvale;

// Saves come from older games, newer ones, and disks that lie.
public sealed partial class Outfit
{
    /// <summary>
    /// Makes it whole: what it lacks comes from the look of a spider that was never dressed. An item this game doesn't know keeps its
    /// number, for a game that does.
    /// </summary>
    public Outfit Mend()
    {
        var whole = CosmeticItemsController.DefaultOutfit();
        var lacking = new List<string>();
        Fill(ref bodyColor, whole.bodyColor, "body colour");
        Fill(ref abdomenColor, whole.abdomenColor, "abdomen colour");
        Fill(ref eyeColorBase, whole.eyeColorBase, "eye colour");
        Fill(ref eyeColorLeft, whole.eyeColorLeft, "left eye's colour");
        Fill(ref eyeColorRight, whole.eyeColorRight, "right eye's colour");
        FillAll(ref legColors, whole.legColors, "leg colours");
        FillAll(ref legSegmentFluffiness, whole.legSegmentFluffiness, "fur of the legs");
        FillAll(ref legsEnabled, whole.legsEnabled, "legs");
        FillAll(ref jointColors, whole.jointColors, "joint colours");
        FillAll(ref jointSegmentFluffiness, whole.jointSegmentFluffiness, "fur of the joints");
        // Each thing to wear fills its own colours and effects.
        (name, eyeEffects) = (name ?? "", eyeEffects ?? []);
        (hatColors, hatEffects, accessoryColors, accessoryEffects, shoeColors, shoeEffects) =
            (hatColors ?? [], hatEffects ?? [], accessoryColors ?? [], accessoryEffects ?? [], shoeColors ?? [], shoeEffects ?? []);
        Know(eyeIndex, CosmeticItemsController.GetValidEyeIndex(eyeIndex), "eyes");
        Know(hatIndex, CosmeticItemsController.GetValidHatIndex(hatIndex), "hat");
        Know(accessoryIndex, CosmeticItemsController.GetValidAccessoryIndex(accessoryIndex), "accessory");
        Know(shoeIndex, CosmeticItemsController.GetValidShoeIndex(shoeIndex), "shoes");
        if (lacking.Count > 0) Log.Warn($"The saved outfit {name} lacks its {string.Join(", ", lacking)}: the usual ones stand in.");
        return this;

        void Fill(ref Color value, Color usual, string what)
        {
            if (value != default) return;
            value = usual;
            lacking.Add(what);
        }

        void FillAll<T>(ref T[] values, T[] usual, string what)
        {
            if (values?.Length == usual.Length) return;
            values?.AsSpan(0, Math.Min(values.Length, usual.Length)).CopyTo(usual);
            values = usual;
            lacking.Add(what);
        }

        void Know(int index, int valid, string what)
        {
            if (index != 0 && index != valid) lacking.Add($"{what} (number {index})");
        }
    }
}
