namespace Skeinvale.Game.Tests;

/// <summary>The machines that make breakfast.</summary>
public sealed class CountertopTests : IDisposable
{
    readonly HeadlessGame game = new(new SkeinvaleGame(), new KitchenScene());

    public CountertopTests() => game.Step(0.5f);

    public void Dispose() => game.Dispose();

    static RigidBody Body(string name) => Scenes.FindNamed(name)!.Get<RigidBody>()!;

    void Press(RigidBody what, float seconds, float force = 60)
    {
        for (float i = 0; i < seconds * 60; i++)
        {
            what.Push(-what.Transform.Up * force);
            game.StepFrames();
        }
    }

    [Theory]
    [InlineData(0, 2)]
    [InlineData(0.5f, 6)]
    [InlineData(1, 10)]
    public void A_knob_says_how_long_toast_takes_and_then_it_flies_out_onto_the_worktop(float knob, float seconds)
    {
        var (toaster, toast) = (Scenes.Find<Toaster>()!, Body("toast"));
        Press(Body("lever"), 0.5f);
        Assert.Equal(Toaster.ToasterState.Unplugged, toaster.State);
        game.Step(1);
        toaster.PlugIn();
        toaster.knob.TurnTo(knob);
        // A thread pulls at the lever, from wherever.
        var lever = Scenes.FindNamed("lever")!.Get<MovableObject>()!;
        lever.MainWebAttached(0);
        game.StepUntil(() => toaster.State == Toaster.ToasterState.Toasting);
        lever.MainWebReleased(0);
        game.Step(seconds - 0.2f);
        Assert.Equal(Toaster.ToasterState.Toasting, toaster.State);
        game.Step(0.8f);
        Assert.True(toast.Position.Y > toaster.Transform.Position.Y + 15);
        game.Step(5);
        Assert.InRange(toast.WorldCenterOfMass.Y - toaster.Transform.Position.Y, 0, 2);
        Assert.InRange(toast.Object.Get<IBurnable>()!.BurnAmount, 0.2f + 0.3f * knob, 0.3f + 0.4f * knob);
        Assert.Equal((Toaster.ToasterState.Idle, false), (toaster.State, toaster.lever.Object.Get<RigidBody>()!.IsKinematic));
    }

    [Theory]
    [InlineData("wet", Toaster.ToasterState.Disabled)]
    [InlineData("unplugged", Toaster.ToasterState.Unplugged)]
    public void What_spoils_its_work_makes_a_toaster_pop_at_once_and_rest_until_that_is_over(string how, Toaster.ToasterState state)
    {
        var (toaster, lever) = (Scenes.Find<Toaster>()!, Body("lever"));
        toaster.PlugIn();
        toaster.knob.TurnTo(1);
        Press(lever, 0.3f);
        Assert.Equal(Toaster.ToasterState.Toasting, toaster.State);
        if (how == "wet") toaster.TouchedByWater();
        else toaster.Unplug();
        Assert.Equal(Toaster.ToasterState.Pop, toaster.State);
        game.Step(1);
        Press(lever, 0.5f);
        Assert.Equal(state, toaster.State);
        if (how == "wet") game.Step(10);
        else toaster.PlugIn();
        Press(lever, 0.5f);
        Assert.Equal(Toaster.ToasterState.Toasting, toaster.State);
    }

    [Theory]
    [InlineData("strawberry 1", 0, "stays")]
    [InlineData("strawberry 1", 0.5f, "is shredded")]
    [InlineData("clean fork", 0.5f, "flies")]
    [InlineData("spider", 0.5f, "stays")]
    [InlineData("spider", 1, "flies")]
    public void What_falls_into_the_blender(string what, float knob, string fate)
    {
        game.Pad(0);
        game.Step(0.5f);
        var blender = Scenes.Find<Blender>()!;
        blender.knob.TurnTo(knob);
        game.Step(0.3f);
        Vector3 above = blender.Transform.ToWorld(new Vector3(0, 12, 0));
        var body = what == "spider" ? PlayerManager.MainPlayer!.Object.GetBelow<BodyMovement>()!.Object.Get<RigidBody>()! : Body(what);
        if (what == "spider") body.Object.Get<BodyMovement>()!.Respawn(above, Quaternion.Identity);
        else body.Teleport(above, Turn.Angles(-90, 0, 0));
        float top = 0;
        for (int i = 0; i < 200 && body.IsAlive(); i++)
        {
            game.StepFrames();
            if (body.IsAlive()) top = MathF.Max(top, body.Position.Y - above.Y);
        }
        Assert.Equal(fate, !body.IsAlive() ? "is shredded" : top > 20 ? "flies" : "stays");
        Assert.InRange(blender.Transform.Up.Y, 0.99f, 1.01f);
    }

    [Fact]
    public void The_microwave_is_louder_with_its_door_open_and_silent_when_wet()
    {
        var microwave = Scenes.Find<Microwave>()!;
        var hum = microwave.microwaveLoopSound;
        Press(Scenes.FindNamed("button mount")!.Get<WeightButton>()!.button.Object.Get<RigidBody>()!, 0.3f);
        game.Step(0.5f);
        Assert.Equal((true, microwave.loopVolumeDoorClosed), (hum.IsPlaying, hum.Get("volume")));
        microwave.door.Object.Get<RigidBody>()!.AngularVelocity = new(0, -4, 0);
        game.Step(1);
        Assert.Equal((true, microwave.loopVolumeDoorOpen), (hum.IsPlaying, hum.Get("volume")));
        microwave.TouchedByWater();
        game.Step(1);
        Assert.Equal((false, Microwave.MicrowaveState.Disabled), (hum.IsPlaying, microwave.State));
    }

    [Fact]
    public void The_microwave_shows_how_long_it_still_takes()
    {
        var microwave = Scenes.Find<Microwave>()!;
        Assert.False(microwave.timeLeft.IsActive);
        Press(Scenes.FindNamed("button mount")!.Get<WeightButton>()!.button.Object.Get<RigidBody>()!, 0.3f);
        game.Step(microwave.cookingDuration / 2);
        Assert.InRange(microwave.timeLeft.Transform.LocalScale.X, 0.4f, 0.55f);
        game.Step(microwave.cookingDuration / 2);
        Assert.False(microwave.timeLeft.IsActive);
    }

    [Fact]
    public void Maize_pops_in_the_microwave_and_rains_out_of_its_open_door()
    {
        var microwave = Scenes.Find<Microwave>()!;
        var door = microwave.door.Object.Get<RigidBody>()!;
        Scenes.Find<EggCooker>()!.Object.Destroy();     // it stands in its way
        for (int i = 0; i < 60; i++)
        {
            door.AngularVelocity = new(0, -2, 0);
            game.StepFrames();
        }
        Body("maize cob").Teleport(microwave.turntable.Position + new Vector3(0, 2, 0), Quaternion.Identity);
        game.Step(1);
        Press(Scenes.FindNamed("button mount")!.Get<WeightButton>()!.button.Object.Get<RigidBody>()!, 0.3f);
        game.Step(12);
        Assert.Equal(QuestState.Success, Quests.Get("Kitchen/Popcorn"));
        var rain = Scenes.FindAll<SpawnableObject>().FindAll(static it => it.Object.Name.StartsWith("popcorn"));
        Assert.Equal(14, rain.Count);
        Assert.InRange(rain.Count(it => Vector3.Distance(it.Transform.Position, microwave.turntable.Position) > 12), 8, 14);
    }

    [Fact]
    public void Eggs_click_into_their_cooker_come_out_boiled_and_lose_their_shells_on_the_floor()
    {
        var cooker = Scenes.Find<EggCooker>()!;
        var eggs = (string[])["egg", "egg for the pan"];
        foreach (string egg in eggs)
        {
            Body(egg).Teleport(cooker.Transform.Position + new Vector3(0, 6, 0), Turn.Angles(70, 0, 0));
            game.Step(1);
        }
        Assert.Equal(eggs.Length, cooker.magneticLocks.Count(static cup => cup.State == MagneticLock.MagneticLockState.Locked));
        cooker.knob.TurnTo(1);
        game.Step(13);
        Assert.Equal((EggCooker.EggCookerState.Off, 0), (cooker.State, MathF.Round(cooker.knob.Value(), 1)));
        Assert.Equal(eggs.Length, Scenes.FindAll<MovableObject>().Count(static it => it.Object.Name.StartsWith("boiled egg")));
        Assert.All(eggs, static egg => Assert.Null(Scenes.FindNamed(egg)));

        // Whoever drops one to the floor has peeled it.
        var boiled = Scenes.FindAll<MovableObject>().First(static it => it.Object.Name.StartsWith("boiled egg"));
        boiled.GetRigidbody()!.Teleport(new(0, 52, -40), Quaternion.Identity);
        boiled.Wake();
        game.Step(3);
        Assert.False(boiled.IsAlive());
        Assert.Single(Scenes.FindAll<SpawnableObject>(), static it => it.spawnableObjectType == SpawnableObjectType.EggBoiledInside);
    }

    [Fact]
    public void An_egg_timer_wound_by_a_thread_ticks_back_and_rings_once()
    {
        var timer = Scenes.Find<EggTimer>()!;
        var heard = new List<string>();
        timer.onStartMovingEvent.Add(() => heard.Add("ticks"));
        timer.onStopMovingEvent.Add(() => heard.Add("stops"));
        timer.onFinishedEvent.Add(() => heard.Add("rings"));
        var top = timer.top.Object.Get<MovableObject>()!;
        top.MainWebAttached(0);
        game.Step(2);
        Assert.Empty(heard);
        top.MainWebReleased(0);
        game.Step(20);
        Assert.Equal(["ticks", "rings", "stops"], heard);
    }
}
