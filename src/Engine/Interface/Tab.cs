namespace Skeinvale.Engine;

/// <summary>A pill as wide as its word; the one whose page is open is dark.</summary>
public sealed class Tab : Selectable
{
    bool isOpen;

    public bool IsOpen
    {
        get => isOpen;
        set
        {
            isOpen = value;
            var theme = Theme.Current;
            if (Object.Get<Image>() is { } pill) pill.Box = theme.RowStyle with { Fill = value ? theme.Ink : theme.Idle };
            if (Object.GetBelow<Label>(inactive: true) is { } word) word.Color = value && !IsSelected ? theme.Light : null;
        }
    }

    internal override void Select()
    {
        base.Select();
        IsOpen = isOpen;
    }

    internal override void Deselect()
    {
        base.Deselect();
        IsOpen = isOpen;
    }
}
