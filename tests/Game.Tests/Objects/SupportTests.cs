namespace Skeinvale.Game.Tests;

public class SupportTests
{
    static readonly (string Name, Action<MovableObject> Go)[] ways =
    [
        ("is taken out of play", static it => it.DestroySafely()),
        ("is put away", static it => it.DisableSafely()),
        ("is set elsewhere", static it => it.GetRigidbody()!.Teleport(it.Transform.Position + new Vector3(0, 0, 20), Quaternion.Identity)),
        ("is pulled out", static it =>
        {
            it.Wake();
            it.GetRigidbody()!.Velocity = new(0, 0, 120);
        }),
        ("is no longer solid", static it => it.SetColliderActive(false))
    ];

    sealed class Piles : SceneScript
    {
        public readonly List<(string Name, Action<MovableObject> Go, MovableObject Below, RigidBody[] Above)> All = [];

        public override void Build(Stage stage)
        {
            stage.Add(Shell.Floor(400, 200), "floor");
            foreach (var (how, go) in ways)
                foreach (float below in (float[])[2, 30])
                    foreach (float above in (float[])[0.5f, 25])
                    {
                        string name = $"{above} on {below} that {how}";
                        var place = stage.Root.Add(name, new(All.Count * 14 - 133, 0, 0));
                        RigidBody Block(string what, float height, float mass) =>
                            place.Add(what, new(0, height, 0)).SolidBlock(6, 4, 6).MakeLoose(mass);
                        All.Add((name, go, Block("below", 0, below).Object.Get<MovableObject>()!,
                            [Block("above", 4, above), Block("on top", 8, 0.5f)]));
                    }
        }
    }

    /// <summary>From twenty on a thing is parked, and then neither falls nor feels what happens below it.</summary>
    [Fact]
    public void What_stands_on_something_falls_when_that_goes_however_heavy_both_are()
    {
        var piles = new Piles();
        using var game = new HeadlessGame(new SkeinvaleGame(), piles);
        game.Step(seconds: 4);
        foreach (var pile in piles.All) pile.Go(pile.Below);
        game.Step(seconds: 4);
        Assert.Equal([], piles.All.FindAll(static it => it.Above[0].Position.Y > 1 || it.Above[1].Position.Y > 5)
            .ConvertAll(static it => it.Name));
    }
}
