namespace Skeinvale;

/// <summary>
/// Who is in a drawer's hole is looked at through its open side: from anywhere else the whole chest would have to go, and nobody would know
/// what the spider holds on to. By hand one looks round as far as the hole can be seen into.
/// </summary>
sealed class InwardView(CameraMouseLook look)
{
    public float past = 4;                 // degrees by which one may look past the rim by hand: the spider is seen through it
    public float letsLook = 0.35f;         // seconds after the hand's last move
    public float nearly = 30;              // degrees past the rim from which on one looks in rather than at its back
    public float patience = 0.15f;         // seconds in there, or out of it: over a rim one is in no time

    GentleTurn aside = new(speed: 110, start: 400), upright = new(speed: 110, start: 400);
    Compartment? place, found;
    float foundFor;                        // seconds
    Vector2 outside;                       // degrees by which the view was past the rim
    bool isFresh = true;

    /// <summary>What one looks into, once the view is round there.</summary>
    public MeshRenderer? Whole => MathF.Max(outside.X, outside.Y) < nearly ? place?.Whole : null;

    /// <summary>The spider is somewhere else: where it is there counts at once.</summary>
    public void Forget()
    {
        (isFresh, place, found) = (true, null, null);
        Stop();
    }

    void Stop()
    {
        outside = new(float.MaxValue);
        aside.Stop();
        upright.Stop();
    }

    /// <param name="before">Where the player looked before anything turned the view in this frame.</param>
    public void Keep(Vector2 before)
    {
        Find();
        if (place is not { } hole)
        {
            Stop();
            return;
        }
        var view = new Vector2(Turn.Between(-hole.WayOut, look.Heading, Vector3.UnitY), look.View.Y);
        var (left, moved) = (Vector2.Clamp(view, hole.Least, hole.Most) - view, Vector2.Abs(look.View - before));
        bool isByHand = look.IsAiming || look.Hand.StillFor < letsLook;
        var step = isFresh ? left
            : new(Back(ref aside, left.X, outside.X, moved.X, isByHand), Back(ref upright, left.Y, outside.Y, moved.Y, isByHand));
        look.Angles.Turn(step);
        (outside, isFresh) = (Vector2.Abs(left - step), false);
    }

    /// <summary>Gently, but nothing that turns the view gets any further past the rim.</summary>
    float Back(ref GentleTurn turn, float left, float before, float moved, bool isByHand)
    {
        float allowed = isByHand ? past : 0, most = MathF.Max(0, MathF.Abs(left) - allowed);
        if (most == 0) turn.Stop();
        float step = most == 0 ? 0 : Math.Clamp(MathF.Abs(turn.Step(MathF.CopySign(most, left))), 0, most);
        return MathF.CopySign(MathF.Max(step, Math.Clamp(MathF.Abs(left) - MathF.Max(before, allowed), 0, moved)), left);
    }

    void Find()
    {
        bool isWalking = look.OwnerPlayer is { State: BodyMovement.MovementState.Walking };
        var now = isWalking && !look.UsesSpiderUp && look.Choices.CameraMode != CameraModeType.FirstPerson
            ? Compartment.Round(look.OwnerPlayer!, look.Transform.Position, look.Rig.driver.distance)
            : null;
        foundFor = now?.WayOut == found?.WayOut && now?.Whole == found?.Whole ? foundFor + Time.Delta : 0;
        found = now;
        if (isFresh || foundFor >= patience) place = found;
        isFresh &= place != null || !isWalking;
    }
}
