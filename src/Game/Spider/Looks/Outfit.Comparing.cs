/*
 * Decides whether two outfits look the same, by comparing their switches, indices, colours and
 * fluffiness. Both operators and the untyped Equals lead to the typed Equals, which compares
 * single values as tuples and hands the arrays of colours and numbers to Near, where tiny
 * differences are let pass. The hash uses just the four indices, which must match exactly, so
 * equal outfits have equal hashes.
 */
namespace Skeinvale;

// Two outfits are the same when nobody could tell them apart, whatever they are called.
public sealed partial class Outfit : IEquatable<Outfit>
{
    const float NearColor = 1e-10f;     // square of the distance

    public bool Equals(Outfit? other) => other is not null
        && (arachnophobiaMode, bodyEnabled, bodyColor, bodyFluffiness) == (other.arachnophobiaMode, other.bodyEnabled, other.bodyColor,
            other.bodyFluffiness)
        && (abdomenEnabled, abdomenColor, abdomenFluffiness) == (other.abdomenEnabled, other.abdomenColor, other.abdomenFluffiness)
        && (eyeIndex, hatIndex, accessoryIndex, shoeIndex) == (other.eyeIndex, other.hatIndex, other.accessoryIndex, other.shoeIndex)
        && (eyeColorBase, eyeColorLeft, eyeColorRight) == (other.eyeColorBase, other.eyeColorLeft, other.eyeColorRight)
        && legsEnabled.AsSpan().SequenceEqual(other.legsEnabled)
        && Near(legColors, other.legColors) && Near(jointColors, other.jointColors)
        && Near(legSegmentFluffiness, other.legSegmentFluffiness) && Near(jointSegmentFluffiness, other.jointSegmentFluffiness)
        && Near(eyeEffects, other.eyeEffects)
        && Near(hatColors, other.hatColors) && Near(hatEffects, other.hatEffects)
        && Near(accessoryColors, other.accessoryColors) && Near(accessoryEffects, other.accessoryEffects)
        && Near(shoeColors, other.shoeColors) && Near(shoeEffects, other.shoeEffects);

    public override bool Equals(object? other) => Equals(other as Outfit);
    /// <summary>
    /// Two nulls are equal; a null on one side only is not.
    /// </summary>
    public static bool operator ==(Outfit? a, Outfit? b) => a is null ? b is null : a.Equals(b);
    public static bool operator !=(Outfit? a, Outfit? b) => !(a == b);

    /// <summary>Outfits change, so only what is never near-equal counts.</summary>
    public override int GetHashCode() => HashCode.Combine(eyeIndex, hatIndex, accessoryIndex, shoeIndex);

    /// <summary>
    /// Colours match while their distance is below 0.00001, the root of NearColor. Arrays of
    /// different length never match.
    /// </summary>
    static bool Near(Color[] a, Color[] b)
    {
        if (a.Length != b.Length) return false;
        for (int i = 0; i < a.Length; i++)
            if (Vector4.DistanceSquared(a[i], b[i]) >= NearColor) return false;
        return true;
    }

    /// <summary>
    /// The tolerance is a millionth of the larger value: 1 and 1.0000005 match, but 0 matches
    /// nothing except 0, as the tolerance shrinks along with the other number.
    /// </summary>
    static bool Near(float[] a, float[] b)
    {
        if (a.Length != b.Length) return false;
        for (int i = 0; i < a.Length; i++)
            if (MathF.Abs(a[i] - b[i]) > 1e-6f * MathF.Max(MathF.Abs(a[i]), MathF.Abs(b[i]))) return false;
        return true;
    }
}
