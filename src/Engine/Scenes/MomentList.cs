namespace Skeinvale.Engine;

/// <summary>The components that want one moment, in their order. Who comes during a round joins the next one.</summary>
internal sealed class MomentList<T>(Action<T> call) where T : class
{
    readonly record struct Entry(Component Who, T Call, int Order, long Arrival, int Stamp)
    {
        public bool IsCurrent => Who.Stamp == Stamp;
    }

    readonly List<Entry> entries = [];
    readonly List<Entry> incoming = [];
    bool hasStale;

    public void Add(Component who, long arrival)
    {
        if (who is T wants) incoming.Add(new Entry(who, wants, who.RunOrder, arrival, who.Stamp));
    }

    /// <summary>Somebody left: their entries no longer match their stamp and are swept before the next round.</summary>
    public void Sweep() => hasStale = true;

    public void Run()
    {
        if (hasStale)
        {
            entries.RemoveAll(static e => !e.IsCurrent);
            incoming.RemoveAll(static e => !e.IsCurrent);
            hasStale = false;
        }
        if (incoming.Count > 0)
        {
            entries.AddRange(incoming);
            incoming.Clear();
            entries.Sort(static (a, b) => a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.Arrival.CompareTo(b.Arrival));
        }
        for (int i = 0; i < entries.Count; i++)
        {
            var entry = entries[i];
            if (!entry.IsCurrent) continue;
            try { call(entry.Call); }
            catch (Exception error) { Log.Error(error, entry.Who); }
        }
    }
}
