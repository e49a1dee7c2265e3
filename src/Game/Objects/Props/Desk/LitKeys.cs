namespace Skeinvale;

/// <summary>A keyboard's keys light up under whoever walks over them, and where a thread hits.</summary>
public sealed class LitKeys : Component, IFrame
{
    const float Afterglow = 0.6f;       // seconds
    const float Wide = 1.5f, Space = 8.2f;
    const int Columns = 13, Rows = 4;

    RigidBody board = null!;
    Transform glow = null!;             // over the key that was pressed last
    float left;

    public static Vector3 PlaceOf(int column, int row) => new(column * 1.7f - 10.2f, 1.1f, row * 1.78f - 2.75f);

    public static void Add(SceneObject keyboard)
    {
        var glow = keyboard.Add("lit key").Look("lit key", static kit =>
            new Mesh().Add(kit.Box(Wide + 0.2f, 0.9f, 1.75f, 0.3f).Glow(Palette.Marigold, 1.5f)));
        glow.IsActive = false;
        keyboard.Add<LitKeys>(it => it.glow = glow.Transform);
    }

    protected override void Created() => board = Object.Get<RigidBody>()!;

    protected override void FirstFrame()
    {
        if (WebGraphManager.Instance is { } webs)
            Listen(webs.OnShot, tool => { if (tool.WebTargetObject == Object) Press(tool.WebTarget.Position); });
    }

    public void Frame()
    {
        foreach (var player in Pilot.All)
            if (player.Player.OrNull() is { State: BodyMovement.MovementState.Walking } spider && spider.TargetRigidbody == board)
                Press(spider.TargetTransform.Position);
        glow.Object.IsActive = (left -= Time.Delta) > 0;
    }

    void Press(Vector3 place)
    {
        var (at, first) = (Transform.ToLocal(place), PlaceOf(0, 0));
        var step = PlaceOf(1, 1) - first;
        int column = Math.Clamp((int)MathF.Round((at.X - first.X) / step.X), 0, Columns - 1),
            row = Math.Clamp((int)MathF.Round((at.Z - first.Z) / step.Z), 0, Rows - 1);
        bool isSpace = row == Rows - 1 && column is > 3 and < 9;
        glow.LocalPosition = PlaceOf(isSpace ? Columns / 2 : column, row);
        glow.LocalScale = new(isSpace ? Space / Wide : 1, 1, 1);
        left = Afterglow;
    }
}
