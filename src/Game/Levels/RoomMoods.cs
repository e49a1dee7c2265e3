namespace Skeinvale;

/// <summary>The hour and weather of every room. Linear colours; nothing else sets a room's tone as much.</summary>
public static class RoomMoods
{
    /// <summary>A dusty dawn; the main menu shares it.</summary>
    public static readonly RoomLight Attic = new(
        new(3.30f, 2.55f, 1.70f), new(0.36f, 0.33f, 0.44f), new(0.36f, 0.26f, 0.26f), new(0.62f, 0.46f, 0.40f), new(0.75f, 0.50f, 0.42f), 0.003f, new(0.16f, 0.50f, -0.85f));
    public static readonly RoomLight Hub = new(
        new(3.20f, 2.80f, 2.10f), new(0.62f, 0.62f, 0.62f), new(0.56f, 0.47f, 0.40f), new(0.80f, 0.78f, 0.72f), new(0.96f, 0.88f, 0.74f), 0.0012f, new(-0.29f, 0.65f, -0.70f));
    public static readonly RoomLight Kitchen = new(
        new(3.90f, 3.25f, 2.20f), new(0.54f, 0.56f, 0.58f), new(0.50f, 0.41f, 0.35f), new(0.85f, 0.85f, 0.80f), new(0.90f, 0.78f, 0.62f), 0.0014f, new(0.58f, 0.72f, -0.38f));
    public static readonly RoomLight Office = new(
        new(5.20f, 4.20f, 3.00f), new(0.30f, 0.31f, 0.48f), new(0.30f, 0.22f, 0.26f), new(0.36f, 0.36f, 0.60f), new(0.35f, 0.30f, 0.48f), 0.002f, new(0.47f, 0.79f, -0.40f));
    public static readonly RoomLight KidsRoom = new(
        new(1.75f, 1.50f, 1.15f), new(0.40f, 0.42f, 0.47f), new(0.34f, 0.30f, 0.29f), new(0.42f, 0.42f, 0.42f), new(0.92f, 0.82f, 0.74f), 0.002f, new(0.49f, 0.67f, 0.55f));
    public static readonly RoomLight LivingRoom = new(
        new(4.60f, 3.45f, 2.10f), new(0.58f, 0.56f, 0.58f), new(0.60f, 0.44f, 0.34f), new(0.85f, 0.78f, 0.66f), new(0.98f, 0.80f, 0.58f), 0.0011f, new(-0.35f, 0.54f, -0.76f));
    public static readonly RoomLight HobbyRoom = new(
        new(0.95f, 1.05f, 1.20f), new(0.38f, 0.42f, 0.50f), new(0.40f, 0.33f, 0.30f), new(0.55f, 0.64f, 0.76f), new(0.56f, 0.62f, 0.70f), 0.0014f, new(-0.30f, 0.60f, -0.75f));
}
