namespace Skeinvale.Game.Tests;

/// <summary>For tests that begin with one player's spider, on its feet in the room of all shapes.</summary>
public abstract class ClimbingRoomTests : IDisposable
{
    protected readonly HeadlessGame game = new(new SkeinvaleGame(), new ClimbingRoom());
    protected readonly BodyMovement spider;

    protected ClimbingRoomTests()
    {
        game.Pad(0);
        game.Step(0.5f);
        spider = PlayerManager.MainPlayer!;
    }

    public void Dispose() => game.Dispose();
}
