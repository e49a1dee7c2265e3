namespace Skeinvale;

public sealed partial class KitchenScene
{
    /// <summary>What is outside. A candle brings Halloween, bells bring Christmas, and it changes with them.</summary>
    static void HangGardens(Stage room)
    {
        var behind = new Vector3(-30, 90, Window - Gardens.Size.Z);
        SceneObject[] gardens =
        [
            room.Add(Shell.Garden(Gardens.Size), "garden", behind).Object,
            room.Add(Gardens.Night(), "night garden", behind).Object,
            room.Add(Gardens.Snow(), "snowy garden", behind).Object
        ];
        foreach (var garden in gardens[1..])
        {
            garden.IsActive = false;
            garden.Add<Seldom>();
        }
        var around = room.Root.Add("outside");
        around.Add<UniqueID>();
        around.Add<BackgroundController>(outside =>
        {
            outside.lights =
            [
                light,
                .. ((RoomLight[])[RoomMoods.HalloweenNight, RoomMoods.SnowyDusk]).Select(static mood =>
                    mood with { TowardsSun = light.TowardsSun, TowardsWindow = light.TowardsWindow })
            ];
            outside.backgrounds = gardens;
            outside.skies = [Color.White, new(0.10f, 0.09f, 0.22f), new(0.62f, 0.60f, 0.80f)];
            outside.skylight = room.Root.FindChildrenByName("sky")[0].Get<MeshRenderer>()!;
        });
    }
}
