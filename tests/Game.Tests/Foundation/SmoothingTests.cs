/*
 * Checks that Smoothing.Follow trails a steadily moving goal by a constant distance while frame
 * lengths vary at random from a fixed seed.
 */
namespace Skeinvale.Game.Tests;

public class SmoothingTests
{
    /// <summary>Otherwise a walking spider trembles on the screen whenever the frame rate does.</summary>
    [Fact]
    public void A_follower_stays_as_far_behind_on_uneven_frames_as_on_even_ones()
    {
        var frames = new Random(3);
        var (place, goal, velocity, speed) = (Vector3.Zero, Vector3.Zero, Vector3.Zero, new Vector3(10, 0, 4));
        for (int i = 0; i < 200; i++)
        {
            float seconds = 0.005f + 0.03f * frames.NextSingle();
            var before = goal;
            goal += speed * seconds;
            place = Smoothing.Follow(place, before, goal, ref velocity, 0.12f, seconds);
            // The first frames are left out while the lag builds up; then it is speed times 0.12,
            // here (1.2, 0, 0.48).
            if (i > 100) Assert.True(Vector3.Distance(goal - place, speed * 0.12f) < 0.001f, $"{goal - place} after {i} frames");
        }
    }
}
