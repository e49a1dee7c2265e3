using System.Globalization;

namespace Skeinvale;

/// <summary>
/// Tells the log whether a centipede's body keeps up with its head: how far its parts are apart, which lag, and which double back.
/// </summary>
public sealed class CentipedeDiagnostics : Component, IFrame, IPhysicsStep
{
    public bool logDiagnostics;
    public int stepsBetweenSamples = 15;
    public int watchedSegment = -1;         // whose distance from the one ahead is told; outside the body it is the last
    public int stepsBeforeRunningEnvironment = 60;

    CentipedeBody body = null!;
    Vector3[] places = [], ways = [];
    int[] stuck = [], flips = [];
    float nearest, furthest;
    int steps, frames;

    protected override void Created() => body = Object.Get<CentipedeBody>()!;

    public void Frame() => frames++;

    public void PhysicsStep()
    {
        if (!logDiagnostics || !body.IsActive)
        {
            steps = 0;
            return;
        }
        int count = body.Segments.Count;
        if (places.Length != count) (places, ways, stuck, flips) = (new Vector3[count], new Vector3[count], new int[count], new int[count]);
        if (steps++ == 0)
        {
            LogEnvironment("SPAWN");
            Begin();
        }
        if (steps == stepsBeforeRunningEnvironment) LogEnvironment("RUNNING");
        int watched = watchedSegment >= 0 && watchedSegment < count ? watchedSegment : count - 1;
        Measure(watched);
        if (steps % stepsBetweenSamples != 0) return;
        var head = body.Owner;
        Log.Info(
            string.Create(CultureInfo.InvariantCulture, $"CENTI t={Time.Now:F2} frames/steps={frames}/{stepsBetweenSamples} "
                + $"dist={ways[watched].Length():F3} "
                + $"range={nearest:F3}..{furthest:F3} ")
                + string.Create(CultureInfo.InvariantCulture, $"planned={head.PlannedSpeed:F2} speedFactor={head.SpeedFactor:F3} "
                + $"vel={head.Rb.Velocity.Length():F2} chainStuck={string.Join(',', stuck)} chainFlips={string.Join(',', flips)}"),
                this);
        Begin();
    }

    void Begin()
    {
        (nearest, furthest, frames) = (float.MaxValue, 0, 0);
        Array.Clear(stuck);
        Array.Clear(flips);
    }

    void Measure(int watched)
    {
        float expected = body.Owner.SurfaceSpeed * Time.Step;
        var ahead = body.Owner.Transform.ToWorld(Vector3.UnitY * CentipedeSegment.Height);
        for (int i = 0; i < places.Length; i++)
        {
            var place = body.Segments[i].Place;
            var way = ahead - place;
            if (Vector3.Dot(way, ways[i]) < 0) flips[i]++;
            if (expected > 0.001f && Vector3.Distance(place, places[i]) < expected / 4) stuck[i]++;
            (places[i], ways[i], ahead) = (place, way, place);
        }
        float distance = ways[watched].Length();
        (nearest, furthest) = (MathF.Min(nearest, distance), MathF.Max(furthest, distance));
    }

    void LogEnvironment(string phase) =>
        Log.Info(
            FormattableString.Invariant($"CENTI ENV {phase} fixedDelta={Time.Step:F4} timeScale={Time.Scale:F2} segments={places.Length}"),
            this);
}
