using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Turns under the ceiling as fast as its buttons say. One can ride on it.</summary>
public sealed class CeilingFan : Component, IFrame, IHasSaveData<SwitchSaveData>, IInitializable<SwitchSaveData>
{
    public HingeJoint joint = null!;
    public float maxVelocity = 200;                                     // degrees a second
    public bool playSound = true;
    public SoundEmitter? ceilingFanLoopSound;
    public float minVelocityLoopSound = 10, maxVelocityLoopSound = 150; // degrees a second
    public float speedChangeHoldDelay = 0.5f, speedChangeHoldInterval = 0.2f;   // seconds

    const float Strength = 6000, Brake = 400;

    RigidBody ceilingFanRotate = null!;
    Routine? changeSpeedCoroutine;
    float speed = 100;

    public bool IsOn { get; private set; }
    /// <summary>What it turns at, or would if it were on.</summary>
    public float Speed => speed;

    protected override void Created() => ceilingFanRotate = joint.Object.Get<RigidBody>()!;

    public void Frame()
    {
        if (!IsOn || !playSound) return;
        float turning = MathF.Abs(float.RadiansToDegrees(ceilingFanRotate.AngularVelocity.Y));
        ceilingFanLoopSound?.Set("fan_speed",
            Math.Clamp((turning - minVelocityLoopSound) / (maxVelocityLoopSound - minVelocityLoopSound), 0, 1));
    }

    public void SwitchOn()
    {
        if (!IsOn && playSound) ceilingFanLoopSound?.Play();
        IsOn = true;
        Drive();
    }

    public void SwitchOff()
    {
        IsOn = false;
        ceilingFanLoopSound?.Stop();
        Drive();
    }

    public void ToggleOnOff()
    {
        if (IsOn) SwitchOff();
        else SwitchOn();
    }

    /// <param name="share">Of the highest.</param>
    public void SetSpeed(float share)
    {
        speed = maxVelocity * share;
        Drive();
    }

    /// <summary>While a button is held: one step at once, then one after the other.</summary>
    public void StartChangingSpeed(float by)
    {
        StopChangingSpeed();
        changeSpeedCoroutine = Run(ChangeSpeed(by));
    }

    public void StopChangingSpeed()
    {
        changeSpeedCoroutine?.Stop();
        changeSpeedCoroutine = null;
    }

    IEnumerator<Wait> ChangeSpeed(float by)
    {
        for (float pause = speedChangeHoldDelay; ; pause = speedChangeHoldInterval)
        {
            speed = Math.Clamp(speed + by, 0, maxVelocity);
            Drive();
            yield return Wait.Seconds(pause);
        }
    }

    public SwitchSaveData GetSaveData() => SwitchSaveData.Of(this, IsOn ? 1 : 0, speed);

    public void Initialize(SwitchSaveData saved)
    {
        speed = saved.amount >= 0 ? MathF.Min(saved.amount, maxVelocity) : speed;
        if (saved.state == 1) SwitchOn();
    }

    void Drive() => joint.Drive = IsOn ? new JointDrive(Speed: speed, MaxForce: Strength) : new JointDrive(Damper: Brake);
}

/// <summary>The ceiling fan and what it is switched with.</summary>
public static class CeilingFans
{
    /// <summary>Hangs from its origin. Its blades are wide enough for spiders.</summary>
    public static Template<CeilingFan> Hanging(uint color = Palette.Mint, float length = 9, float radius = 15) =>
        new($"ceiling fan {color:x6} {length} {radius}", it =>
        {
            it.Layer = GameLayers.Ground;
            it.Look($"ceiling fan rod {length}", kit => new Mesh()
                    .Add(kit.Lathe((0, -1.8f), (0.9f, -1.7f), (2.8f, -0.4f), (3, 0)).Paint(Palette.Brass, Finish.Metal))
                    .Add(kit.Turned((0.5f, -length), (0.5f, -1)).Paint(Palette.Brass, Finish.Metal)))
                .MadeOf(Metal).SolidBarrel(2.6f, 1, -1).SolidRod(new(0, 1.2f - length, 0), default, 0.6f);
            var rotor = it.Add("blades", new(0, -length - 1, 0)).Look($"ceiling fan blades {color:x6} {radius}", kit =>
            {
                var blades = new Mesh()
                    .Add(kit.Lathe((0, -1.7f), (2.2f, -1.3f), (3, -0.2f), (2.8f, 0.8f), (1, 1.4f), (0, 1.4f)).Paint(color, Finish.Gloss))
                    .Add(kit.Ball(0.7f).Paint(Palette.Brass, Finish.Metal), new(0, -1.8f, 0));
                for (int i = 0; i < 4; i++)
                {
                    var blade = new Mesh()
                        .Add(
                            kit.Box(radius - 4, 0.4f, 4.4f, 0.18f, (4, 1, 3))
                                .Bend(static p => p with { Z = p.Z * (1 + 0.02f * p.X) }).Paint(Palette.Honey, Finish.Wood),
                            new(radius / 2 + 2, 0, 0))
                        .Add(kit.Box(3.4f, 0.3f, 1.4f, 0.12f).Paint(Palette.Brass, Finish.Metal), new(3.6f, 0.3f, 0));
                    blades.Add(blade, turn: new(0, i * 90, 0));
                }
                return blades;
            }).MadeOf(Wood).SolidBarrel(2.8f, 2.4f, -1.4f);
            for (int i = 0; i < 2; i++) rotor.SolidBox(i == 0 ? new(2 * radius, 0.5f, 4.4f) : new(4.4f, 0.5f, 2 * radius));
            var turning = rotor.MakeMovable(8).Spins(Vector3.UnitY);
            (turning.UseGravity, turning.AngularDamping) = (false, 0.2f);
            var hum = rotor.Add<SoundEmitter>(static sound => sound.Path = "event:/game/kitchen/ceiling_fan_loop");
            it.Add<UniqueID>();
            return it.Add<CeilingFan>(fan => (fan.joint, fan.ceilingFanLoopSound) = (rotor.Get<HingeJoint>()!, hum));
        });

    /// <summary>A box with three buttons to step on: slower, on and off, faster.</summary>
    public static Template<EnvironmentMaterial> Buttons(uint color = Palette.Cream) => new($"fan buttons {color:x6}", it =>
    {
        it.Layer = GameLayers.Ground;
        it.Look($"fan buttons {color:x6}", kit =>
        {
            var box = new Mesh().Add(kit.Box(17, 1.2f, 7, 0.5f).Paint(color, Finish.Plastic), new(0, 0.6f, 0));
            // A small and a big blade wheel say which is which.
            foreach (int s in (int[])[-1, 1])
                for (int i = 0; i < 2; i++)
                    box.Add(kit.Ball(0.3f).Stretch(s > 0 ? 4.4f : 2.2f, 0.3f, 1).Paint(Palette.Plum),
                        new(s * 5.2f, 1.2f, 2.5f), new(0, 45 + i * 90, 0));
            return box;
        }).MadeOf(Plastic).SolidBlock(17, 1.2f, 7);
        foreach (var (name, at, paint) in ((string, float, uint)[])[
            ("slower", -5.2f, Palette.Denim), ("switch", 0, Palette.Marigold), ("faster", 5.2f, Palette.Leaf)
        ])
            it.Add(Knobs.PushButton(paint, radius: 1.8f), name, new(at, 1.2f, -0.6f));
        return it.Get<EnvironmentMaterial>()!;
    });

    /// <summary>A step of speed for each press, and more while it is held.</summary>
    public static void Obeys(this CeilingFan fan, EnvironmentMaterial buttons, float step = 25)
    {
        WeightButton Button(string name) => buttons.Object.FindChildrenByName(name)[0].Get<WeightButton>()!;
        Button("switch").OnActivate.Add(fan.ToggleOnOff);
        foreach (var (name, by) in ((string, float)[])[("faster", step), ("slower", -step)])
        {
            var button = Button(name);
            button.OnActivate.Add(fan, it => it.StartChangingSpeed(by));
            button.OnDeactivate.Add(fan.StopChangingSpeed);
        }
        Button("faster").OnActivate.Add(fan.SwitchOn);
    }
}
