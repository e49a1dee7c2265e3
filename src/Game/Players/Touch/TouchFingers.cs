namespace Skeinvale;

/// <summary>Leads every finger to what it came down on, and keeps it there until it is lifted.</summary>
sealed class TouchFingers(Canvas canvas, DragArea everywhere, List<TouchWidget> widgets)
{
    const float Reach = 1.15f;      // a thumb that lands just beside a button means it

    /// <summary>Without a widget it came down on something else, as a menu, and means nothing here.</summary>
    readonly List<(long Id, TouchWidget? On)> down = [];

    /// <param name="areHeard">Off: whoever comes down now stays unheard, also when the controls come back under them.</param>
    public void Follow(bool areHeard)
    {
        var fingers = Devices.Touch?.Fingers ?? [];
        // Nobody tells of fingers that are lifted while another window is open.
        for (int i = down.Count - 1; i >= 0; i--)
            if (!IsAmong(fingers, down[i].Id)) Lift(i);
        for (int i = 0; i < fingers.Count; i++)
        {
            var finger = fingers[i];
            int at = Find(finger.Id);
            if (at < 0)
            {
                at = down.Count;
                var on = areHeard ? Under(finger.Position) : null;
                down.Add((finger.Id, on));
                on?.Press(finger);
            }
            else down[at].On?.Drag(finger);
            if (!finger.IsDown) Lift(at);
        }
    }

    int Find(long id)
    {
        for (int i = 0; i < down.Count; i++)
            if (down[i].Id == id) return i;
        return -1;
    }

    void Lift(int at)
    {
        var (id, on) = down[at];
        down.RemoveAt(at);
        on?.Release(id);
    }

    TouchWidget? Under(Vector2 screen)
    {
        if (canvas.IsCoveredAt(screen)) return null;
        TouchWidget? found = null;
        float nearest = Reach;
        foreach (var it in widgets)
            if (it.Object.IsActiveInScene && it.DistanceTo(screen) is var distance && distance < nearest) (found, nearest) = (it, distance);
        return found ?? (everywhere.Object.IsActiveInScene && everywhere.Area.Contains(screen) ? everywhere : null);
    }

    static bool IsAmong(IReadOnlyList<Finger> fingers, long id)
    {
        for (int i = 0; i < fingers.Count; i++)
            if (fingers[i].Id == id) return true;
        return false;
    }
}
