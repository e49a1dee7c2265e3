namespace Skeinvale;

public sealed partial class HobbyRoomScene
{
    static readonly uint[] glass =
    [
        Palette.Tomato, Palette.Coral, Palette.Marigold, Palette.Mustard, Palette.Leaf, Palette.Sage, Palette.Lagoon, Palette.Denim,
        Palette.Iris, Palette.Raspberry
    ];

    /// <summary>Along the front, round two corners, back through nine glasses, and round one more to the tenth.</summary>
    static void LayLight(Stage stage, EnvironmentMaterial shelf)
    {
        const float front = 12.2f, back = 4, end = 31;
        var choir = new HummingGlass[glass.Length];
        for (int i = 0; i < choir.Length; i++)
        {
            bool isLast = i == choir.Length - 1;
            choir[i] = stage.AddOn(shelf,
                LightTemplates.Cylinder(glass[i], 6 + i * 0.6f, i),
                $"light cylinder {i + 1}", x: isLast ? -end : 24.6f - i * 5.5f, z: isLast ? front : back);
        }
        shelf.Object.Add<GlassChoir>(it => it.glasses = choir);
        (float X, float Z, float Turn)[] mirrors = [(end, front, 0), (end, back, 90), (-end, back, 0)];
        for (int i = 0; i < mirrors.Length; i++)
            stage.AddOn(shelf,
                LightTemplates.TurningMirror(i == 1 ? Palette.Coral : Palette.Brass),
                $"turning mirror {i + 1}", mirrors[i].X, mirrors[i].Z, mirrors[i].Turn);
        var torch = stage.AddOn(shelf, LightTemplates.Torch(), "torch", x: -21, z: front, turn: 90);
        var key = stage.AddOn(shelf, Levers.Rocker(Palette.Tomato, isOn: true), "torch's switch", x: -3.6f, z: 8.4f);
        key.StateChangedEvent.Add(() => torch.SwitchOn(key.Activated));
    }
}
