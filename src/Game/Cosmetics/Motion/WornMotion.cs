namespace Skeinvale;

/// <summary>Something worn that moves as its wearer does. On show it has nobody to follow, and shows what it can do.</summary>
abstract class WornMotion : Component, IFrame
{
    BodyMovement? wearer;

    /// <summary>Null where it is only looked at.</summary>
    protected BodyMovement? Wearer => wearer.OrNull();
    /// <summary>Units a second.</summary>
    protected float Speed => Wearer?.Rb.Velocity.Length() ?? 0;
    /// <summary>Seconds of this frame; real ones where it is only looked at.</summary>
    protected float Delta => Wearer == null ? Time.RealDelta : Time.Delta;
    /// <summary>For what goes on in a break, too. Only a picture makes it hold still.</summary>
    protected static float RestlessDelta => GameController.IsPosing ? 0 : Time.RealDelta;

    protected override void Enabled() => wearer = Object.GetAbove<BodyMovement>() is { IsWardrobeSpider: false } body ? body : null;

    public abstract void Frame();
}

/// <summary>Every step sets it going a little more; left alone it runs down.</summary>
sealed class FidgetSpinnerHat : WornMotion
{
    public Transform rotator = null!;
    public float maxRotationSpeed = 1500, acceleration = 70, deceleration = 160;    // degrees a second, and how fast that changes
    public float maxSpeedMultiplier = 1;

    const float Shown = 6;      // units a second it pretends to walk on show

    float rotationSpeed, angle;

    public override void Frame()
    {
        float speed = Wearer == null ? Shown : Speed;
        rotationSpeed = Math.Clamp(rotationSpeed + (speed * acceleration * maxSpeedMultiplier - deceleration) * Delta,
            0, maxRotationSpeed * maxSpeedMultiplier);
        if (rotationSpeed == 0) return;
        angle = (angle + rotationSpeed * Delta) % 360;
        rotator.LocalRotation = Turn.About(Vector3.UnitY, angle);
    }
}

/// <summary>Turns with the wind of walking and flying.</summary>
sealed class PropellerHat : WornMotion
{
    public Transform propellerTransform = null!;
    public float speedFactor = 55;      // degrees for each unit of way

    float angle;

    public override void Frame()
    {
        float turn = (Wearer == null ? 10 : Speed) * speedFactor * Delta;
        if (turn == 0) return;
        angle = (angle + turn) % 360;
        propellerTransform.LocalRotation = Turn.About(Vector3.UnitY, angle);
    }
}

/// <summary>Never stops, not even in a break, and hurries when its wearer does.</summary>
sealed class SirenHat : WornMotion
{
    public Transform rotator = null!;
    public float constantRotationSpeed = 190, rotationSpeed = 16;      // degrees a second, and for each unit a second of the wearer's
    public float rotationSpeedMultiplier = 1;

    float angle;

    public override void Frame()
    {
        if (rotationSpeedMultiplier == 0) return;
        angle = (angle
            + (constantRotationSpeed + Speed * rotationSpeed) * rotationSpeedMultiplier * (Time.Scale < 0.1f
                ? RestlessDelta
                : Delta)) % 360;
        rotator.LocalRotation = Turn.About(Vector3.UnitY, angle);
    }
}

/// <summary>Rises whichever way its wearer stands; past a head that hangs down it gets only beside it.</summary>
sealed class BalloonHat : WornMotion
{
    public Transform balloon = null!;

    const float Lowest = -0.35f;        // the cosine of how far it turns from the top of the head
    const float Haste = 5;              // share of the missing way it takes up in a second
    const float Head = 0.5f;            // units from its middle to its side

    Vector3 now = Vector3.UnitY;

    public override void Frame()
    {
        var up = Transform.DirectionToLocal(Vector3.UnitY);
        if (up.Y < Lowest)
        {
            // Neither before the eyes nor through the body, wherever the head looks.
            var side = Transform.DirectionToLocal((Wearer?.Transform ?? Transform).Right);
            var aside = Turn.Unit((up + (Vector3.Dot(side, now) < 0 ? -0.5f : 0.5f) * side) with { Y = 0 });
            up = aside * MathF.Sqrt(1 - Lowest * Lowest) + Lowest * Vector3.UnitY;
        }
        now = Turn.Unit(Vector3.Lerp(now, up, 1 - MathF.Exp(-Haste * Delta)));
        balloon.LocalRotation = Turn.FromTo(Vector3.UnitY, now);
        // Its string slips round the head that is in its way.
        balloon.LocalPosition = (now - Vector3.UnitY) * Head * Math.Clamp(now.Y / Lowest, 0, 1);
    }
}

/// <summary>Flaps in a jump, the faster the higher it goes.</summary>
sealed class PaperCraneHat : WornMotion
{
    public Transform leftWing = null!, rightWing = null!;
    // Units a second between which it beats up to three times as fast.
    public float minSpeedThreshold = 20, maxSpeedThreshold = 40, speedFactor = 2;

    const float BeatsPerSecond = 4, Reach = 38, FoldTime = 0.25f;      // degrees; seconds

    float beat, lift, change;
    bool isJumping;

    protected override void Enabled()
    {
        base.Enabled();
        isJumping = false;
        if (Wearer is not { } body) return;
        Listen(body.OnJumpInitialized, () => isJumping = true);
        Listen(body.OnLandingPerformed, () => isJumping = false);
    }

    public override void Frame()
    {
        bool flaps = isJumping || Wearer == null;
        if (!flaps && lift < 0.001f) return;
        lift = Smoothing.Approach(lift, flaps ? 1 : 0, ref change, FoldTime, Delta);
        beat += Delta * BeatsPerSecond * (1 + Math.Clamp((Speed - minSpeedThreshold) / (maxSpeedThreshold - minSpeedThreshold),
            0, 1) * speedFactor);
        float angle = Reach * lift * MathF.Sin(beat * MathF.Tau);
        (leftWing.LocalAngles, rightWing.LocalAngles) = (new(0, 0, -angle), new(0, 0, angle));
    }
}

/// <summary>Runs along on the spot when its wearer walks.</summary>
sealed class ShmoopHat : WornMotion
{
    public Transform body = null!;

    const float StepsPerSecond = 3.2f, Sway = 9, Hop = 0.07f;   // degrees; units

    Vector3 seat;
    float step, liveliness, change;

    protected override void FirstFrame() => seat = body.LocalPosition;

    public override void Frame()
    {
        bool runs = Wearer == null || Wearer.MoveDirection.LengthSquared() > 0.01f;
        if (!runs && liveliness < 0.001f) return;
        liveliness = Smoothing.Approach(liveliness, runs ? 1 : 0, ref change, 0.12f, Delta);
        step += StepsPerSecond * Delta;
        float swing = MathF.Sin(step * MathF.Tau);
        body.LocalAngles = new(0, 0, Sway * liveliness * swing);
        body.LocalPosition = seat + new Vector3(0, Hop * liveliness * MathF.Abs(swing), 0);
    }
}

/// <summary>Flames that are never still.</summary>
sealed class WornFlame : WornMotion
{
    public Transform flame = null!;
    public float size = 1;

    float time;

    protected override void FirstFrame() => time = Chance.Range(0, 10f);

    public override void Frame()
    {
        time += Delta;
        float high = 1 + 0.13f * MathF.Sin(time * 17) + 0.09f * MathF.Sin(time * 29 + 1), wide = 1 - 0.3f * (high - 1);
        flame.LocalScale = new Vector3(wide, high, wide) * size;
    }
}

/// <summary>Glitter that goes slowly round, and catches the light.</summary>
sealed class Glitter : WornMotion
{
    float angle;

    public override void Frame()
    {
        angle = (angle + 24 * Delta) % 360;
        Transform.LocalRotation = Turn.About(Vector3.UnitY, angle);
    }
}

/// <summary>Little lamps in six groups that take turns.</summary>
sealed class LEDGlasses : WornMotion
{
    public const int Groups = 6;

    public MeshRenderer[] lamps = [];
    public float speed = 1;
    public int animation;

    readonly InstancedMaterials instancedMaterials = new();
    readonly float[] shown = new float[Groups];
    Color color = Color.White;
    float time;

    protected override void Created() => instancedMaterials.Build(lamps);

    public void SetColor(Color to)
    {
        color = to;
        Array.Fill(shown, -1);
    }

    public override void Frame()
    {
        time += RestlessDelta * speed;
        for (int i = 0; i < Groups; i++)
        {
            // In sixteen steps: what has not changed need not be set again.
            float bright = MathF.Round(Brightness(i) * 16) / 16;
            if (bright == shown[i]) continue;
            shown[i] = bright;
            instancedMaterials.SetColorOnSubmesh(i, ShaderValue.Color, Color.Mix(new Color(0.12f, 0.1f, 0.12f), color, bright));
        }
    }

    float Brightness(int group) => animation switch
    {
        1 => Wave(time - group / (float)Groups),                                                  // round and round
        2 => (int)(time * 2) % 2 == group % 2 ? 1 : 0.1f,                                         // in turns
        3 => 0.25f + 0.75f * MathF.Abs(MathF.Sin(time * (1.7f + group * 0.6f) + group * 2)),      // like stars
        4 => Wave(MathF.Abs(time % 2 - 1) - group / (float)Groups),                               // there and back
        _ => 1,
    };

    static float Wave(float turn) => MathF.Pow(0.5f + 0.5f * MathF.Cos(turn * MathF.Tau), 3);
}

/// <summary>A pupil that slides about behind its glass, falls, lags behind and bounces off the rim.</summary>
sealed class GooglyEye : WornMotion
{
    public Transform eye = null!;
    public float maxDistance = 0.25f, speed = 1, gravityMultiplier = 0.5f, bounciness = 0.5f;

    const float LongestStep = 0.02f;    // seconds

    Vector3 origin, lastPosition;
    Vector2 velocity;

    protected override void FirstFrame() => (origin, lastPosition) = (eye.LocalPosition, Transform.Position);

    public override void Frame() => UpdateEyePosition(MathF.Min(Time.Scale < 0.1f ? RestlessDelta : Time.Delta, LongestStep));

    void UpdateEyePosition(float deltaTime)
    {
        if (deltaTime <= 0) return;
        var fall = Transform.DirectionToLocal(Physics.Gravity);
        var moved = Transform.DirectionToLocal(lastPosition - Transform.Position) / Transform.WorldScale.X;
        lastPosition = Transform.Position;
        velocity += new Vector2(fall.X, fall.Y) * gravityMultiplier * deltaTime + new Vector2(moved.X, moved.Y) * 500 * deltaTime;
        var at = new Vector2(eye.LocalPosition.X, eye.LocalPosition.Y) + velocity * speed * deltaTime;
        if (at.Length() > maxDistance)
        {
            var outward = Vector2.Normalize(at);
            velocity = (velocity - 2 * Vector2.Dot(outward, velocity) * outward) * bounciness;
            at = outward * maxDistance;
        }
        eye.LocalPosition = new Vector3(at, origin.Z);
    }
}

/// <summary>Glass that can be seen through more or less.</summary>
sealed class ClearGlass : Component
{
    static readonly ShaderValue alpha = new("_Alpha");

    public int slot = 1;
    public MeshRenderer[] lenses = [];

    readonly InstancedMaterials instancedMaterials = new();

    protected override void Created() => instancedMaterials.Build(lenses);

    public void SetTransparency(float transparency) => instancedMaterials.SetFloatOnSubmesh(slot, alpha, 1 - transparency);
}
