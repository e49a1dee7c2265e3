namespace Skeinvale.Bench;

/// <summary>One pair of hands that presses whatever it likes.</summary>
sealed class Child(HeadlessGame game, int number, Random dice)
{
    static readonly (string Button, float Every, float HeldUpTo)[] habits =
    [
        ("south", 3, 0.3f), ("rightTrigger", 2.5f, 2.5f), ("leftTrigger", 9, 0.2f), ("north", 14, 0.2f), ("leftShoulder", 5, 0.2f),
        ("rightShoulder", 11, 1.6f),
    ];

    const float StuckAfter = 10;   // seconds

    readonly float[] until = new float[habits.Length];
    readonly bool[] isHeld = new bool[habits.Length];
    float untilTurn, still;
    Vector3 anchor;

    public float LongestStill { get; private set; }
    public BodyMovement Spider => PlayerManager.Instance!.GetContext(number)!.Player!;

    /// <summary>So many children sit down with a pad each.</summary>
    public static Child[] JoinAll(HeadlessGame game, int count, int seed)
    {
        for (int i = 0; i < count; i++) game.Pad(i);
        game.StepFrames();
        MultiplayerRegistry.ReassignDevices(MultiplayerRegistry.Get(0), [Devices.Gamepads[0]], Scheme.Gamepad);
        for (int i = 1; i < count; i++) MultiplayerRegistry.Join([Devices.Gamepads[i]], Scheme.Gamepad);
        game.Step(1);
        return [.. Enumerable.Range(0, count).Select(i => new Child(game, i, new Random(seed * 10 + i)))];
    }

    /// <summary>Bedtime. An unplugged pad would stop the game.</summary>
    public void LetGo()
    {
        var pad = game.Pad(number).Stick(0, 0).Look(0, 0);
        foreach (var habit in habits) pad.Release(habit.Button);
    }

    public void Play(float time)
    {
        var pad = game.Pad(number);
        if ((untilTurn -= time) <= 0)
        {
            untilTurn = 0.4f + 2 * dice.NextSingle();
            float angle = dice.NextSingle() * MathF.Tau;
            pad.Stick(MathF.Sin(angle), MathF.Cos(angle)).Look(dice.NextSingle() * 1.2f - 0.6f, dice.NextSingle() * 0.6f - 0.3f);
        }
        for (int i = 0; i < habits.Length; i++)
        {
            if ((until[i] -= time) > 0) continue;
            var (button, every, upTo) = habits[i];
            isHeld[i] = !isHeld[i];
            until[i] = (isHeld[i] ? upTo : 2 * every) * dice.NextSingle();
            if (isHeld[i]) pad.Press(button);
            else pad.Release(button);
        }
        still = Vector3.Distance(anchor, Spider.Transform.Position) > 1.5f ? 0 : still + time;
        if (still == 0) anchor = Spider.Transform.Position;
        LongestStill = MathF.Max(LongestStill, still);
        if (still <= StuckAfter) return;
        var spider = Spider;
        Console.WriteLine($"  player {number + 1} stuck at {spider.Transform.Position:0.0}, {spider.State}, "
            + $"on {spider.TargetTransform.Parent?.Object.Name}, "
            + $"tethers {WebGraphManager.Instance!.WebThreadList.Count(PlayerManager.Instance!.GetContext(number)!.Builder!.IsHangingFrom)}");
        still = 0;
    }
}
