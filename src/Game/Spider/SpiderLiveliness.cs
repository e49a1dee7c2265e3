namespace Skeinvale;

/// <summary>Makes a spider look alive: it blinks, bounces as it walks, and gives way when it lands.</summary>
public sealed class SpiderLiveliness : Component, IFrame
{
    public BodyMovement body = null!;
    public Transform[] lids = [];
    public Transform bouncing = null!;     // what bobs on the legs
    public Particles dust = null!;
    public float bounceHeight = 0.07f;     // units
    public float bounceLength = 1.1f;      // units walked between two bounces
    public float softness = 0.016f;        // share of its height that each unit per second of a landing presses in
    public float mostSquash = 0.42f, stretch = 0.16f;
    public float dustySpeed = 9;           // units per second; softer landings raise no dust
    public float dustyLength = 1.4f;       // units run between two puffs, by which one sees that it runs
    public float bobHeight = 0.05f;        // units up and down while it stands about, once in two seconds
    /// <summary>Off while it shows a feeling: that moves the same body.</summary>
    public bool bobs = true;
    /// <summary>How far its eyes are open between two blinks.</summary>
    public float openness = 1;

    const float Springiness = 17, Bounciness = 0.42f;   // radians per second; share of the damping at which it would not swing

    float breath, untilBlink = 2, blink, walked, bounce, bounceVelocity, squash, squashSpeed;

    protected override void Enabled()
    {
        Listen(body.OnLandingPerformed, GiveWay);
        Listen(body.OnJumpInitialized, () => squashSpeed -= stretch * Springiness * 2);
    }

    public void Frame()
    {
        if (!body.IsWatched) return;
        Blink();
        Bounce();
        Swing();
    }

    void GiveWay()
    {
        float speed = body.LandingSpeed;
        squashSpeed += MathF.Min(speed * softness, mostSquash) * Springiness * 2;
        if (speed >= dustySpeed) RaiseDust(rings: speed > 2.5f * dustySpeed ? 2 : 1);
    }

    /// <summary>A ring of puffs, away from under the feet.</summary>
    void RaiseDust(int rings)
    {
        const int puffs = 11;
        for (int i = 0; i < puffs * rings; i++)
        {
            var (sine, cosine) = MathF.SinCos(i * MathF.Tau / puffs);
            RaiseDust(new Vector3(cosine, 0.15f, sine));
        }
    }

    void RaiseDust(Vector3 outward)
    {
        dust.Transform.LocalPosition = outward;
        dust.Transform.LocalRotation = Turn.FromTo(Vector3.UnitY, outward);
        dust.Play();
    }

    void Blink()
    {
        untilBlink -= body.LivingDelta;
        if (untilBlink <= 0)
        {
            untilBlink = Chance.Range(1.5f, 5);
            blink = 0.16f;   // seconds from open to open
        }
        blink = MathF.Max(0, blink - body.LivingDelta);
        float open = blink <= 0 ? 1 : MathF.Max(0.08f, MathF.Abs(blink / 0.08f - 1));
        foreach (var lid in lids) lid.LocalScale = new Vector3(1, open * openness, 1);
    }

    void Bounce()
    {
        float speed = body.State == BodyMovement.MovementState.Jumping ? 0 : body.SurfaceSpeed;
        float before = walked;
        walked += speed * body.LivingDelta;
        if (body.IsSprinting && (int)(walked / dustyLength) > (int)(before / dustyLength)) RaiseDust(new Vector3(0, 0.15f, -1));
        float liveliness = Math.Clamp(speed / 8, 0, 1);
        float goal = MathF.Abs(MathF.Sin(walked / bounceLength * MathF.PI)) * liveliness * bounceHeight
            + (bobs ? MathF.Sin((breath += body.LivingDelta) * MathF.PI) * bobHeight * (1 - liveliness) : 0);
        bounce = Smoothing.Approach(bounce, goal, ref bounceVelocity, 0.03f, body.LivingDelta);
        bouncing.LocalPosition = new Vector3(0, bounce, 0);
    }

    /// <summary>Wide and low, then tall and slim, until it has settled.</summary>
    void Swing()
    {
        // In steps short enough for a slow machine's frames.
        for (float left = MathF.Min(body.LivingDelta, 0.1f); left > 0; left -= 0.004f)
        {
            float step = MathF.Min(left, 0.004f);
            squashSpeed -= (squash * Springiness + squashSpeed * 2 * Bounciness) * Springiness * step;
            squash += squashSpeed * step;
        }
        float high = 1 - Math.Clamp(squash, -mostSquash, mostSquash), wide = 1 / MathF.Sqrt(high);
        bouncing.LocalScale = new Vector3(wide, high, wide);
    }
}
