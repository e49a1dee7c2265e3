namespace Skeinvale.Bench;

/// <summary>Two thumbs that aim and steer as well as somebody's skill allows.</summary>
sealed class SwingHand(TestPad pad, CameraController rig, BodyMovement spider, SwingSkill skill, Random dice, float tick)
{
    Vector2 stray;      // degrees
    float settled;      // seconds since another goal was chosen
    Vector3 goal;

    /// <summary>Degrees between the aim and its goal.</summary>
    public float Error { get; private set; }

    public float Chance() => (float)(Math.Sqrt(-2 * Math.Log(1 - dice.NextDouble())) * Math.Cos(Math.Tau * dice.NextDouble()));

    /// <summary>
    /// Turns the view so that the middle of the picture comes to lie on a place. The hand never stands quite still, and strays slowly.
    /// </summary>
    public void AimAt(Vector3 place)
    {
        if (Vector3.Distance(place, goal) > 8) settled = 0;
        goal = place;
        settled += tick;
        float keep = MathF.Exp(-tick / 0.4f), more = MathF.Sqrt(1 - keep * keep) * skill.Aim;
        stray = stray * keep + new Vector2(Chance(), Chance()) * more;
        var eye = rig.Aim;
        var to = Turn.Unit(place - eye.Position - eye.Forward * rig.GetCameraDistance());
        Error = Turn.Between(eye.Forward, to);
        if (settled < skill.Reaction)
        {
            pad.Look(0, 0);
            return;
        }
        // A stick pushed all the way turns the view by 290 and 190 degrees a second, and slower the less it is pushed.
        var wanted = new Vector2(MathF.IEEERemainder(Yaw(to) - Yaw(eye.Forward), 360), Pitch(to) - Pitch(eye.Forward)) + stray;
        var speed = wanted * skill.Hand / new Vector2(174, 114);
        float size = speed.Length();
        if (size > 0.001f) speed *= MathF.Pow(MathF.Min(1, size), 1 / 1.8f) / size;
        pad.Look(speed.X, speed.Y);

        static float Yaw(Vector3 way) => float.RadiansToDegrees(MathF.Atan2(way.X, way.Z));
        static float Pitch(Vector3 way) => float.RadiansToDegrees(MathF.Asin(Math.Clamp(way.Y, -1, 1)));
    }

    public void GoTo(Vector3 place)
    {
        var way = Turn.Unit((place - spider.Transform.Position) with { Y = 0 });
        pad.Stick(Vector3.Dot(way, rig.InputTransform.Right), Vector3.Dot(way, rig.InputTransform.Forward));
    }
}
