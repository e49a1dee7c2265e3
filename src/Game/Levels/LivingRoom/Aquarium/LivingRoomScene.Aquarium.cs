namespace Skeinvale;

public sealed partial class LivingRoomScene
{
    /// <summary>What belongs to the small sea and lies about before it: somebody wanted to clean the filters, some time.</summary>
    static partial void AddAquarium(Stage room)
    {
        var stage = room.Part("before the aquarium", new(0, Upper, 0));
        stage.Add(LightPanel.In(), "light panel", new(10, 0, 84), turn: 180);
        stage.Add(Plumbing.Filter(Palette.Marigold), "marigold filter", new(-15, 0, 88), turn: 24);
        stage.Add(Plumbing.Filter(Palette.Coral), "coral filter", new(-21, 0, 84), turn: -30);
    }
}
