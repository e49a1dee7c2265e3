namespace Skeinvale;

/// <summary>Makes a card as large as its page allows, so that nothing of it is ever cut off.</summary>
public sealed class FitsPage : Component, ILateFrame
{
    const float Margin = 20, Smallest = 0.4f;

    public float largest = 1;

    Area card = null!, page = null!;

    protected override void Created()
    {
        card = Object.Get<Area>()!;
        page = Object.Transform.Parent!.Object.Get<Area>()!;
    }

    protected override void Enabled() => LateFrame();

    public void LateFrame()
    {
        card.LayOutNow();
        var room = (page.Extent - new Vector2(2 * Margin)) / Vector2.Max(card.Extent, Vector2.One);
        var scale = new Vector3(Math.Clamp(MathF.Min(room.X, room.Y), Smallest, largest));
        if (card.Transform.LocalScale != scale) card.Transform.LocalScale = scale;
    }
}
