namespace Skeinvale;

/// <summary>The window to type in. Above its line stands what was said, and between them what could be meant.</summary>
sealed class DebugConsole : Component
{
    const int Rows = 20, Kept = 400, MostOffers = 8, MostLetters = 100;
    const float Width = 1560, RowHeight = 31, Beside = 430, Padding = 34, FieldHeight = 78;     // units of the canvas

    readonly record struct Line(string Text, string About = "", bool IsTyped = false);

    readonly List<Line> log = [], offers = [];
    readonly List<string> typedBefore = [];
    readonly (Label Text, Label About)[] rows = new (Label, Label)[Rows];
    Area card = null!;
    TextField field = null!;
    Action<string>? choose;
    string[] choices = [];
    int chosen, recalled, turnedBack;

    protected override void Created()
    {
        var theme = Theme.Current;
        card = Object.Get<Area>()!.AddCard("card", Width, 100,
            new BoxStyle(theme.Ink with { A = 0.88f }) { Radius = 30, Stitch = theme.Stitch });
        for (int i = 0; i < Rows; i++) rows[i] = (AddRow(i, Padding), AddRow(i, Padding + Beside));
        field = card.AddTextField("Console_Wish", "", Enter, MostLetters);
        field.Area.Place(Corner.Bottom, 0, 20, Width - 40, FieldHeight);
        field.OnChanged.Add(_ => Offer());

        Label AddRow(int row, float left)
        {
            var label = card.AddText("", theme.Small, FontWeight.Bold);
            label.Area.Place(Corner.BottomLeft, left, FieldHeight + 34 + row * RowHeight, Width - Padding - left, RowHeight);
            label.IsRich = false;
            return label;
        }
    }

    protected override void Enabled()
    {
        if (Devices.Keyboard is { } keyboard) Listen(keyboard.OnKey, Hear);
        Listen(PlayerActions.Shared.scrollDebug.OnPressed, wheel => TurnBack(MathF.Sign(wheel.Stick.Y) * 3));
        StopChoosing();
        field.Text = "";
        field.Begin();
        Offer();
    }

    /// <summary>Says something below all that was said before.</summary>
    /// <param name="about">Stands in a column of its own.</param>
    public void Write(string text, string about = "") => Add(new Line(text, about));

    /// <summary>Everything that was said and is still kept, as text.</summary>
    public IEnumerable<string> Log => log.Select(static line => line.About == "" ? line.Text : line.Text.PadRight(32) + line.About);

    /// <summary>What is suggested at the moment.</summary>
    public IEnumerable<string> Offers => offers.Select(static offer => offer.Text);

    /// <summary>The next thing entered is one of these.</summary>
    public void Choose(string question, string[] from, Action<string> then)
    {
        Write(question);
        (choices, choose) = (from, then);
        Offer();
    }

    void StopChoosing() => (choices, choose) = ([], null);

    void Add(Line line)
    {
        if (log.Count >= Kept) log.RemoveAt(0);
        log.Add(line);
        turnedBack = 0;
        Show();
    }

    void Enter(string text)
    {
        field.Text = "";
        if (choose is { } take)
        {
            if (offers.Count > 0)
            {
                string choice = offers[chosen].Text;
                StopChoosing();
                take(choice);
            }
        }
        else if (text.Split(' ', StringSplitOptions.RemoveEmptyEntries) is [var name, .. var values]) Do(text.Trim(), name, values);
        // It may have closed the window, or left the room.
        if (!Object.IsActiveInScene) return;
        field.Begin();
        Offer();
    }

    void Do(string text, string name, string[] values)
    {
        typedBefore.Remove(text);
        typedBefore.Add(text);
        if (typedBefore.Count > Kept) typedBefore.RemoveAt(0);
        recalled = 0;
        Add(new Line(text, IsTyped: true));
        if (ConsoleCommand.Find(name) is not { } command) Write(Texts.Get("Console_Unknown", name));
        else if (!command.Run(Object.GetAbove<DebugController>()!, values)) Write(Texts.Get("Console_Usage", command.Usage));
    }

    void Hear(string key)
    {
        switch (key)
        {
            // Behind the name stand values, which are the player's own.
            case "tab" when offers.Count > 0 && (choose != null || !field.Text.Trim().Contains(' ')): Complete(); break;
            case "upArrow" when offers.Count > 1: Move(1); break;
            case "downArrow" when offers.Count > 1: Move(-1); break;
            case "upArrow": Recall(1); break;
            case "downArrow": Recall(-1); break;
            case "escape": Object.GetAbove<DebugController>()!.CloseConsole(); break;
            case "pageUp": TurnBack(Rows / 2); break;
            case "pageDown": TurnBack(-Rows / 2); break;
        }
    }

    void Complete()
    {
        string name = offers[chosen].Text.Split(" [")[0];
        field.Text = choose == null && ConsoleCommand.Find(name) is { WantsValues: true } ? name + " " : name;
        Offer();
    }

    void Move(int by)
    {
        chosen = (chosen + by + offers.Count) % offers.Count;
        Show();
    }

    /// <summary>What was typed before, the latest first.</summary>
    void Recall(int by)
    {
        recalled = Math.Clamp(recalled + by, 0, typedBefore.Count);
        field.Text = recalled == 0 ? "" : typedBefore[^recalled];
        Offer();
    }

    void TurnBack(int lines)
    {
        turnedBack = Math.Clamp(turnedBack + lines, 0, Math.Max(0, log.Count - (Rows - offers.Count)));
        Show();
    }

    /// <summary>Finds what could be meant by what stands there so far.</summary>
    void Offer()
    {
        offers.Clear();
        chosen = 0;
        string text = field.Text.TrimStart();
        if (choose != null)
            offers.AddRange(choices.Where(choice => choice.Contains(text.Trim(), StringComparison.OrdinalIgnoreCase))
                .Select(static choice => new Line(choice)));
        else if (text != "")
        {
            string name = text.Split(' ')[0];
            bool isWhole = text.Contains(' ');
            // First what "help" tells of.
            offers.AddRange(ConsoleCommand.All.Where(CommandLevelSuggestionFilter.IsSuggestionPermitted)
                .Where(command =>
                    isWhole ? command == ConsoleCommand.Find(name) : command.Name.StartsWith(name, StringComparison.OrdinalIgnoreCase))
                .Select(static command => new Line(command.Usage, DebugController.Explain(command)))
                .OrderBy(static offer => offer.About == ""));
        }
        if (choose == null && offers.Count > MostOffers) offers.RemoveRange(MostOffers, offers.Count - MostOffers);
        Show();
    }

    /// <summary>From the line upwards: what could be meant, then what was said last.</summary>
    void Show()
    {
        var theme = Theme.Current;
        int first = Math.Max(0, chosen - Rows + 2), seen = 0;
        for (int i = first; i < offers.Count && seen < Rows - 1; i++) Set(offers[i], i == chosen ? theme.Selected : theme.Track);
        float strength = offers.Count > 0 ? 0.5f : 1;
        for (int i = log.Count - 1 - turnedBack; i >= 0 && seen < Rows; i--)
            Set(log[i], (log[i].IsTyped ? theme.Stitch : theme.Light) with { A = strength });
        for (int i = seen; i < Rows; i++) rows[i].Text.Object.IsActive = rows[i].About.Object.IsActive = false;
        float height = FieldHeight + 40 + (seen == 0 ? 0 : seen * RowHeight + 24);
        card.Place(Corner.Bottom, 0, 30, Width, height);

        void Set(Line line, Color color)
        {
            var (text, about) = rows[seen++];
            (text.Text, about.Text, text.Color, about.Color) = (line.Text, line.About, color, color);
            (text.Object.IsActive, about.Object.IsActive) = (true, line.About != "");
        }
    }
}
