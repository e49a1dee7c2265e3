namespace Skeinvale;

public sealed partial class KitchenScene
{
    /// <summary>Beside the steps to the baking corner: what lights the room, and what stirs its air.</summary>
    static void WireLights(Stage stage, EnvironmentMaterial[] lamps)
    {
        const float high = 56;
        var light = stage.Add(SwitchLever.OnWall(stick: Palette.Coral), "lamp switch", new(Left, high, 1), RoomShell.OnLeftWall);
        foreach (var lamp in lamps)
        {
            var shade = lamp.Object.GetAllBelow<Light>()[0].Object.Transform.Parent!.Object;
            var ray = LightRay.Add(shade, new(0, -11, 0), radius: 10.5f, length: 46);
            var one = lamp.Object.Add<HangingLamp>(it =>
                (it.lamps, it.lightRay) = ([shade.GetBelow<Light>()!.Object.Get<MeshRenderer>()!], ray));
            light.OnActivate.Add(one.SwitchOn);
            light.OnDeactivate.Add(one.SwitchOff);
        }

        var dome = stage.Add(KitchenLight.Dome(), "ceiling light", new(38, Size.Y, -84));
        for (int i = 0; i < 2; i++)
        {
            var half = stage.Add(SwitchLever.OnWall(isOn: false), $"ceiling light switch {i + 1}", new(Left, high, 8.4f + i * 7.4f),
                RoomShell.OnLeftWall);
            half.OnActivate.Add(dome.SwitchOnHalf);
            half.OnDeactivate.Add(dome.SwitchOffHalf);
        }

        var fan = stage.Add(CeilingFans.Hanging(), "ceiling fan", new(76, Size.Y, -16));
        // A board of its own: buttons want to be stepped on.
        var board = stage.Add(Shelves.Board(19, 9), "fan board", new(Left, high - 4, 30), RoomShell.OnLeftWall);
        fan.Obeys(stage.AddOn(board, CeilingFans.Buttons(), "fan buttons", z: 4.6f));
    }
}
