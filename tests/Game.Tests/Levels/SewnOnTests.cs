namespace Skeinvale.Game.Tests;

public sealed class SewnOnTests : IDisposable
{
    readonly SaveFolder saves = new();

    public void Dispose() => saves.Dispose();

    [Fact]
    public void What_stands_on_the_ceiling_stands_there_after_a_visit_too()
    {
        Vector3[] before = [];
        saves.Visit(LevelList.HobbyRoom, story: false, game =>
        {
            before = Places();
            foreach (var thing in Sewn()) thing.Object.Get<MovableObject>()!.Wake();
            game.Step(2);
            Assert.Equal(before, Places());
        });
        saves.Visit(LevelList.HobbyRoom, story: false, game =>
        {
            game.Step(1);
            Assert.Equal(before, Places());
        });

        static List<RigidBody> Sewn() => Scenes.FindAll<RigidBody>().FindAll(static it => it.Object.SavedPath.Contains("/herb garden/"));
        static Vector3[] Places() => [.. Sewn().Select(static it => Vector3.Round(it.Transform.Position))];
    }
}
