namespace Skeinvale;

/// <summary>Keeps shmoops together, on their meadow, and at their hay. Those below its object belong to it.</summary>
public sealed class Flock : Component
{
    public Box meadow;                      // in the world; who was carried off comes home
    public Vector3 hay;

    const float Company = 30, Elbows = 4.5f;        // units: who counts as company, and who is too near
    const float Together = 3;               // how much company draws; with less they scatter, and nobody can drive them
    const float Alarm = 12;                 // units within which fear is catching
    const float Smell = 17;                 // units to the hay
    const float Fence = 10;                 // units from the meadow's edge where it begins to turn them back

    readonly List<Shmoop> members = [];

    public void Join(Shmoop one) => members.Add(one);
    public void Leave(Shmoop one) => members.Remove(one);

    /// <summary>Where one of them is drawn by the others, the hay and the meadow. A spider's fright counts 2.</summary>
    /// <param name="isAlarmed">Somebody beside it has seen a spider.</param>
    public Vector3 Draw(Shmoop one, Vector3 place, out bool isAlarmed)
    {
        var (sum, count, room) = (Vector3.Zero, 0, Vector3.Zero);
        isAlarmed = false;
        foreach (var other in members)
        {
            if (other == one) continue;
            var to = other.Place - place;
            float far = to.Length();
            if (far > Company) continue;
            sum += to;
            count++;
            isAlarmed |= far < Alarm && other.IsAfraid;
            if (far < Elbows) room -= Turn.Unit(to) * (1 - far / Elbows);
        }
        var wish = count > 0 ? sum / count / Company * Together : default;
        var food = hay - place;
        if (food.Length() < Smell) wish = Turn.Unit(food) * 1.5f;
        var back = (Vector3.Clamp(place, meadow.Min + new Vector3(Fence), meadow.Max - new Vector3(Fence)) - place) with { Y = 0 };
        return (wish + room) with { Y = 0 } + Turn.Unit(back) * MathF.Min(2, back.Length() / Fence * 2);
    }
}
