namespace Skeinvale;

/// <summary>Makes a spider look alive: eyes that look where it goes, a blink now and then, a bounce in its walk.</summary>
public sealed class SpiderLiveliness : Component, IFrame
{
    public BodyMovement body = null!;
    public Transform[] eyes = [];
    public Transform bouncing = null!;     // what bobs on the legs
    public float gazeAngle = 24;           // degrees an eye turns at most
    public float bounceHeight = 0.07f;     // units
    public float bounceLength = 1.1f;      // units walked between two bounces

    Vector3 gaze = Vector3.UnitZ, gazeVelocity;
    float untilBlink = 2, blink, walked, bounce, bounceVelocity, untilGlance;
    Vector2 glance;

    public void Frame()
    {
        LookAbout();
        Blink();
        Bounce();
    }

    void LookAbout()
    {
        var intent = body.FacingIntent;
        var wanted = body.Transform.DirectionToLocal(intent);
        if (intent.LengthSquared() < 0.01f)
        {
            // Nothing to do: look at this and that.
            untilGlance -= Time.Delta;
            if (untilGlance <= 0)
            {
                untilGlance = Chance.Range(0.8f, 3);
                glance = new Vector2(Chance.Range(-0.5f, 0.5f), Chance.Range(-0.1f, 0.35f));
            }
            wanted = new Vector3(glance, 1);
        }
        gaze = Smoothing.Approach(gaze, Turn.Unit(wanted + Vector3.UnitZ * 0.6f), ref gazeVelocity, 0.12f, Time.Delta);
        float yaw = Math.Clamp(gaze.X, -1, 1) * gazeAngle, pitch = -Math.Clamp(gaze.Y, -1, 1) * gazeAngle;
        foreach (var eye in eyes) eye.LocalRotation = Turn.Angles(pitch, yaw, 0);
    }

    void Blink()
    {
        untilBlink -= Time.Delta;
        if (untilBlink <= 0)
        {
            untilBlink = Chance.Range(1.5f, 5);
            blink = 0.16f;   // seconds from open to open
        }
        blink = MathF.Max(0, blink - Time.Delta);
        float open = blink <= 0 ? 1 : MathF.Max(0.08f, MathF.Abs(blink / 0.08f - 1));
        foreach (var eye in eyes) eye.Parent!.LocalScale = new Vector3(1, open, 1);
    }

    void Bounce()
    {
        float speed = body.State == BodyMovement.MovementState.Jumping ? 0 : body.SurfaceSpeed;
        walked += speed * Time.Delta;
        float liveliness = Math.Clamp(speed / 8, 0, 1);
        float goal = MathF.Abs(MathF.Sin(walked / bounceLength * MathF.PI)) * liveliness * bounceHeight + MathF.Sin(Time.Now * 2.2f) * 0.012f;
        bounce = Smoothing.Approach(bounce, goal, ref bounceVelocity, 0.03f, Time.Delta);
        bouncing.LocalPosition = new Vector3(0, bounce, 0);
    }
}
