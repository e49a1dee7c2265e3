using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>What eggs are cooked in and timed by.</summary>
public static class EggTemplates
{
    const int Eggs = 3;

    /// <summary>A low pan for three eggs with a "knob"; its hood is a thing of its own.</summary>
    public static Template<RigidBody> EggCooker(uint color = Palette.Mustard) => new($"egg cooker {color:x6}", it =>
    {
        it.Look($"egg cooker {color:x6}", kit =>
        {
            var cooker = new Mesh();
            cooker.Add(kit.Lathe((0, 0.2f), (4.6f, 0), (5.2f, 0.6f), (5.3f, 2.9f), (4.9f, 3.5f), (4.5f, 3.4f), (4.3f, 2.8f), (0, 2.6f))
                .Paint(color, Finish.Gloss));
            cooker.Add(kit.Turned((4.3f, 2.85f), (0, 2.9f)).Paint(Palette.Pewter, Finish.Metal));
            for (int i = 0; i < Eggs; i++)
                cooker.Add(
                    kit.Turned((1.15f, 2.85f), (1.45f, 2.9f), (1.4f, 3.5f), (1.1f, 3.45f), (1.15f, 2.85f))
                        .Paint(Palette.Cream, Finish.Plastic),
                    Cup(i));
            return cooker.Add(Knobs.Scale(kit, 1.35f, 5, -45, 45, Palette.Cream), new(0, 1.7f, 5.3f));
        }).MadeOf(Metal).SolidCup(5.1f, 3.4f, 0.6f).SolidBarrel(4.6f, 2.8f);
        var body = it.MakeLoose(3);
        AddWorks(it, it.AddKnob("knob", new(0, 1.7f, 5.25f), Palette.Cream, 0.95f, on: body, notches: 2));
        return body;
    });

    static Vector3 Cup(int i) => new(MathF.Sin(i * MathF.Tau / Eggs) * 2.3f, 0, MathF.Cos(i * MathF.Tau / Eggs) * 2.3f);

    static void AddWorks(SceneObject it, RigidBody knob)
    {
        var cups = new MagneticLock[Eggs];
        for (int i = 0; i < Eggs; i++)
        {
            cups[i] = it.AddLock($"cup {i + 1}", Cup(i) + new Vector3(0, 2.9f, 0), reach: 2.5f, MagneticObjectType.Egg,
                "event:/game/objects/magnet");
            cups[i].ConfigureMagneticLock(distance: 2.6f, force: 250);
        }
        var above = it.Add("steam", new(0, 4.4f, 0));
        above.Layer = GameLayers.Trigger;
        above.Add<BoxCollider>(static box => (box.IsTrigger, box.Size) = (true, new(8, 2.6f, 8)));
        // Nobody is burned by it.
        var heat = above.Add<CookingArea>(static area => (area.cookingRecipes, area.cookingPower) = (Recipes.InSteam, 0));
        var steam = above.Add<Particles>(static steam =>
            (steam.Style, steam.Start) = (
                new ParticleStyle(PerSecond: 9, Life: 2, Speed: 3, Size: 0.8f, Gravity: -2, Spread: 25)
                    { Radius = 2.5f, Grows = 2.8f, Drag = 0.3f },
                Color.Hex(Palette.Thread) with { A = 0.4f }));
        var bubbling = it.Add<SoundEmitter>(static sound => sound.Path = "event:/game/kitchen/egg_cooker_loop");
        var cooker = it.Add<EggCooker>(cooker => (cooker.knob, cooker.magneticLocks) = (knob.Object.Get<HingeJoint>()!, cups));
        cooker.onEggCookerOnEvent.Add(heat.StartCooking);
        cooker.onEggCookerOnEvent.Add(steam.Play);
        cooker.onEggCookerOnEvent.Add(bubbling.Play);
        foreach (var end in (Signal[])[cooker.onEggCookerOffEvent, cooker.onEggCookerFinishedEvent, cooker.onEggCookerUnpluggedEvent])
        {
            end.Add(heat.StopCooking);
            end.Add(steam, static steam => steam.Stop());
            end.Add(bubbling.Stop);
        }
        cooker.onEggCookerFinishedEvent.IsHeard(it, "event:/game/kitchen/microwave_done");
    }

    /// <summary>An egg that is wound up by its top half.</summary>
    public static Template<RigidBody> EggTimer(uint color = Palette.Petal) => new($"egg timer {color:x6}", it =>
    {
        it.Look($"egg timer {color:x6}", kit =>
            new Mesh().Add(kit.Lathe((0, 0), (1.3f, 0), (1.9f, 0.9f), (2, 1.9f), (0, 1.95f)).Paint(color, Finish.Plastic))
                .Add(Knobs.Scale(kit, 1, 9, -170, 170, Palette.Plum), new(0, 1.55f, 0), new(-90, 0, 0), 1.98f)).MadeOf(Plastic)
                    .SolidBarrel(1.8f, 1.9f);
        var body = it.MakeLoose(0.5f);
        var top = it.Add("top", new(0, 1.98f, 0));
        top.Look($"egg timer top {color:x6}", kit => new Mesh()
                .Add(kit.Lathe((2, 0), (1.9f, 0.8f), (1.3f, 2.3f), (0, 3)).Paint(Palette.Cream, Finish.Plastic))
                .Add(kit.Box(0.16f, 0.5f, 0.12f, 0).Paint(Palette.Tomato), new(0, 0.3f, 1.98f)))
            .MadeOf(Plastic).SolidBarrel(1.8f, 1.6f).SolidBall(1.1f, new(0, 1.7f, 0));
        top.MakeLoose(0.3f).Swings(Vector3.UnitY, 0, 170, body);
        var spring = new JointDrive(Speed: -12, MaxForce: 4);
        var hinge = top.Get<HingeJoint>()!;
        hinge.Drive = spring;
        top.Add<Turnable>(wound => (wound.loose, wound.reach) = (spring, 3.2f));
        var ticking = it.Add<SoundEmitter>(static sound => sound.Path = "event:/game/kitchen/egg_timer_loop");
        var timer = it.Add<EggTimer>(timer => timer.top = hinge);
        timer.onStartMovingEvent.Add(ticking.Play);
        timer.onStopMovingEvent.Add(ticking.Stop);
        timer.onFinishedEvent.IsHeard(it, "event:/game/kitchen/egg_timer_ring");
        timer.onFinishedEvent.Add(body, static egg => egg.Push(new Vector3(0, 9, 0), PushKind.VelocityChange));     // it jumps for joy
        return body;
    });
}
