using static Skeinvale.EnvironmentMaterial;

namespace Skeinvale;

/// <summary>A fan that lies on its back and blows whoever climbs onto it up into the air. Its button is on its right.</summary>
public static class FloorFan
{
    const float Radius = 4.5f, UsualReach = 26;

    /// <summary>Nobody keeps their feet on the grille: they are blown off it, and the wind takes over.</summary>
    static readonly Template<Updraft> Grille = new("grille", static it =>
    {
        it.Layer = GameLayers.Trigger;
        it.Add<BoxCollider>(static c => (c.IsTrigger, c.Size, c.Center) = (true, new(Radius * 1.4f, 1, Radius * 1.4f), new(0, 0.5f, 0)));
        return it.Add<Updraft>();
    });

    public static readonly Template<WindArea> Template = In(UsualReach);

    /// <param name="reach">How high its wind is felt, in units.</param>
    public static Template<WindArea> In(float reach) => new($"floor fan {reach}", it =>
    {
        var casing = it.Add("casing");
        casing.Layer = GameLayers.Ground;
        casing.Look("floor fan", Shape).MadeOf(EnvironmentMat.Plastic);
        casing.SolidBarrel(Radius + 0.4f, 1.6f).SolidBox(new(4, 0.6f, 4), new(-Radius - 2, 0.3f, 0));
        var blades = it.Add("blades", new(0, 1.1f, 0));
        blades.Look("floor fan blades", static kit =>
        {
            var mesh = new Mesh();
            for (int i = 0; i < 4; i++)
                mesh.Add(kit.Box(Radius * 0.85f, 0.12f, 1.5f, 0.05f).Paint(Palette.Cream, Finish.Plastic),
                    Vector3.Transform(new(Radius * 0.45f, 0, 0), Turn.Angles(0, i * 90, 0)),
                    new(18, i * 90, 0));
            return mesh.Add(kit.Ball(0.8f).Paint(Palette.Coral, Finish.Plastic));
        });
        var blade = blades.Add<Spinner>();
        it.Layer = GameLayers.Trigger;
        it.Add<BoxCollider>(c =>
            (c.IsTrigger, c.Size, c.Center) = (true, new(Radius * 1.6f, reach, Radius * 1.6f), new(0, 1.6f + reach / 2, 0)));
        var air = it.Add("air", new(0, 1.6f, 0))
            .Add<Particles>(p =>
                p.Style = new ParticleStyle(PerSecond: 22, Life: 1.1f, Speed: 22, Size: 0.09f, Spread: 3)
                    { Shape = ParticleShape.Dot, Radius = Radius * 0.7f });
        var wind = it.Add<WindArea>(area => area.windParticleSystem = air);
        it.Add(Grille, "grille", new(0, 1.6f, 0)).wind = wind;
        it.Add<UniqueID>();
        var fan = it.Add<DeskFan>(fan => (fan.blade, fan.windArea) = (blade, wind));
        var button = it.Add(ButtonWebAndPlayer.In(Palette.Coral, 1.5f, 0.4f), "button", new(-Radius - 2, 0.5f, 0));
        button.OnActivate.Add(fan.ToggleOnOff);
        button.Object.Layer = GameLayers.Ground;
        return wind;
    });

    static Mesh Shape(MeshKit kit)
    {
        var mesh = kit.Turned((Radius - 0.2f, 0), (Radius + 0.5f, 0), (Radius + 0.5f, 1.5f), (Radius, 1.7f), (Radius - 0.2f, 1.5f),
                (Radius - 0.2f, 0))
            .Paint(Palette.Mint, Finish.Plastic);
        mesh.Add(kit.Turned((Radius, 0.05f), (0, 0.05f)).Paint(Palette.Iron))
            .Add(kit.Box(4, 0.6f, 4, 0.3f).Paint(Palette.Mint, Finish.Plastic), new(-Radius - 2, 0.3f, 0));
        for (int i = 0; i < 9; i++)
        {
            float across = (i - 4) * Radius / 4.6f, half = MathF.Sqrt(Radius * Radius - across * across);
            mesh.Add(kit.Rod(0.07f, new(across, 1.6f, -half), new(across, 1.6f, half)).Paint(Palette.Pewter, Finish.Metal));
        }
        return mesh;
    }
}

/// <summary>Lifts whoever stands in it off their feet.</summary>
public sealed class Updraft : Component, IPhysicsStep
{
    public WindArea? wind;
    public float lift = 12;     // units per second

    BodiesInside inside = null!;

    protected override int Order => FrameOrder.Footing;

    protected override void Created() => inside = BodiesInside.Of(this);

    public void PhysicsStep()
    {
        if (wind is { IsActive: false }) return;
        foreach (var body in inside.Bodies)
            if (body.AsPlayer() is { State: BodyMovement.MovementState.Walking } spider)
                spider.YeetPlayer(spider.Rb.Mass, Transform.Up * lift);
    }
}

/// <summary>Turns about its own up direction, for show.</summary>
public sealed class Spinner : Component, IFrame
{
    public float speed = 700;   // degrees per second

    float angle;

    public void Frame()
    {
        if (speed == 0) return;
        angle = (angle + speed * Time.Delta) % 360;
        Transform.LocalRotation = Turn.Angles(0, angle, 0);
    }
}
