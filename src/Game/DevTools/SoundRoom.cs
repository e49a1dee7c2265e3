namespace Skeinvale;

/// <summary>
/// A tour of what the game sounds like: feet, falls, doors, voices, a day, and a radio near and far, under water and paused.
/// </summary>
public sealed class SoundRoom : SceneScript
{
    public override void Build(Stage stage)
    {
        stage.Root.Add("light").Add<RoomMood>();
        stage.Add(Shell.Floor(200, 200), "floor");
        var radio = stage.Add(Radios.Wireless(), "radio");
        radio.IsKinematic = true;
        var sound = radio.Object.Add<SoundEmitter>(it => it.Path = "event:/music/kitchen_radio");
        RigidBody[] things =
        [
            stage.Add(Fruit.Apple(), "apple"), stage.Add(Crockery.TeaCup(), "cup"), stage.Add(Cutlery.Spoon(), "spoon"),
            stage.Add(Books.Book(), "book")
        ];
        foreach (var thing in things) thing.Object.IsActive = false;
        var eye = stage.Root.Add("camera", new(0, 8, 16), new(12, 180, 0));
        eye.Add<Camera>();
        eye.Add<Ear>();
        var canvas = stage.Root.AddCanvas("words");
        var title = canvas.Area.AddText("", 44, FontWeight.Bold);
        title.Area.Place(Corner.Top, 0, 60, 1400, 80);
        title.Across = Align.Middle;
        eye.Add<SoundTour>(tour => (tour.radio, tour.things, tour.title) = (sound, things, title));
    }
}

/// <summary>Takes the listener through the room, a few seconds for each thing.</summary>
sealed class SoundTour : Component
{
    const float StepsPerSecond = 7;

    public SoundEmitter radio = null!;
    public RigidBody[] things = [];
    public Label title = null!;

    protected override void FirstFrame() => Run(Tour());

    IEnumerator<Wait> Tour()
    {
        yield return Sounds.LoadBank("kitchen");
        while (true)
            foreach (var stop in (IEnumerable<Wait>[])[Feet(), Falls(), Doors(), Voices(), Day(), Radio()])
                foreach (var wait in stop) yield return wait;
    }

    IEnumerable<Wait> Feet()
    {
        foreach (int spiders in new[] { 1, 4 })
            foreach (var material in Enum.GetValues<EnvironmentMaterial.EnvironmentMat>())
            {
                title.Text = $"{(spiders == 1 ? "One spider" : "Four spiders")} on {material}";
                var step = Sounds.Create("event:/game/spider/step");
                step.Set("step_material", (float)material);
                for (float time = 0, steps = 0; time < 1; time += Time.Delta)
                {
                    for (; steps < time * StepsPerSecond * spiders; steps++) step.Start();
                    yield return Wait.Frame;
                }
                step.Release();
                yield return Wait.Seconds(0.3f);
            }
    }

    IEnumerable<Wait> Falls()
    {
        foreach (float speed in new[] { 4, 14, 40 })
        {
            title.Text = $"A spider lands at {speed} units a second";
            var landing = Sounds.Create("event:/game/spider/landing");
            landing.Set("step_material", (float)EnvironmentMaterial.EnvironmentMat.Wood);
            landing.Set("velocity", speed);
            landing.Start();
            landing.Release();
            yield return Wait.Seconds(1);
        }
        foreach (var thing in things)
        {
            title.Text = $"Falling: {thing.Object.Name}";
            thing.Object.IsActive = true;
            thing.Teleport(new Vector3(0, 12, 8), Turn.Angles(20, 30, 10));
            thing.Velocity = thing.AngularVelocity = default;
            yield return Wait.Seconds(2.5f);
            thing.Object.IsActive = false;
        }
    }

    IEnumerable<Wait> Doors()
    {
        foreach (string name in new[] { "door", "drawer", "lever" })
        {
            var moving = Sounds.Create($"event:/game/objects/{name}_move");
            moving.Start();
            for (float way = 0; way < 1; way += Time.Delta / 4)
            {
                float speed = MathF.Pow(MathF.Sin(way * MathF.PI), 2);
                title.Text = $"A {name}, at speed {speed:0.0}";
                moving.Set("velocity", speed);
                yield return Wait.Frame;
            }
            moving.Stop();
            moving.Release();
            Sounds.Play($"event:/game/objects/{name}_shut");
            yield return Wait.Seconds(1);
        }
        title.Text = "The toaster's lever";
        for (int i = 0; i < 3; i++)
        {
            Sounds.Play("event:/game/kitchen/toaster_lever");
            yield return Wait.Seconds(0.8f);
        }
    }

    IEnumerable<Wait> Voices()
    {
        foreach (string who in new[] { "spider", "ant", "bee", "fly" })
        {
            title.Text = $"Three lines: {who}";
            var voice = Sounds.Create($"event:/game/speak/{who}_loop");
            for (int line = 0; line < 3; line++)
            {
                voice.Start();
                yield return Wait.Seconds(1.2f);
                voice.Stop();
                yield return Wait.Seconds(0.4f);
            }
            voice.Release();
        }
    }

    IEnumerable<Wait> Day()
    {
        var day = Sounds.Create("event:/game/kitchen/ambience");
        day.Set("ambience_time", 0);
        day.Start();
        for (float hour = 0; hour < 1.2f; hour += Time.Delta * 0.04f)
        {
            title.Text = $"The kitchen at {hour * 10:0} o'clock";
            day.Set("ambience_time", hour);
            yield return Wait.Frame;
        }
        day.Stop();
        day.Release();
        yield return Wait.Seconds(1);
    }

    IEnumerable<Wait> Radio()
    {
        var near = Transform.Position;
        radio.Play();
        radio.Set("radio_volume", 1);
        title.Text = "A radio, near";
        yield return Wait.Seconds(3);
        title.Text = "Far away, to the left";
        Transform.Position = near + new Vector3(-45, 0, 20);
        yield return Wait.Seconds(3);
        Transform.Position = near;
        title.Text = "Under water";
        var water = Sounds.Snapshot("snapshot:/underwater");
        water.Start();
        yield return Wait.Seconds(3);
        water.Stop();
        water.Release();
        title.Text = "Paused";
        MusicController.Instance?.Pause();
        yield return Wait.Seconds(2);
        MusicController.Instance?.Continue();
        title.Text = "Sixty-four steps and more";
        for (int i = 0; i < 180; i++)
        {
            Sounds.Play(
                i % 3 == 0 ? "event:/game/objects/collision" : i % 3 == 1 ? "event:/game/web/build_thread" : "event:/game/spider/step",
                near + Chance.InSphere() * 20);
            yield return Wait.Frame;
        }
        radio.Stop();
        yield return Wait.Seconds(1);
    }
}
