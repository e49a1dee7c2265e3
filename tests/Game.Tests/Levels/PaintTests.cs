namespace Skeinvale.Game.Tests;

/// <summary>In the hobby room, from the great table: pots and white figures stand opposite.</summary>
public sealed class PaintTests : IDisposable
{
    readonly HeadlessGame game = new(new SkeinvaleGame(), new HobbyRoomScene());

    static WebBuilder Tool => PlayerManager.MainBuilder!;

    public PaintTests()
    {
        game.Pad(0);
        game.Step(0.5f);
    }

    public void Dispose() => game.Dispose();

    void Shoot(Vector3 at)
    {
        game.AimAt(at);
        game.Pad(0).Press("rightTrigger");
        game.Step(0.1f);
        game.Pad(0).Release("rightTrigger");
        game.Step(1);
    }

    static RigidBody Figure(int number) => Scenes.FindNamed($"plaster figure {number}")!.Get<RigidBody>()!;

    /// <summary>As a thread does it.</summary>
    static ColorableObject Coat(RigidBody thing, params ReadOnlySpan<BrushColor> paints)
    {
        var white = PaintableThings.Find(thing.Object)!;
        foreach (var paint in paints) Assert.Equal(BrushColorApplyResult.Applied, white.ApplyBrushColor(BrushColorSO.All[(int)paint]));
        return white;
    }

    [Fact]
    public void Who_shoots_a_pot_wins_its_thread_and_paints_what_is_hit_next()
    {
        var chest = CosmeticItemsController.Instance!;
        Assert.False(chest.IsItemUnlocked(Catalogue.All[57]));
        var pot = Scenes.FindAll<PaintPot>().First(static pot => pot.BrushColorSo.brushColor == BrushColor.SizeUp);
        Shoot(pot.Transform.Position + new Vector3(0, 2, 0));
        Assert.True(chest.IsItemUnlocked(Catalogue.All[57]));
        Assert.Equal(pot.BrushColorSo.webLineColor, Tool.GetWebColor());
        var cat = Figure(1);
        for (int coat = 1; coat <= 4; coat++)
        {
            Shoot(cat.WorldCenterOfMass);
            Assert.Equal(MathF.Pow(1.5f, Math.Min(coat, 3)), cat.Transform.LocalScale.X, 0.01f);
        }
    }

    [Fact]
    public void Whoever_pulls_at_a_white_figure_with_a_dry_thread_reads_how_to_paint_it()
    {
        Shoot(Figure(1).WorldCenterOfMass);
        Assert.Equal("Quark_Paint", Tips.Instance!.Object.GetAllBelow<Label>()[0].Key);
    }

    [Fact]
    public void What_stands_on_the_ceiling_on_something_that_shrinks_falls_and_nothing_else_does()
    {
        RigidBody[] tower = [.. ((string[])["tower 1", "tower 2", "windsock", "landed 3"]).Select(static it => Scenes.FindNamed(it)!.Get<RigidBody>()!)];
        float[] before = Array.ConvertAll(tower, static it => it.Position.Y);
        Coat(tower[0], BrushColor.SizeDown);
        game.Step(2);
        Assert.Equal([false, true, true, false], tower.Select((it, i) => it.Position.Y < before[i] - 10));
    }

    [Fact]
    public void White_takes_off_what_the_colours_did()
    {
        var cat = Figure(2);
        float mass = cat.Mass;
        var paint = Coat(cat, BrushColor.SizeUp, BrushColor.ReverseGravity, BrushColor.ZeroFriction);
        float floor = cat.Position.Y;
        game.Step(3);
        Assert.InRange(cat.Position.Y, floor + 4, 125);
        Assert.Equal(BrushColorApplyResult.CapReached, paint.ApplyBrushColor(BrushColorSO.All[(int)BrushColor.Bounce]));
        Coat(cat, BrushColor.Solvent);
        game.Step(3);
        Assert.Equal((mass, Vector3.One), (cat.Mass, cat.Transform.LocalScale));
        Assert.InRange(cat.Position.Y, -0.1f, floor + 0.5f);
    }

    [Fact]
    public void What_has_no_room_waits_until_it_has()
    {
        var (cat, shelf) = (Figure(4), Shelves.Bookcase(20, 14, 12, 1, Palette.Birch).Spawn(at: new(0, 0, 60)));
        cat.Teleport(shelf.Transform.Position + new Vector3(0, 2, 0), Quaternion.Identity);
        game.Step(1);
        Coat(cat, BrushColor.SizeUp, BrushColor.SizeUp, BrushColor.SizeUp);
        game.Step(3);
        Assert.InRange(cat.Transform.LocalScale.X, 1.2f, 2);
        cat.Teleport(new(50, 1, 50), Quaternion.Identity);
        game.Step(2);
        Assert.Equal(3.375f, cat.Transform.LocalScale.X, 0.01f);
    }
}
