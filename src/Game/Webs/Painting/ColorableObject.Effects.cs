namespace Skeinvale;

// Bouncing, sliding, floating, holding still, pulling at each other and going off with a bang.
public sealed partial class ColorableObject
{
    public float bounceStep = 0.13333334f;                                                      // for each coat
    public float reverseGravityForce = 5;                                                       // mass times units per second, each second
    public float[] magneticForcePerStack = [30, 60, 100], magneticRadiusPerStack = [10, 20, 30];
    public float explodeDelay = 5;                                                              // seconds from the last coat on
    public float[] explodeForcePerStack = [500, 700, 900], explodeRadiusPerStack = [14, 20, 26];
    public float pulseStartFrequency = 1, pulseEndFrequency = 10, pulseMinAlpha = 0.15f;        // a second

    const float Hop = 16, Drift = 2.5f;                                                         // units per second

    static readonly Puff explodeParticles = new("paint explodes",
        new ParticleStyle(PerSecond: 0, Burst: 40, Life: 1, Speed: 26, Size: 1.1f, Gravity: 26, Spread: 180)
            { Shape = ParticleShape.Dot, Drag = 0.6f },
        Color.Hex(Palette.Tomato));

    // What pulls or pushes others. Nobody looks for them all round in each step.
    static readonly PerRun<List<ColorableObject>> magnets = new(static () => []);

    Routine? explodeCountdown;

    public int GetNetMagneticSteps() => CountNetSteps(BrushColor.MagneticPlus, BrushColor.MagneticMinus);

    void TakeEffect(BrushColor kind)
    {
        switch (kind)
        {
            case BrushColor.SizeUp or BrushColor.SizeDown:
                ChooseSize();
                break;
            case BrushColor.Bounce or BrushColor.ZeroFriction:
                RebuildPhysicsMaterials();
                if (kind == BrushColor.Bounce) Nudge(Hop);
                break;
            case BrushColor.Explosive:
                explodeCountdown?.Stop();
                explodeCountdown = Run(CountDown());
                break;
            case BrushColor.ZeroGravity or BrushColor.ReverseGravity:
                rb.UseGravity = false;
                Nudge(Drift);
                break;
            case BrushColor.Kinematic:
                rb.IsKinematic = true;
                break;
            case BrushColor.MagneticPlus or BrushColor.MagneticMinus when !magnets.Value.Contains(this):
                magnets.Value.Add(this);
                break;
        }
        rb.Wake();
    }

    /// <summary>Upwards, so that one sees at once what is new about it.</summary>
    void Nudge(float speed)
    {
        if (!LevelSavingController.IsRestoring) rb.Push(-Turn.Unit(Physics.Gravity) * speed, PushKind.VelocityChange);
    }

    void EndEffects()
    {
        explodeCountdown?.Stop();
        explodeCountdown = null;
        magnets.Value.Remove(this);
        RebuildPhysicsMaterials();
        ChooseSize();
        rb.Wake();
    }

    void RebuildPhysicsMaterials()
    {
        int bounces = CountColor(BrushColor.Bounce);
        bool slides = HasColor(BrushColor.ZeroFriction);
        for (int i = 0; i < colliders.Length; i++)
        {
            if (!colliders[i].IsAlive()) continue;
            var material = originalMaterials[i];
            if (bounces > 0)
                material = material with { Bounce = MathF.Min(1, material.Bounce + bounceStep * bounces), BounceCombine = Combine.Maximum };
            if (slides) material = material with { Friction = 0, FrictionCombine = Combine.Minimum };
            colliders[i].Material = material;
        }
    }

    public void PhysicsStep()
    {
        if (grownTo != size) Grow();
        else TellOfShrinking();
        if (rb.IsKinematic) return;
        if (HasColor(BrushColor.ReverseGravity)) rb.Push(-Turn.Unit(Physics.Gravity) * reverseGravityForce);
        if (GetNetMagneticSteps() is not 0 and var steps) PullAtOthers(steps);
    }

    /// <summary>Only itself is moved: the other one does the same.</summary>
    void PullAtOthers(int steps)
    {
        int stack = Math.Min(Math.Abs(steps), magneticForcePerStack.Length) - 1;
        float force = magneticForcePerStack[stack], radius = magneticRadiusPerStack[stack];
        foreach (var other in magnets.Value)
        {
            int its = other.GetNetMagneticSteps();
            if (other == this || its == 0 || (rb.IsAsleep && other.rb.IsAsleep)) continue;     // they have found their places
            var way = other.rb.Position - rb.Position;
            float distance = way.Length();
            if (distance < 0.01f || distance >= radius) continue;
            rb.Push(way * (-Math.Sign(steps * its) * force * other.colliders.Length * (1 - distance / radius) / distance));
            rb.Wake();
        }
    }

    IEnumerator<Wait> CountDown()
    {
        for (float elapsed = 0, phase = 0; elapsed < explodeDelay; elapsed += Time.Delta)
        {
            float share = elapsed / explodeDelay;
            phase += Time.Delta * float.Lerp(pulseStartFrequency, pulseEndFrequency, share * share);
            RefreshShaderColors(float.Lerp(pulseMinAlpha, 1, (MathF.Sin(phase * MathF.Tau) + 1) / 2));
            yield return Wait.Frame;
        }
        explodeCountdown = null;
        int stack = Math.Clamp(CountColor(BrushColor.Explosive), 1, explodeForcePerStack.Length) - 1;
        RemoveColor(BrushColor.Explosive);
        RefreshShaderColors();
        explodeParticles.Fly(rb.WorldCenterOfMass);
        Explosion.At(rb.WorldCenterOfMass, explodeForcePerStack[stack], explodeRadiusPerStack[stack], rb);
    }
}
