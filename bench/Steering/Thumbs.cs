namespace Skeinvale.Bench;

/// <summary>Two thumbs that aim and steer as well as somebody's skill allows.</summary>
sealed class Thumbs(TestPad pad, CameraController rig, BodyMovement spider, Skill skill, Random dice, float tick)
{
    const float Rate = 0.6f, Turning = 12;      // how much of an error a frame corrects, and degrees of it at most

    Vector2 stray;      // degrees
    float askew, stickAngle, turnsWith = 1, astray;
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

    Vector3 At => spider.Transform.Position;
    Vector3 Up => Vector3.Transform(Vector3.UnitY, spider.StableVisualRotation);

    /// <summary>Straight towards a place, over level ground or through the air.</summary>
    public void GoTo(Vector3 place) => Push(Turn.Unit((place - At) with { Y = 0 }));

    /// <summary>The same as people do it: a little askew.</summary>
    public void WalkTo(Vector3 place)
    {
        Stray();
        var way = (place - At) with { Y = 0 };
        if (way.Length() < 0.5f) pad.Stick(0, 0);
        else Push(Vector3.Transform(Turn.Unit(way), Turn.About(Vector3.UnitY, askew)));
    }

    /// <summary>Along whatever the spider clings to: turns the stick until it goes there, as everybody does.</summary>
    public void CrawlTo(Vector3 place)
    {
        var up = Up;
        var wanted = (place - At).OnPlane(up);
        if (wanted.Length() < 0.3f) wanted = (place - At) with { Y = 0 };
        wanted = Turn.Unit(wanted);
        var goes = spider.MoveIntent.OnPlane(up);
        bool flies = spider.State == BodyMovement.MovementState.Jumping;
        if (goes.Length() < 0.1f || flies)
        {
            var eye = rig.MainCamera.Transform;
            var ahead = flies ? rig.InputTransform.Forward : Turn.Unit((eye.Forward + eye.Up).OnPlane(up));
            var right = flies ? rig.InputTransform.Right : Turn.Unit(eye.Right.OnPlane(up));
            stickAngle = float.RadiansToDegrees(MathF.Atan2(Vector3.Dot(wanted, right), Vector3.Dot(wanted, ahead)));
            turnsWith = Vector3.Dot(Vector3.Cross(up, ahead), right) >= 0 ? 1 : -1;
        }
        else
        {
            float off = Turn.Between(Turn.Unit(goes), wanted, up);
            astray = MathF.Abs(off) > 50 ? astray + tick : 0;
            if (astray > 0.5f)
            {
                // Behind some corners the stick turns the other way round: let go, look, begin anew.
                astray = 0;
                pad.Stick(0, 0);
                return;
            }
            stickAngle += turnsWith * Math.Clamp(off, -Turning, Turning) * Rate;
        }
        Stray();
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(stickAngle + askew));
        pad.Stick(sin, cos);
    }

    void Stray() => askew += tick * ((dice.NextSingle() * 2 - 1) * (skill.Aim * 10) - askew);

    void Push(Vector3 way) => pad.Stick(Vector3.Dot(way, rig.InputTransform.Right), Vector3.Dot(way, rig.InputTransform.Forward));
}
