using System.Globalization;
using System.Text;
namespace Skeinvale.Bench;

/// <summary>
/// A player who does what is typed, with a gamepad or with keyboard and mouse. What cannot be done with those cannot be done here.
/// </summary>
public sealed class Hands
{
    const float Tick = 1 / 60f;

    readonly Table table;
    readonly TestPad pad;
    readonly Random dice;
    Skill skill = Skill.All[1];
    Thumbs? thumbs;
    BodyMovement? aimsFor;

    internal Hands(Table table, int number, TestPad pad) =>
        (this.table, this.pad, dice) = (table, pad, new Random(number));

    PlayerContext Me => PlayerManager.Instance is { } players
        && (players.LocalPlayerCount == 1 ? players.MainContext : players.GetContextByPlayerId(PlayerId)) is { } me
        ? me : throw new InvalidOperationException("Nobody plays here yet.");
    int PlayerId =>
        MultiplayerRegistry.Players.FirstOrDefault(it => it.Devices.Any(device => device.Name == pad.Name))?.Id ?? -1;
    BodyMovement Spider => Me.Player!;
    WebBuilder Web => Me.Builder!;
    Thumbs Thumbs =>
        thumbs == null || aimsFor != Spider ? thumbs = new Thumbs(pad, Me.CameraRig!, aimsFor = Spider, skill, dice, Tick) : thumbs;

    /// <summary>From now on it aims badly, waits too long and walks a little askew.</summary>
    public void BeChild() => (skill, thumbs) = (Skill.All[0], null);

    public Vector3 At => Spider.Transform.Position;
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Spider.StableVisualRotation);
    public bool Flies => Spider.State == BodyMovement.MovementState.Jumping;
    /// <summary>What the marker sits on.</summary>
    public string Marked => Web.WebTargetActive ? $"{Web.WebTargetObject?.Name} at {Web.WebTarget.Position:0.0}" : "nothing";
    public string Standing => string.Create(CultureInfo.InvariantCulture, $"at {At:0.0}, up {Up:0.0}, {Spider.State}, "
        + $"on {Spider.TargetTransform.Parent?.Object.Name}{(Web.WebActive ? $", thread on {Web.WebTargetObject?.Name}" : "")}, "
        + $"marker on {Marked}");

    public void Wait(float seconds = 1) => table.Step(seconds);
    public void Press(string button) => pad.Press(button);
    public void Release(string button) => pad.Release(button);
    public void Unplug() => pad.Unplug();
    public void PlugIn() => pad.PlugIn();

    /// <summary>"south", "west", "start", "dpad/up"…</summary>
    public void Tap(string button, float seconds = 0.08f)
    {
        pad.Press(button);
        Wait(seconds);
        pad.Release(button);
        Wait(0.1f);
    }

    /// <summary>Holds the sticks like this and goes on holding them.</summary>
    public void Hold(float x, float y, float lookX = 0, float lookY = 0) => pad.Stick(x, y).Look(lookX, lookY);

    /// <summary>Holds the sticks like this, then lets them go.</summary>
    public void Walk(float x, float y, float seconds, float lookX = 0, float lookY = 0)
    {
        pad.Stick(x, y).Look(lookX, lookY);
        Wait(seconds);
        pad.Stick(0, 0).Look(0, 0);
    }

    /// <summary>The last thing of that name, or with that in its path, nearest to the spider.</summary>
    public SceneObject Find(string name) => table.Find(name, At) ?? throw new ArgumentException($"Nothing here is called {name}.");

    public Vector3 Middle(string name) => Table.Middle(Find(name));

    public string Go(string name, float near = 4, float within = 90) => Go(Middle(name), near, within);

    /// <summary>On foot, over whatever there is.</summary>
    public string Go(Vector3 to, float near = 2.5f, float within = 90)
    {
        float begun = table.Now;
        for (int attempt = 0; attempt < 8 && table.Now < begun + within && Vector3.Distance(At, to) > near; attempt++)
        {
            for (float fallen = 0; Flies && fallen < 4; fallen += Tick) Wait(Tick);
            var way = attempt % 3 == 2 ? [] : new Ways(new(1u << GameLayers.Ground)).Find(At, Up, to, near);
            // Some places are on things, not on furniture.
            if (way.Count == 0 || Vector3.Distance(way[^1].At, to) > near) way = new Ways(GameLayers.Solid).Find(At, Up, to, near);
            if (way.Count == 0) break;
            if (Follow(way, begun + within)) continue;
            if (attempt % 2 == 1) Tap("south");     // whoever is stuck hops
        }
        pad.Stick(0, 0);
        Wait(0.1f);
        return $"{(Vector3.Distance(At, to) <= near + 0.5f ? "there" : "NOT there")} after {table.Now - begun:0} s, "
            + $"{Vector3.Distance(At, to):0.0} away, {Standing}";
    }

    bool Follow(List<(Vector3 At, Vector3 Up)> way, float until)
    {
        int next = 0;
        float nearest = 999, sinceNearer = 0;
        while (next < way.Count && table.Now < until)
        {
            // The furthest of the next few that is near counts as reached.
            for (int i = Math.Min(next + 3, way.Count - 1); i >= next; i--)
            {
                if (Vector3.Distance(way[i].At, At) > (i == way.Count - 1 ? 1.2f : 2.2f)) continue;
                (next, nearest, sinceNearer) = (i + 1, 999, 0);
                break;
            }
            if (next >= way.Count) break;
            float left = Vector3.Distance(way[next].At, At);
            sinceNearer = left < nearest - 0.2f ? 0 : sinceNearer + Tick;
            nearest = MathF.Min(nearest, left);
            if (sinceNearer > 1.5f) return false;
            Steer(way[next].At);
            table.Step(Tick);
        }
        return true;
    }

    /// <summary>Turns the stick until the spider goes there, as everybody does.</summary>
    public void Steer(Vector3 to) => Thumbs.CrawlTo(to);

    public string Aim(string name, float within = 4) => Aim(Middle(name), within, Find(name));

    /// <summary>Turns the view until the marker sits there.</summary>
    public string Aim(Vector3 place, float within = 4, SceneObject? thing = null)
    {
        float on = 0;
        for (float gone = 0; gone < within && on < skill.Reaction; gone += Tick)
        {
            Thumbs.AimAt(thing != null && thing.IsAlive() ? Table.Middle(thing) : place);
            table.Step(Tick);
            bool isMeant = Web.WebTargetActive
                && (thing != null ? Table.IsPartOf(Web.WebTargetObject, thing) : Vector3.Distance(Web.WebTarget.Position, place) < 3);
            on = isMeant ? on + Tick : 0;
        }
        pad.Look(0, 0);
        return $"{(on > 0 ? "aimed" : "NOT aimed")}, marker on {Marked}";
    }

    /// <summary>Aims, shoots and holds the thread.</summary>
    public string Shoot(string name) => Aim(name) + Shoot();
    public string Shoot(Vector3 place) => Aim(place) + Shoot();
    public string Shoot()
    {
        pad.Press("rightTrigger");
        Wait(0.4f);
        return $"; thread {(Web.WebActive ? $"on {Web.WebTargetObject?.Name}" : "holds nothing")}";
    }

    public void LetGo()
    {
        pad.Release("rightTrigger");
        Wait(0.1f);
    }

    /// <summary>Ties what hangs on the thread to the spider, or a thread from here to the marker.</summary>
    public void Tie()
    {
        Tap("leftShoulder", 0.12f);
        LetGo();
    }

    /// <summary>Fetches a thing on a thread and keeps it tied.</summary>
    public string Fetch(string name)
    {
        var said = Aim(name);
        if (said.StartsWith("NOT", StringComparison.Ordinal)) return said;
        said += Shoot();
        if (!Web.WebActive) { LetGo(); return said; }
        Wait(1.2f);
        Tie();
        return said + "; tied";
    }

    /// <summary>Cuts; held for long, everything near and all one hangs from.</summary>
    public void Cut(float seconds = 0.08f) => Tap("rightShoulder", seconds);

    /// <summary>Turns the view to a place without a shot.</summary>
    public void LookAt(Vector3 place, float seconds = 1)
    {
        for (float gone = 0; gone < seconds; gone += Tick)
        {
            Thumbs.AimAt(place);
            table.Step(Tick);
        }
        pad.Look(0, 0);
    }

    /// <summary>A run, a jump, and on towards a place.</summary>
    public string Leap(Vector3 to, bool glides = false)
    {
        Steer(to);
        Wait(0.25f);
        pad.Press("south");
        for (float gone = 0; gone < 6 && (gone < 0.4f || Flies); gone += Tick)
        {
            if (gone > 0.2f) pad.Release("south");
            if (glides && gone is > 0.6f and < 0.7f) pad.Press("south");
            Steer(to);
            table.Step(Tick);
        }
        pad.Release("south").Stick(0, 0);
        Wait(0.2f);
        return Standing;
    }

    /// <summary>Goes to a neighbour and listens; answers in order, the marked one where none is given.</summary>
    public string Talk(string actor, params int[] answers)
    {
        var who = Scenes.FindAll<InteractableDialogue>().Find(it => it.dialogueActor.Contains(actor, StringComparison.OrdinalIgnoreCase))
            ?? throw new ArgumentException($"No {actor} here.");
        string way = Go(who.Transform.Position, 4.5f);
        Tap("west");
        Wait(0.5f);
        return Dialogue.Now == null ? $"{way}\nno talk began" : Listen(answers);
    }

    public string Listen(params int[] answers)
    {
        var said = new StringBuilder();
        string last = "";
        for (int i = 0, answered = 0; i < 60 && Dialogue.Now is { } line; i++)
        {
            Wait(0.2f);
            Tap("south");       // the whole line
            if (Dialogue.Now is not { } now) break;
            if (now.Text != last) said.AppendLine($"  {now.Speaker.Name}: {now.Text}");
            last = now.Text;
            if (Dialogue.Choices.Count > 0)
            {
                said.AppendLine($"    answers: {string.Join(" | ", Dialogue.Choices.Select(static it => Texts.Get(it)))}");
                if (answered < answers.Length)
                {
                    // The marked one is the last or the first not yet given: up to the top, then down.
                    for (int up = 0; up < Dialogue.Choices.Count; up++) Tap("dpad/up");
                    for (int down = 0; down < answers[answered]; down++) Tap("dpad/down");
                    answered++;
                }
                Tap("south");
            }
        }
        Wait(0.5f);
        return said.ToString();
    }
}
