namespace Skeinvale;

/// <summary>What a line tells the ear: that it flew, what it caught, and how fast one goes on it.</summary>
sealed class LineSounds(WebBuilder tool)
{
    const float WindFrom = 14, StormFrom = 55;          // units a second
    const float FastestGive = 35;                       // units a second by which a line grows or shrinks when it creaks loudest

    float untilCatch = -1;
    bool hearsWind, hearsTension;

    public void Fly()
    {
        var (aimed, emitters) = (tool.Aimed, tool.Emitters);
        if (tool.webTarget.Object.GetAbove<WebModifier>() is { SuppressAttachSound: true }) return;
        if (tool.Wool.Item.webSo.webSound == "Music")
        {
            // The longer the string, the higher it sings.
            emitters.musicThreadSound.Set("music_silk_pitch",
                14 * Math.Clamp(Vector3.Distance(aimed.Position, tool.WebStartPoint.Position) / tool.WebDistance, 0, 1));
            emitters.musicThreadSound.Play();
            return;
        }
        emitters.buildThreadSound.Play();
        emitters.catchSound.Set("collision_material",
            (float)(aimed.Object!.GetAbove<EnvironmentMaterial>()?.Mat ?? EnvironmentMaterial.EnvironmentMat.Wood));
        untilCatch = WebThreadVisuals.WebAnimationDuration;
    }

    /// <summary>It was let go before it caught anything.</summary>
    public void CatchNothing() => untilCatch = -1;

    public void Frame(bool isResting)
    {
        if (untilCatch > 0 && (untilCatch -= Time.Delta) <= 0) tool.Emitters.catchSound.Play();
        var spider = tool.Spider;
        float wind = !isResting && spider.State == BodyMovement.MovementState.Jumping
            ? (spider.Rb.Velocity.Length() - WindFrom) / (StormFrom - WindFrom)
            : 0;
        Keep(tool.Emitters.flightSound, ref hearsWind, wind);
        Keep(tool.Emitters.tensionSound, ref hearsTension, tool.WebActive && !isResting ? 0.01f + tool.Line.Give / FastestGive : 0);
    }

    /// <summary>A sound that lasts as long as there is something to hear.</summary>
    static void Keep(SoundEmitter sound, ref bool isOn, float velocity)
    {
        if (velocity > 0) sound.Set("velocity", MathF.Min(1, velocity));
        if (velocity > 0 == isOn) return;
        isOn = !isOn;
        if (isOn) sound.Play();
        else sound.Stop();
    }
}
