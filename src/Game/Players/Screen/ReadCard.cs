namespace Skeinvale;

/// <summary>On a card that is read while one plays on: signs in the room hang beside it.</summary>
public sealed class ReadCard : Component
{
    const float Gap = 8;        // units of the screen

    static readonly PerRun<List<ReadCard>> all = new(static () => []);

    Area area = null!;
    Group? group;

    protected override void Created() => (area, group) = (Object.Get<Area>()!, Object.Get<Group>());
    protected override void Enabled() => all.Value.Add(this);
    protected override void Disabled() => all.Value.Remove(this);

    /// <summary>The shortest way out from under all such cards, towards the middle of the view.</summary>
    /// <param name="foot">The middle of a sign's lower edge, in units from the view's lower left.</param>
    public static Vector2 WayOut(Area view, Vector2 foot, Vector2 size)
    {
        var way = Vector2.Zero;
        foreach (var card in all.Value)
        {
            if (card.group is { Alpha: <= 0 }) continue;
            var (pivot, whole) = (card.area.Pivot, card.area.Extent);
            Vector2 low = InView(-pivot * whole), high = InView((Vector2.One - pivot) * whole);
            var (middle, room) = ((low + high) / 2, (high - low + size) / 2 + new Vector2(Gap));
            var off = foot + way + new Vector2(0, size.Y / 2) - middle;
            if (MathF.Abs(off.X) >= room.X || MathF.Abs(off.Y) >= room.Y) continue;
            var inward = view.Extent / 2 - middle;
            float aside = MathF.CopySign(room.X, MathF.Abs(inward.X) > 1 ? inward.X : off.X) - off.X,
                up = MathF.CopySign(room.Y, inward.Y) - off.Y;
            way += MathF.Abs(aside) < MathF.Abs(up) ? new(aside, 0) : new Vector2(0, up);

            Vector2 InView(Vector2 corner) => view.ToLocal(card.area.ToScreen(corner)) + view.Pivot * view.Extent;
        }
        return way;
    }
}
