namespace Skeinvale.Engine;

/// <summary>One of several named values, changed with left and right.</summary>
public sealed class Choice : Selectable
{
    IReadOnlyList<string> options = [];
    int index, taken;

    /// <summary>Keys of the texts to choose from.</summary>
    public IReadOnlyList<string> Options
    {
        get => options;
        set
        {
            options = value;
            SetQuietly(index);
        }
    }

    public int Index
    {
        get => index;
        set
        {
            int before = taken;
            index = options.Count == 0 ? 0 : Math.Clamp(value, 0, options.Count - 1);
            if (WhyNot?.Invoke(index) == null) taken = index;
            Show();
            if (taken != before) OnChanged.Raise(taken);
        }
    }

    /// <summary>Tells the text that stands, pale, in place of a value that can't be taken: passing it changes nothing. Null: it can.</summary>
    public Func<int, string?>? WhyNot { get; set; }

    /// <summary>After the last comes the first.</summary>
    public bool Wraps { get; set; }
    public Signal<int> OnChanged { get; } = new();

    /// <summary>Shows a value without telling anybody.</summary>
    public void SetQuietly(int to)
    {
        taken = index = options.Count == 0 ? 0 : Math.Clamp(to, 0, options.Count - 1);
        Show();
    }

    internal Label? Face { get; set; }
    internal Label? Less { get; set; }
    internal Label? More { get; set; }

    internal override bool Step(Vector2 direction)
    {
        if (direction.X == 0) return false;
        int next = index + MathF.Sign(direction.X);
        Index = Wraps && options.Count > 0 ? (next + options.Count) % options.Count : next;
        return true;
    }

    internal override void Deselect()
    {
        if (index != taken) SetQuietly(taken);
        base.Deselect();
    }

    /// <summary>A click goes one further; on the left arrow, one back.</summary>
    internal override void PointerUp(in Finger finger)
    {
        if (Area.Contains(finger.Position) && Less != null && More != null)
        {
            if (Less.Area.Contains(finger.Position)) Step(new Vector2(-1, 0));
            else if (More.Area.Contains(finger.Position)) Step(new Vector2(1, 0));
        }
        base.PointerUp(finger);
    }

    void Show()
    {
        var ink = Theme.Current.Ink;
        string value = index < options.Count ? options[index] : "";
        if (Face != null) (Face.Key, Face.Color) = index == taken ? (value, ink) : (WhyNot?.Invoke(index) ?? value, ink with { A = 0.55f });
        if (Less != null) Less.Color = ink with { A = Wraps || index > 0 ? 1 : 0.25f };
        if (More != null) More.Color = ink with { A = Wraps || index < options.Count - 1 ? 1 : 0.25f };
    }
}
