namespace Skeinvale;

/// <summary>Shows something else for as long as this element of a menu is selected and seen.</summary>
public sealed class SelectDeselectHandler : Component
{
    public readonly Signal onSelect = new(), onDeselect = new();

    bool isSelected;

    protected override void Created()
    {
        var element = Object.Get<Selectable>()!;
        element.OnSelected.Add(() => Change(true));
        element.OnDeselected.Add(() => Change(false));
    }

    /// <summary>A menu that closes deselects nothing.</summary>
    protected override void Disabled() => Change(false);

    void Change(bool isNow)
    {
        if (isSelected == isNow) return;
        isSelected = isNow;
        (isNow ? onSelect : onDeselect).Raise();
    }
}
