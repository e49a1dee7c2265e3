namespace Skeinvale.Engine.Tests;

public class GarbageTests
{
    [Fact]
    public void Four_players_who_steer_and_press_all_the_time_leave_no_garbage()
    {
        using var game = new HeadlessGame(new EmptyGame());
        for (int i = 0; i < 4; i++) game.Pad(i);
        game.StepFrames();
        var heard = 0;
        foreach (var pad in Devices.Gamepads)
        {
            var player = new TryActions { Devices = [pad] };
            player.play.IsOn = player.menu.IsOn = true;
            player.move.OnChanged.Add(() => heard++);
        }

        Play(200);   // lists and buffers find their size
        long before = GC.GetAllocatedBytesForCurrentThread();
        Play(200);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.True(heard > 1000);

        void Play(int frames)
        {
            for (int frame = 0; frame < frames; frame++)
            {
                for (int i = 0; i < 4; i++)
                {
                    game.Pad(i).Stick(frame % 3 * 0.5f, 1).Press("south");
                    game.Pad(i).Release("south");
                }
                game.Mouse.Move(frame, frame);
                game.StepFrames();
            }
        }
    }
}
