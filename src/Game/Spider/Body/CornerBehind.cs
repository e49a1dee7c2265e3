namespace Skeinvale;

/// <summary>
/// The inner corner a spider came through last. On the screen "up" may lead straight back through it: from a ceiling down onto the wall
/// ahead, or from that wall onto the floor. Whoever goes on holding the stick wants to go on, and not to be turned round there.
/// </summary>
sealed class CornerBehind
{
    const float Lag = 0.08f;            // seconds by which the feet's surface is remembered
    const float Flat = 0.998f;          // cosine of the angle by which it may bend meanwhile
    const float SameSurface = 0.9f;     // cosine
    const float SameStick = 0.9f;       // cosine; who turns it further means something new
    const float StraightBack = 0.5f;    // cosine
    const float Settled = 0.5f;         // seconds until the view has come round
    const float Ground = 0.9f;          // cosine; there everybody sees where the stick ought to lead
    const float Small = 0.7f;           // seconds in which one is past a knob; who is longer on what is round goes along it

    Vector3 lagging, surface, wayThere, back;
    Vector2 stickThere, stickInCorner;
    float age, roundFor;
    bool isFlat, isBarred;

    /// <summary>The feet are on both sides of a corner, or on something small and round: what the screen says means little.</summary>
    public bool IsBeingPassed => !isFlat;

    public void Forget() => (back, stickThere, isFlat) = (default, default, false);

    /// <returns>The way on: past a knob or a pencil it is the one from before.</returns>
    /// <param name="bend">How the surface turned since the last frame.</param>
    public Vector3 Follow(Vector3 up, Quaternion bend, Vector3 way, Vector2 stick, float time)
    {
        stick /= MathF.Max(stick.Length(), 0.01f);
        age += time;
        back = Vector2.Dot(stick, stickInCorner) < SameStick ? default : Turn.Unit(Vector3.Transform(back, bend).OnPlane(up));
        lagging = Turn.Unit(Utils.ExponentialDecay(lagging, up, 1 / Lag, time));
        bool wasFlat = isFlat;
        isFlat = Vector3.Dot(lagging, up) > Flat;
        roundFor = isFlat && wasFlat ? 0 : roundFor + time;
        bool goesOn = roundFor < Small && Vector2.Dot(stick, stickThere) > SameStick;
        if (!isFlat) return goesOn ? PastSmallThing(up, way) : way;
        if (!wasFlat)
        {
            var across = Turn.Unit(surface.OnPlane(up));
            if (Vector3.Dot(surface, up) < SameSurface)
            {
                if (Vector3.Dot(way, across) > 0) (back, stickInCorner, age) = (-across, stick, 0);
            }
            else if (goesOn) way = Turn.Unit(wayThere.OnPlane(up));
        }
        (surface, wayThere, stickThere) = (up, way, stick);
        return way;
    }

    /// <summary>The hand turned the view, and with it where the stick leads.</summary>
    public void TurnBy(float degrees) => wayThere = Vector3.Transform(wayThere, Turn.About(surface, degrees));

    /// <summary>Straight on round a knob one would circle it, or be led back to where one came from.</summary>
    Vector3 PastSmallThing(Vector3 up, Vector3 way)
    {
        float ahead = Vector3.Dot(up, wayThere);
        // Still going up it, or on the other side of a board.
        if (ahead < -StraightBack || Vector3.Dot(up, surface) < -0.3f) return way;
        var past = Turn.Unit((ahead > StraightBack ? -surface : wayThere).OnPlane(up));
        return Vector3.Dot(way, past) < -0.2f ? past : way;
    }

    /// <summary>Whether the stick leads straight back.</summary>
    /// <param name="isTurning">The view has not come round yet, so it may still do so later.</param>
    public bool Bars(Vector3 way, bool isTurning)
    {
        isBarred = Vector3.Dot(way, back) > (isBarred ? 0 : StraightBack);
        if ((!isBarred || isFlat && surface.Y > Ground) && age > Settled && !isTurning) back = default;
        return isBarred;
    }

    /// <summary>The same way along the corner, but leading away from it.</summary>
    public Vector3 Onward(Vector3 way) => way - 2 * Vector3.Dot(way, back) * back;
}
