namespace Skeinvale.Game.Tests;

/// <summary>Fingers on the touch controls, wherever those lie just now.</summary>
static class Thumbs
{
    public static bool Has(string button) => Scenes.FindNamed(button) is { IsActiveInScene: true };

    public static Vector2 PlaceOf(string button) => Scenes.FindNamed(button)!.Get<Area>()!.ToScreen(default);

    /// <summary>Puts a finger down there; it stays.</summary>
    public static void Hold(this HeadlessGame game, int finger, Vector2 at)
    {
        game.Finger(finger).Move(at.X, at.Y);
        game.Finger(finger).Press();
        game.StepFrames();
    }

    public static void Slide(this HeadlessGame game, int finger, Vector2 to)
    {
        game.Finger(finger).Move(to.X, to.Y);
        game.StepFrames();
    }

    public static void Lift(this HeadlessGame game, int finger)
    {
        game.Finger(finger).Release();
        game.StepFrames();
    }

    /// <param name="after">Seconds for what it opens or turns.</param>
    public static void Tap(this HeadlessGame game, Vector2 at, int finger = 1, float after = 0)
    {
        game.Hold(finger, at);
        game.StepFrames();
        game.Lift(finger);
        game.StepFrames();
        game.Step(after);
    }

    public static void Tap(this HeadlessGame game, string button, float after = 0) => game.Tap(PlaceOf(button), after: after);
}
