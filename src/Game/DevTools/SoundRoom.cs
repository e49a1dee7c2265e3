namespace Skeinvale;

/// <summary>
/// A walk past a playing radio that shows what the sound can do: near and far, under water, paused, and very many sounds at once.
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
        var eye = stage.Root.Add("camera", new(0, 8, 16), new(12, 180, 0));
        eye.Add<Camera>();
        eye.Add<Ear>();
        var canvas = stage.Root.AddCanvas("words");
        var title = canvas.Area.AddText("", 44, FontWeight.Bold);
        title.Area.Place(Corner.Top, 0, 60, 1400, 80);
        title.Across = Align.Middle;
        eye.Add<SoundWalk>(walk => (walk.radio, walk.title) = (sound, title));
    }
}

/// <summary>Takes the listener through the room, a few seconds for each thing.</summary>
sealed class SoundWalk : Component
{
    public SoundEmitter radio = null!;
    public Label title = null!;

    protected override void FirstFrame() => Run(Walk());

    IEnumerator<Wait> Walk()
    {
        yield return Sounds.LoadBank("kitchen");
        radio.Play();
        radio.Set("radio_volume", 1);
        var near = Transform.Position;
        var water = Sounds.Snapshot("snapshot:/underwater");
        while (true)
        {
            foreach (var (name, path) in new[] { ("A door", "door"), ("A drawer", "drawer"), ("A lever", "lever") })
            {
                var moving = Sounds.Create($"event:/game/objects/{path}_move");
                moving.Start();
                for (float way = 0; way < 1; way += Time.Delta / 4)
                {
                    float speed = MathF.Pow(MathF.Sin(way * MathF.PI), 2);
                    title.Text = $"{name}, at speed {speed:0.0}";
                    moving.Set("velocity", speed);
                    yield return Wait.Frame;
                }
                moving.Stop();
                moving.Release();
                Sounds.Play($"event:/game/objects/{path}_shut");
                yield return Wait.Seconds(1);
            }
            title.Text = "The toaster's lever";
            for (int i = 0; i < 3; i++)
            {
                Sounds.Play("event:/game/kitchen/toaster_lever");
                yield return Wait.Seconds(0.8f);
            }
            var day = Sounds.Create("event:/game/kitchen/ambience");
            foreach (float hour in new[] { 0.2f, 0.9f })
            {
                title.Text = hour < 0.5f ? "Two o'clock at night" : "Nine in the morning";
                day.Set("ambience_time", hour);
                if (!day.IsPlaying) day.Start();
                yield return Wait.Seconds(12);
            }
            day.Stop();
            title.Text = "Near";
            yield return Wait.Seconds(3);
            title.Text = "Far away, to the left";
            Transform.Position = near + new Vector3(-45, 0, 20);
            yield return Wait.Seconds(3);
            Transform.Position = near;
            title.Text = "Under water";
            water.Start();
            yield return Wait.Seconds(3);
            water.Stop();
            title.Text = "Paused";
            MusicController.Instance?.Pause();
            yield return Wait.Seconds(2);
            MusicController.Instance?.Continue();
            title.Text = "Sixty-four steps and more";
            for (int i = 0; i < 180; i++)
            {
                Sounds.Play(i % 3 == 0 ? "event:/game/objects/collision" : i % 3 == 1 ? "event:/game/web/build_thread" : "event:/game/spider/step", near + Chance.InSphere() * 20);
                yield return Wait.Frame;
            }
        }
    }
}
