namespace Skeinvale;

public sealed partial class TestRoom
{
    /// <summary>One of each thing that moves against another.</summary>
    void BuildMechanisms(Stage stage)
    {
        stage.Add(Cabinets.Cupboard(16, 15, 11), "cupboard", new(-6.1f, 0, -24));
        stage.Add(Cabinets.Drawers(16, 13, 11, Palette.Petal), "drawers", new(10.2f, 0, -24));
        stage.Add(Knobs.Dimmer(), "dimmer", new(-Width / 2, 21, 24), turn: 90);
        stage.Add(Lamps.OnChain(), "lamp on a chain", new(-14, Height, -2));
        stage.Add(Decor.BobbingStar(), "bobbing star", new(18, Height, 10));
        stage.Add(Decor.PictureOnNail(), "picture on a nail", new(Width / 2, 32, -19), turn: -90);
        stage.Add(FloorFan.Template, "floor fan", new(20, 0, 16));
        stage.Add(Tubs.WashTub(), "wash tub", new(-26, 0, 20));
        var tray = stage.Add(lift, "lift", new(-36, 1, -17.6f));
        var bell = stage.Add(Knobs.PushButton(Palette.Marigold, 1.4f), "lift button", new(-29.5f, 0, -25));
        bell.OnActivate.Add(tray.Call);
    }

    /// <summary>A tray that travels between the floor and the thin shelf.</summary>
    static readonly Template<Lift> lift = new("lift", it =>
    {
        it.Layer = GameLayers.Ground;
        it.Look("lift", kit =>
        {
            var tray = new Mesh().Add(kit.Box(8, 0.8f, 8, 0.35f).Paint(Palette.Birch, Finish.Wood));
            foreach (int s in (int[])[-1, 1])
                tray.Add(kit.Box(8.4f, 1.3f, 0.7f, 0.3f).Paint(Palette.Lagoon, Finish.Gloss), new(0, 0.3f, s * 4));
            return tray;
        }).MadeOf(EnvironmentMaterial.EnvironmentMat.Wood).SolidBox(new(8, 0.8f, 8));
        it.Add<RigidBody>(body => body.IsKinematic = true);
        foreach (int x in (int[])[-1, 1])
            foreach (int z in (int[])[-1, 1])
                Cord.Tie(it, it.Transform, new(x * 3.6f, 0.4f, z * 4), it.Transform.Parent!,
                    it.Transform.LocalPosition + new Vector3(0, Height - 1.2f, 0),
                    Palette.Cream, 0.2f);
        return it.Add<Lift>(lift => (lift.way, lift.waits) = (new(0, 29.5f, 0), true));
    });
}
