namespace Skeinvale.Game.Tests;

public class OpenDoorwayTests
{
    sealed class Wall : SceneScript
    {
        public override void Build(Stage stage) =>
            RoomShell.AddWallWithDoor(stage, "wall", default, 0, new(120, 120), doorAt: 0, Palette.Mint);
    }

    [Fact]
    public void The_hallways_light_and_sound_come_in_only_while_a_door_stands_open()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new Wall());
        game.Step(0.5f);
        var it = Scenes.Find<OpenDoorway>()!;
        var leaf = it.leaf.Object.Get<RigidBody>()!;
        Assert.False(it.light.IsEnabled || it.sound.IsPlaying, "a shut door lets something through");

        Push(-1);
        Assert.True(it.light.IsEnabled, "an open door lets no light through");
        Assert.True(it.sound.IsPlaying, "an open door lets no sound through");
        Assert.True(it.light.Intensity > 1);

        Push(1);
        Assert.False(it.light.IsEnabled || it.sound.IsPlaying, "a door that was shut again lets something through");

        void Push(int way)
        {
            for (int i = 0; i < 240; i++)
            {
                leaf.Twist(Vector3.UnitY * (way * 0.3f), PushKind.VelocityChange);
                game.StepFrames();
            }
        }
    }
}
