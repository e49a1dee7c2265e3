namespace Skeinvale;

/// <summary>Who looks into it finds the older wardrobe.</summary>
public sealed class OldMirror : Interactable
{
    public static OldMirror Add(SceneObject mirror, WardrobeController wardrobe) =>
        Add<OldMirror>(mirror, reach: 4, signHeight: 5, it => it.onInteractEvent.Add(() => wardrobe.Open(it.UsedBy)));
}
