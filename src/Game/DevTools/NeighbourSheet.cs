namespace Skeinvale;

/// <summary>All neighbours in a row, from before and from behind.</summary>
public sealed class NeighbourSheet : SceneScript
{
    public override void Build(Stage stage)
    {
        stage.Root.Add("light").Add<RoomMood>(static mood => mood.light = RoomLight.Noon);
        stage.Add(Shell.Floor(240, 160), "floor");
        stage.Add(Shell.Wall(240, 60), "wall", new(0, 0, 30));
        Template<WalkingNPC>[] talkers =
        [
            Neighbours.MrsCrumb(), Neighbours.Helper(1), Neighbours.Helper(2), Neighbours.Peppercorn(), Neighbours.Latch(),
            Neighbours.Bobbin(), Neighbours.Velvet(), Neighbours.Twine(), Neighbours.Inkwell(), Neighbours.Clip(), Neighbours.Marshal(),
            Neighbours.Rudara(), Neighbours.Ruruv(), Neighbours.Diro(), Neighbours.Darling(), Neighbours.Honey()
        ];
        Template<NPC>[] littleOnes = [Neighbours.Dot(), Neighbours.Dash(), Neighbours.Comma()];
        Template<FlyingNPCHolder>[] flyers =
        [
            Flyers.Saffron(), Flyers.Zip(), Flyers.Pip(), Flyers.Flicker(), Flyers.Loop(), Flyers.Basil(), Flyers.Quark()
        ];
        stage.Add(Sleeper.Dormer(), "Dormer", new(14, 2.6f, 0), turn: 180);
        Viewpoint.Mark(stage, "Dormer", new(15.4f, 3.6f, -6.5f), new(14, 2, 0), 45);
        foreach (var (side, z, turn) in new[] { ("front", 0f, 180f), ("back", -50f, 0f) })
        {
            for (int i = 0; i < talkers.Length; i++)
                stage.Add(talkers[i], $"{talkers[i].Name} {side}", new((i % 4 - 1.5f) * 4.2f, 0, z + i / 4 * 5), turn);
            for (int i = 0; i < littleOnes.Length; i++)
                stage.Add(littleOnes[i], $"{littleOnes[i].Name} {side}", new(i * 2.6f - 2.6f, 0, z - 4), turn);
            for (int i = 0; i < flyers.Length; i++) stage.Add(flyers[i], $"{flyers[i].Name} {side}", new(i * 5 - 5, 4.4f, z + 4), turn);
            Viewpoint.Mark(stage, side, new(0, 4.6f, z - 14), new(0, 2, z), 46);
            for (int i = 0; i < talkers.Length; i++)
                Viewpoint.Mark(stage, $"{talkers[i].Name} {side}",
                    new((i % 4 - 1.5f) * 4.2f + 1.2f, 2.2f, z + i / 4 * 5 - 4.4f),
                    new((i % 4 - 1.5f) * 4.2f, 1, z + i / 4 * 5), 45);
            for (int i = 0; i < flyers.Length; i++)
                Viewpoint.Mark(stage, $"{flyers[i].Name} {side}",
                    new(i * 5 - 3.6f, 5.1f, z + (turn > 0 ? -0.2f : 0.4f)),
                    new(i * 5 - 5, 4.9f, z + 4), 45);
        }
    }
}
