namespace Skeinvale;

/// <summary>Remembers what was selected on its panel, so that who comes back goes on from there.</summary>
public sealed class SelectionManager : Component
{
    /// <summary>What is selected the first time; without it, the uppermost.</summary>
    public Selectable? initialSelection;
    /// <summary>Begins there every time.</summary>
    public bool alwaysSelectOnEnable;

    Selectable? lastSelection;
    bool firstLoad = true;

    Navigator? Navigator => MenuEventSystems.For(this);

    /// <summary>Every panel has one.</summary>
    public static SelectionManager Of(SceneObject panel) => panel.Get<SelectionManager>() ?? panel.Add<SelectionManager>();

    public void Select()
    {
        if (Navigator is not { } navigator) return;
        var target = firstLoad || alwaysSelectOnEnable || !lastSelection.IsAlive() ? initialSelection : lastSelection;
        if (target is { CanBeUsed: true }) navigator.Selected = target;
        else navigator.SelectFirst();
        firstLoad = false;
    }

    public void Deselect()
    {
        if (Navigator is not { Selected: { } selected } navigator) return;
        lastSelection = selected;
        navigator.Selected = null;
    }

    /// <summary>When the panel has come: the mouse may already lie on something else.</summary>
    public void UpdateSelection()
    {
        if (Navigator is { Pointed: { CanBeUsed: true } pointed } navigator) navigator.Selected = lastSelection = pointed;
        else Select();
    }

    /// <summary>The next time it begins anew.</summary>
    public void Reset() => firstLoad = true;

    public void UpdateLastSelection(Selectable selection) => (lastSelection, firstLoad) = (selection, false);
}
