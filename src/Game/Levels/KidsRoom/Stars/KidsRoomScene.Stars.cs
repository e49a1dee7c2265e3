namespace Skeinvale;

public sealed partial class KidsRoomScene
{
    /// <summary>The cannon looks at the sky over the bed. Two stars fell down; for more there are rewards.</summary>
    static partial void AddStars(Stage room)
    {
        var stage = room.Part("stars");
        stage.Add(StarCannonTemplate.In(), "star cannon", new(26, 0, -40), turn: 90);
        stage.Add(Star.In(), "fallen star 1", new(12, 0.8f, -66)).Transform.LocalRotation = Turn.Angles(90, 30, 0);
        stage.Add(Star.In(), "fallen star 2", new(70, 0.8f, -38)).Transform.LocalRotation = Turn.Angles(90, 0, 0);
    }
}
