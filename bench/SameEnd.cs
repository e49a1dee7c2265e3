using System.Globalization;
namespace Skeinvale.Bench;

/// <summary>
/// Four random players play from a seed; a few numbers say where everything ended. A change that should change nothing leaves them as they
/// are.
/// </summary>
static class SameEnd
{
    public static void Print(string scene, float minutes, int seed)
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new NamedRoom(scene), seed);
        game.StepUntil(static () => PlayerManager.MainPlayer != null && !SceneController.IsLoading);
        var children = Child.JoinAll(game, 4, seed);
        int frames = (int)(minutes * 60 * 60);
        string here = Scenes.Current;
        for (int frame = 1; frame <= frames; frame++)
        {
            if (Scenes.Current != here)
            {
                Console.WriteLine($"{scene}: they left for another place");     // in the hub a random child finds the way out
                return;
            }
            foreach (var child in children) child.Play(1 / 60f);
            game.StepFrames();
            // Where two runs part shows how early a change was felt.
            if (frame % (frames / 4) == 0)
                Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{scene} after {frame / 60f:0} s: {Told()}"));
        }
    }

    static string Told()
    {
        ulong sum = 14695981039346656037;
        var bodies = Scenes.FindAll<RigidBody>();
        foreach (var body in bodies)
        {
            var (at, turn) = (body.Transform.Position, body.Transform.Rotation);
            foreach (float number in (ReadOnlySpan<float>)[at.X, at.Y, at.Z, turn.X, turn.Y, turn.Z, turn.W])
                sum = (sum ^ BitConverter.SingleToUInt32Bits(number)) * 1099511628211;
        }
        return $"{bodies.Count} things, {sum:x16}";
    }
}
