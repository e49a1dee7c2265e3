namespace Skeinvale;

/// <summary>Long flights are an achievement.</summary>
sealed class LongFlight(BodyMovement spider)
{
    const float ReportInterval = 100;   // units

    Vector3 before;
    float distance, reported;

    public void Measure()
    {
        var here = spider.Rb.Position;
        if (spider.State != BodyMovement.MovementState.Jumping) distance = reported = 0;
        else
        {
            distance += Vector3.Distance(here, before);
            if (distance - reported >= ReportInterval) AchievementEvents.DistanceCoveredFlying(reported = distance);
        }
        before = here;
    }
}
