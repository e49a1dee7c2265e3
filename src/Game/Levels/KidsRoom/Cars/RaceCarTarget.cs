using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>
/// An arch over the road with a target that rings for every car with a spider aboard. Nine lamps tell which cars have been there.
/// </summary>
public sealed class RaceCarTarget : Component
{
    public Transform bell = null!;
    public MeshRenderer[] lamps = [];
    public readonly Signal onToyCarHit = new();

    const float SpinTime = 1.4f;        // seconds
    const float Pause = 1;              // seconds: a car that trembles below it is there once

    readonly float[] lastHit = new float[ToyCars.All.Length];

    bool gotHitByToyCar;

    protected override void Created() => Listen(BodiesInside.Of(this).onEntered, Hit);

    void Hit(RigidBody body)
    {
        if (body.Object.GetAbove<ToyCar>() is not { } car || !car.HasPlayerSpider()) return;
        int type = (int)car.ToyCarType;
        bool isSameHit = Time.Now < lastHit[type] + Pause;
        lastHit[type] = Time.Now;
        if (isSameHit) return;
        if (!gotHitByToyCar)
        {
            gotHitByToyCar = true;
            onToyCarHit.Raise();
        }
        Ring(type);
        AchievementEvents.ToyCarHitTarget(car.ToyCarType);
    }

    void Ring(int car)
    {
        lamps[car].Model = Lamp(car, isLit: true);
        Sounds.Play("event:/game/kids_room/race_target", bell.Position);
        Tween.StopAll(bell);
        Tween.Value(bell, 0, 720, SpinTime, angle => bell.LocalRotation = Turn.Angles(angle, 0, 0)).Eased(Ease.OutQuad);
    }

    /// <summary>It stands across a road that runs along +z. Cars and their riders pass below the target.</summary>
    public static Template<RaceCarTarget> In() => new("race target", it =>
    {
        const float half = RaceTrack.Width / 2 + 2, high = 17;
        var arch = it.Add("arch");
        arch.Layer = GameLayers.Ground;
        arch.Look("race target", static kit =>
        {
            var shape = new Mesh().Add(kit.Box(2 * half + 3, 3, 2, 0.6f).Paint(Palette.Thread, Finish.Gloss), new(0, high, 0));
            foreach (int s in (int[])[-1, 1])
            {
                shape.Add(kit.Turned((2.2f, 0), (2.2f, 0.8f), (1, 1.2f), (0.9f, high)).Paint(Palette.Tomato, Finish.Gloss),
                        new(s * half, 0, 0))
                    .Add(kit.Ball(1.3f).Paint(Palette.Marigold, Finish.Gloss), new(s * half, high + 2, 0));
                for (int i = 0; i < 3; i++)
                    shape.Add(kit.Turned((0.9f, 0), (1.02f, 0), (1, 1.6f), (0.8f, 1.6f))
                        .Paint(Palette.Thread, Finish.Gloss), new(s * half, 3.4f + i * 4, 0));
            }
            return shape;
        }).MadeOf(Wood).SolidBox(new(2 * half + 3, 3, 2), new(0, high, 0));
        foreach (int s in (int[])[-1, 1])
        {
            arch.SolidRod(new(s * half, 0.9f, 0), new(s * half, high, 0), 0.9f).SolidBall(1.3f, new(s * half, high + 2, 0));
            arch.Add(s < 0 ? "right foot" : "left foot", new(s * half, 0, 0)).SolidBarrel(2.2f, 1);
        }
        var bell = arch.Add("target", new(0, high - 4.4f, 0));
        bell.Look("race target's disc", static kit =>
        {
            var disc = new Mesh();
            uint[] rings = [Palette.Tomato, Palette.Thread, Palette.Tomato, Palette.Marigold];
            for (int i = 0; i < rings.Length; i++)
                disc.Add(kit.Finer(1.3f).Plate(Outline.Circle, 2.6f - i * 0.65f, 0.4f + i * 0.1f).Paint(rings[i], Finish.Gloss));
            return disc;
        });
        it.Layer = GameLayers.Trigger;
        it.Add<BoxCollider>(static box => (box.IsTrigger, box.Size, box.Center) = (true, new(RaceTrack.Width, 10, 3), new(0, 5.4f, 0)));
        return it.Add<RaceCarTarget>(target =>
        {
            target.bell = bell.Transform;
            target.lamps = new MeshRenderer[ToyCars.All.Length];
            for (int i = 0; i < target.lamps.Length; i++)
                (target.lamps[i] = arch.Add($"lamp {i + 1}", new(6.8f - i * 1.7f, high, 0))
                    .Add<MeshRenderer>()).Model = Lamp(i, isLit: false);
        });
    });

    /// <summary>In the car's own colour, to be seen from both sides.</summary>
    static Model Lamp(int car, bool isLit) => Models.Get($"race lamp {car} {isLit}", kit =>
        new Mesh().Add(isLit
            ? kit.Ball(0.75f).Stretch(1, 1, 2).Glow(ToyCars.All[car].Paint, 1.5f)
            : kit.Ball(0.62f).Stretch(1, 1, 2.2f).Paint(Palette.Iron, Finish.Gloss)));
}
