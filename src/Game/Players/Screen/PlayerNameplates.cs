using System.Globalization;

namespace Skeinvale;

/// <summary>
/// Shows one player where the friends are: a plate over each, or an arrow at the edge of the view. A press shows and hides them.
/// </summary>
public sealed class PlayerNameplates : Component, ICamerasPlaced
{
    public float edgePadding = 62;          // units of the canvas from the view's edges
    public float worldHeightOffset = 1.9f;  // units above a spider's middle

    readonly (PlayerNameplateMarker OnScreen, PlayerNameplateMarker OffScreen)?[] markers =
        new (PlayerNameplateMarker, PlayerNameplateMarker)?[MultiplayerRegistry.MaxPlayers];
    PlayerContext? owner;
    Canvas canvas = null!;
    bool visible;

    protected override void FirstFrame()
    {
        canvas = Object.Get<Canvas>()!;
        owner = PlayerManager.OwnerContextOrNull(this);
        // Alone it takes pictures.
        if (owner?.Actions is { } actions)
            Listen(actions.toggleNameplates.OnPressed, _ => visible ^= PlayerManager.Instance is { LocalPlayerCount: > 1 });
    }

    public void CamerasPlaced()
    {
        bool isShown = visible && owner is not { IsInMenu: true } && GameController.CurrentState != GameController.GameState.Paused
            && PlayerManager.Instance is { LocalPlayerCount: > 1 };
        for (int id = 0; id < markers.Length; id++)
        {
            var friend = isShown && id != owner?.PlayerId ? PlayerManager.Instance!.GetContextByPlayerId(id) : null;
            if (friend?.Player.OrNull() is { } spider && owner?.CameraRig.OrNull()?.MainCamera is { } camera) Show(id, spider, camera);
            else if (markers[id] is { } unused) unused.OnScreen.Object.IsActive = unused.OffScreen.Object.IsActive = false;
        }
    }

    void Show(int id, BodyMovement spider, Camera camera)
    {
        var (plate, arrow) = markers[id] ??= (Create(id, isArrow: false), Create(id, isArrow: true));
        var size = canvas.Area.Extent;
        var half = Vector2.Max(size / 2 - new Vector2(edgePadding), size / 10);
        var seen = camera.ToViewport(spider.WebAnchorPoint.Position + Vector3.UnitY * worldHeightOffset);
        bool isBehind = seen.Z < 0;
        var place = size * (new Vector2(seen.X, seen.Y) - new Vector2(0.5f));
        bool isInView = !isBehind && MathF.Abs(place.X) <= half.X && MathF.Abs(place.Y) <= half.Y;
        (plate.Object.IsActive, arrow.Object.IsActive) = (isInView, !isInView);
        var marker = isInView ? plate : arrow;
        marker.SetColor(spider.spiderCustomization.Look.bodyColor);
        if (isInView)
        {
            marker.Area.Position = place;
            return;
        }
        var way = place.LengthSquared() <= 0.0001f ? Vector2.UnitY : Vector2.Normalize(place);
        marker.Area.Position = way * MathF.Min(half.X / MathF.Max(MathF.Abs(way.X), 0.0001f),
            half.Y / MathF.Max(MathF.Abs(way.Y), 0.0001f));
        marker.PointAt(float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)) - 90);
    }

    PlayerNameplateMarker Create(int id, bool isArrow)
    {
        var area = canvas.Area.AddArea($"{(isArrow ? "NameplateArrow" : "Nameplate")}_P{id + 1}")
            .Place(Corner.Middle, 0, 0, 84, isArrow ? 84 : 52);
        var marker = area.Object.Add<PlayerNameplateMarker>(it => it.isArrow = isArrow);
        marker.SetLabel(string.Create(CultureInfo.InvariantCulture, $"P{id + 1}"));
        return marker;
    }
}

/// <summary>One such plate or arrow, in its player's colour.</summary>
public sealed class PlayerNameplateMarker : Component
{
    public bool isArrow;

    Area rotatingGraphic = null!;
    Image tintTarget = null!;
    Label label = null!;
    Color color;

    public Area Area { get; private set; } = null!;

    protected override void Created()
    {
        Area = Object.Get<Area>()!;
        rotatingGraphic = Area.AddArea("shape");
        if (isArrow)
        {
            rotatingGraphic.AddIcon("pointer", 92, Theme.Current.Light);
            tintTarget = rotatingGraphic.AddIcon("pointer", 76);
        }
        else
        {
            rotatingGraphic.Object.Add<Image>(static rim => (rim.Radius, rim.Tint) = (26, Theme.Current.Light));
            tintTarget = rotatingGraphic.AddArea("colour").Stretch(5, 5, 5, 5).Object.Add<Image>(static image => image.Radius = 21);
        }
        label = Area.AddText("label", 30, FontWeight.Heavy);
        label.Across = Align.Middle;
    }

    public void SetLabel(string text) => label.Text = text;

    /// <summary>Letters are dark on a light colour and light on a dark one.</summary>
    public void SetColor(Color now)
    {
        if (now == color) return;
        color = now;
        tintTarget.Tint = now with { A = 1 };
        label.Color = 0.299f * now.R + 0.587f * now.G + 0.114f * now.B > 0.55f ? new Color(0, 0, 0) : Color.White;
    }

    /// <summary>0 is up; against the clock.</summary>
    public void PointAt(float degrees) => rotatingGraphic.Transform.LocalRotation = Turn.About(Vector3.UnitZ, degrees);
}
