namespace Skeinvale;

/// <summary>Gives something another name. A keyboard writes it; for whoever holds a gamepad there are letters to pick.</summary>
public sealed class NamePage : Component, IFrame
{
    const float MostWidth = 980, Aside = 40, Padding = 36, Gap = 8, KeyHeight = 62, Rounding = 20;
    const float RepeatAfter = 0.4f, RepeatEvery = 0.09f;    // real seconds in which "erase" is held

    /// <summary>Does it, and leaves the page. False: it cannot be called that.</summary>
    public Func<string, bool> rename = static _ => false;

    readonly List<(Selectable Key, Label Face, char Letter)> letters = [];
    readonly List<Selectable> hands = [];
    PlayerActions actions = null!;
    Area card = null!, grid = null!, handRow = null!;
    Label oldName = null!, nextLetters = null!, back = null!;
    Selectable raise = null!, nextPage = null!;
    TextField paper = null!;
    SceneObject[] withLetters = [], withKeyboard = [];
    string[] pages = [];
    string now = "";
    int page;
    float untilErase;
    bool isRaised, wantsField;

    /// <summary>There are letters to pick.</summary>
    public bool HasLetters { get; private set; }

    protected override void Created()
    {
        actions = MenuEventSystems.ActionsFor(this);
        card = Object.Get<Area>()!.AddCard("card", MostWidth, 100);
        card.Object.Add<Layout>(static layout =>
            (layout.FitsContent, layout.Gap, layout.Padding) = (true, 12, new Vector4(Padding, Padding, Padding, 24)));
        card.Object.Add<FitsPage>(static it => it.largest = 1.25f);     // in a small view every letter counts
        oldName = card.AddText("", 42, FontWeight.Heavy);
        (oldName.Across, oldName.IsRich) = (Align.Middle, false);
        paper = card.AddTextField("Menu_New Name", "", _ => Confirm());
        paper.EntersWhenLeft = false;
        paper.OnTyped.Add(() => { if (HasLetters) MenuEventSystems.Select(hands[^1]); });     // "enter" then takes the name

        grid = card.AddArea("letters");
        grid.Object.Add<Layout>(static layout =>
            (layout.Kind, layout.Columns, layout.Gap, layout.FitsContent) = (Flow.Grid, Letters.PerRow, Gap, true));
        handRow = card.AddArea("hands");
        handRow.Size = new Vector2(0, KeyHeight);
        handRow.Object.Add<Layout>(static layout => (layout.Kind, layout.Gap) = (Flow.Row, Gap));
        raise = AddHand("<icon=raise> <style=UI/shiftLetters>", 2, () => Raise(!isRaised));
        nextPage = AddHand("abc", 2, () => TurnPage(1));
        nextLetters = nextPage.Object.GetBelow<Label>()!;
        AddHand("<icon=space>", 2, () => Write(' '));
        AddHand("<icon=erase> <style=UI/eraseLetter>", 2, Erase);
        AddHand("<icon=check> <style=UI/closeInput>", 3, Confirm);
        back = card.AddText("", 27, FontWeight.Bold);
        back.Across = Align.Middle;
        withLetters = [grid.Object, handRow.Object, back.Object];
        withKeyboard =
        [
            card.AddButton("Menu_Rename", "check", Confirm).Object,
            card.AddButton("Menu_Keep Name", "heart", () => Object.GetAbove<PanelManager>()!.GoBack()).Object
        ];
        SelectionManager.Of(Object).alwaysSelectOnEnable = true;
        if (Object.GetAbove<CanvasScaleController>() is { } canvas) Listen(canvas.OnViewChanged, _ => Arrange());
    }

    /// <param name="called">As players read it.</param>
    public void Open(string called)
    {
        now = called;
        Object.GetAbove<PanelManager>()!.OpenPanel(Object);
    }

    protected override void Enabled()
    {
        (oldName.Text, paper.Text, page) = (now, "", 0);
        HasLetters = MenuEventSystems.SchemeFor(this) == Scheme.Gamepad;
        Arrange();
        Listen(Glyphs.OnChanged, TakeUpPad);
    }

    /// <summary>Whoever puts the keyboard aside goes on with letters.</summary>
    void TakeUpPad()
    {
        if (HasLetters || MenuEventSystems.SchemeFor(this) != Scheme.Gamepad) return;
        HasLetters = true;
        Arrange();
        MenuEventSystems.Select(letters[0].Key);
        Object.GetAbove<MenuInput>()!.SpendPresses();
    }

    void Arrange()
    {
        float width = MathF.Min(MostWidth, Object.GetAbove<Canvas>()!.Reference.X - Aside);
        card.Size = card.Size with { X = width };
        grid.Object.Get<Layout>()!.Cell = new Vector2((width - 2 * Padding - (Letters.PerRow - 1) * Gap) / Letters.PerRow, KeyHeight);
        foreach (var part in withLetters) part.IsActive = HasLetters;
        foreach (var part in withKeyboard) part.IsActive = !HasLetters;
        back.Text = $"<style=UI/cancel> {Texts.Get("Menu_Keep Name")}";
        paper.StaysOpen = HasLetters;
        paper.IsAside = HasLetters;
        wantsField = !HasLetters;
        pages = Letters.For(Texts.Language);
        ShowPage();
        SelectionManager.Of(Object).initialSelection = HasLetters ? letters[0].Key : paper;
    }

    public void Frame()
    {
        if (!HasLetters)
        {
            // One comes here to write.
            if (!wantsField || MenuEventSystems.For(this)?.Selected == null) return;
            wantsField = false;
            MenuEventSystems.Select(paper);
            paper.Begin();
            return;
        }
        if (actions.shiftLetters.WasPressed) Raise(!isRaised);
        int turn = (actions.tabRight.WasPressed ? 1 : 0) - (actions.tabLeft.WasPressed ? 1 : 0);
        if (turn != 0) TurnPage(turn);
        EraseWhileHeld();
        if (!actions.closeInput.WasPressed) return;
        Confirm();
        Object.GetAbove<MenuInput>()!.SpendPresses();   // the same button ends a break
    }

    void EraseWhileHeld()
    {
        if (actions.eraseLetter.WasPressed) untilErase = 0;
        else if (!actions.eraseLetter.IsHeld) return;
        else if ((untilErase -= Time.RealDelta) > 0) return;
        untilErase = actions.eraseLetter.WasPressed ? RepeatAfter : RepeatEvery;
        Erase();
    }

    void Confirm()
    {
        if (Object.GetAbove<PanelManager>()?.PeekStack() != Object || rename(paper.Text)) return;
        paper.Refuse();
        if (paper.IsSelected) paper.Begin();    // for another try
    }

    void Press(char letter)
    {
        if (!Letters.IsMark(pages[page], letter)) Write(letter);
        else if (paper.Text != "" && Letters.Change(paper.Text[^1], letter) is { } changed)
        {
            paper.Erase();
            paper.Write(changed.ToString());
        }
        else paper.Refuse();
    }

    void Write(char letter)
    {
        if (paper.Write((isRaised ? Letters.Raise(letter, Texts.Language) : letter).ToString())) Settle();
        else paper.Refuse();
    }

    void Erase()
    {
        paper.Erase();
        Settle();
    }

    /// <summary>A capital stands alone, as at the beginning; katakana go on.</summary>
    void Settle()
    {
        if (Letters.HasCapitals(pages[page])) Raise(paper.Text == "");
    }

    void Raise(bool isOn)
    {
        isRaised = isOn;
        foreach (var (_, face, letter) in letters)
            face.Text = Letters.IsMark(pages[page], letter)
                ? Letters.Explain(letter)
                : (isOn ? Letters.Raise(letter, Texts.Language) : letter).ToString();
    }

    void TurnPage(int by)
    {
        if (pages.Length < 2) return;
        int selected = letters.FindIndex(static letter => letter.Key.IsSelected);
        page = (page + by + pages.Length) % pages.Length;
        ShowPage();
        if (selected >= 0) MenuEventSystems.Select(letters[selected % letters.Count].Key);
    }

    void ShowPage()
    {
        foreach (var (key, _, _) in letters) key.Object.Destroy();
        letters.Clear();
        foreach (char letter in pages[page])
        {
            var (key, face) = AddKey(grid, $"letter {letter}", () => Press(letter));
            letters.Add((key, face, letter));
        }
        nextPage.Object.IsActive = pages.Length > 1;
        raise.Object.IsActive = Letters.Raise(pages[page][0], Texts.Language) != pages[page][0];
        nextLetters.Text = pages[(page + 1) % pages.Length][..3];
        Raise(paper.Text == "" && Letters.HasCapitals(pages[page]));
        Link();
    }

    /// <summary>Every way leads round: from the first letter to the last, and from the lowest row to the highest.</summary>
    void Link()
    {
        const int row = Letters.PerRow;
        for (int i = 0; i < letters.Count; i++)
        {
            int first = i - i % row;
            (letters[i].Key.Left, letters[i].Key.Right) = (
                letters[first + (i - first + row - 1) % row].Key,
                letters[first + (i - first + 1) % row].Key);
        }
        var reached = hands.FindAll(static hand => hand.Object.IsActive);
        for (int i = 0; i < reached.Count; i++)
        {
            (reached[i].Left, reached[i].Right) = (reached[(i + reached.Count - 1) % reached.Count], reached[(i + 1) % reached.Count]);
            reached[i].Below = letters[(2 * i + 1) * row / (2 * reached.Count)].Key;
        }
        for (int i = 0; i < row; i++) letters[i].Key.Above = reached[i * reached.Count / row];
    }

    Selectable AddHand(string face, float share, Action pressed)
    {
        var (hand, label) = AddKey(handRow, "hand", pressed);
        (label.Text, hand.Area.Size, hand.Area.Grows) = (face, Vector2.Zero, share);
        hands.Add(hand);
        return hand;
    }

    static (Selectable, Label) AddKey(Area on, string name, Action pressed)
    {
        var cloth = on.AddArea(name);
        cloth.Object.Add<Image>(static image => image.Box = Theme.Current.RowStyle with { Radius = Rounding });
        var key = cloth.Object.Add<Selectable>();
        key.OnSubmitted.Add(pressed);
        var face = cloth.AddText("", 34, FontWeight.Bold);
        face.Across = Align.Middle;
        return (key, face);
    }
}
