namespace Skeinvale;

/// <summary>What lies behind the touch controls while they are arranged: plain cloth, or a room as in play.</summary>
public sealed class BackgroundCustomizer : Component
{
    SceneObject room = null!;

    protected override void Created()
    {
        Object.Add<Image>(static image => (image.Tint, image.CatchesPointer) = (Color.Hex(Palette.Dusk), true));
        var picture = Object.Get<Area>()!.AddArea("room").Object.Add<Image>();
        picture.Picture = LevelPictures.Of(LevelList.Kitchen);
        room = picture.Object;
        room.IsActive = false;
    }

    public void ToggleBackground() => room.IsActive = !room.IsActive;
}
