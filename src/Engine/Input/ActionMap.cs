namespace Skeinvale.Engine;

/// <summary>Actions that belong together and are switched on and off as one, as those of a menu.</summary>
public sealed class ActionMap
{
    readonly List<InputAction> actions = [];
    bool isOn;

    internal ActionMap(ActionSet set, string name)
    {
        Set = set;
        Name = name;
    }

    public string Name { get; }
    public ActionSet Set { get; }
    public IReadOnlyList<InputAction> Actions => actions;

    /// <summary>A control held while the map goes on must be let go first.</summary>
    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value) return;
            isOn = value;
            if (value) Silence();
            else
                foreach (var action in actions) action.Rest();
            Set.Follow();
        }
    }

    /// <summary>Null when it has none of this name.</summary>
    public InputAction? Find(string name) => actions.Find(action => action.Name == name);

    internal void Add(InputAction action) => actions.Add(action);

    internal void Silence()
    {
        foreach (var action in actions) action.Silence();
    }

    internal void Update(IReadOnlyList<Device> devices, bool isWholeFrame)
    {
        // A listener may switch this map off on the way.
        for (int i = 0; i < actions.Count && isOn; i++)
        {
            if (actions[i].IsOn) actions[i].Update(devices, isWholeFrame);
        }
    }
}
