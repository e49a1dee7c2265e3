using static Skeinvale.TableSwitcher;

namespace Skeinvale.Game.Tests;

public class CountryTests
{
    const float Ground = 38;        // units: the great table's land

    static PullButton Cord(string name) => Scenes.FindNamed(name)!.GetBelow<PullButton>()!;

    static void Pull(HeadlessGame game, string cord)
    {
        var knob = Cord(cord).Object.Get<RigidBody>()!;
        knob.Teleport(knob.Position - new Vector3(0, 2, 0), knob.Rotation);
        game.Step(2.5f);
    }

    /// <summary>At nearly half of its width a round hill still has three quarters of its height, on all sides.</summary>
    [Fact]
    public void Nobody_sinks_into_a_hill()
    {
        const float size = 17, high = 9;
        using var game = new HeadlessGame(new SkeinvaleGame(), new HobbyRoomScene());
        game.Step(seconds: 0.5f);
        var hill = Scenes.FindNamed($"hill {size}")!;
        for (int turn = 0; turn < 360; turn += 30)
        {
            var way = Vector3.Transform(Vector3.UnitX, Turn.About(Vector3.UnitY, turn));
            var above = hill.Transform.Position + way * (0.45f * size) + 2 * high * Vector3.UnitY;
            var hits = new Hit[16];
            int count = Physics.CastRay(above, -Vector3.UnitY, 2 * high, GameLayers.Solid, hits);
            float top = hits.Take(count).Where(hit => hit.Collider.Object == hill).Max(hit => hit.Point.Y) - hill.Transform.Position.Y;
            Assert.InRange(top, 0.74f * high, 0.83f * high);
        }
    }

    [Fact]
    public void A_cord_brings_its_country_the_others_clunk_and_pulled_again_it_brings_the_first_one_back()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new HobbyRoomScene());
        game.Step(1);
        var table = Scenes.Find<TableSwitcher>()!;
        (string Cord, TableState Then)[] pulls =
        [
            ("cord 1", TableState.Fantasy), ("cord 2", TableState.Fantasy), ("forgotten cord", TableState.Fantasy),
            ("cord 1", TableState.Default),
            ("cord 3", TableState.City), ("cord 3", TableState.Default), ("forgotten cord", TableState.Secret),
            ("forgotten cord", TableState.Default), ("cord 2", TableState.SciFi),
        ];
        foreach (var (cord, then) in pulls)
        {
            Pull(game, cord);
            SceneObject[] lands =
            [
                table.defaultObjects!, table.fantasyObjects!, table.sciFiObjects!, table.cityObjects!, table.secretObjects!
            ];
            Assert.Equal((then, lands[(int)then]), (table.tableState, lands.Single(static land => land.IsActiveInScene)));
        }
    }

    [Theory, InlineData(TableState.Fantasy), InlineData(TableState.SciFi), InlineData(TableState.City), InlineData(TableState.Secret)]
    public void Whoever_and_whatever_stood_on_the_old_country_stands_on_the_new_one(TableState state)
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new HobbyRoomScene());
        game.PlayTogether(players: 4);
        game.Step(1);
        var table = Scenes.Find<TableSwitcher>()!;
        // On a roof, where a tower will stand, beside the river and on a hill.
        Vector3[] places = [new(12, 48, 36), new(24, 40, 2), new(-18, 40, 0), new(44, 52, -10)];
        var friends = PlayerManager.Instance!.Contexts.Select(static it => it.Player!).ToArray();
        for (int i = 0; i < friends.Length; i++) friends[i].Respawn(places[i], Quaternion.Identity);
        game.Step(1);
        var things = Scenes.FindAll<MovableObject>()
            .FindAll(static it => it.Object.SavedPath.Contains("country things/") || it.Object.SavedPath.Contains("country life/"));
        Assert.InRange(things.Count, 18, 30);
        foreach (var next in (TableState[])[state, TableState.Default])
        {
            table.SwitchState(next);
            game.Step(4);
            Assert.All(things, static it => Assert.True(it.IsAlive() && it.Object.IsActiveInScene));
            // A ball of popcorn may roll off; what is heavy stays.
            Assert.InRange(things.Count(static it => it.Transform.Position.Y > Ground - 0.5f), things.Count - 3, things.Count);
            Assert.All(friends, static it => Assert.InRange(it.Transform.Position.Y, Ground - 0.5f, Ground + 40));
        }
    }

    [Fact]
    public void A_house_leaves_with_its_country_though_somebody_sits_on_its_roof()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new HobbyRoomScene());
        game.Pad(0);
        game.Step(1);
        var table = Scenes.Find<TableSwitcher>()!;
        table.StartTableStateFantasy();
        game.Step(2);
        var house = Scenes.FindNamed("gingerbread house")!;
        var spider = PlayerManager.MainPlayer!;
        spider.Respawn(house.Transform.Position + new Vector3(0, 13, 0), Quaternion.Identity);
        game.StepUntil(() => house.Get<MovableObject>()!.HasPlayerSpider, within: 3);
        table.StartTableStateDefault();
        game.Step(3);
        Assert.False(house.IsActiveInScene);
        Assert.InRange(spider.Transform.Position.Y, Ground - 0.5f, Ground + 9);
    }

    [Theory, InlineData(TableState.City), InlineData(TableState.Secret)]
    public void What_paint_holds_in_its_place_does_not_end_inside_a_house(TableState state)
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new HobbyRoomScene());
        game.Pad(0);
        game.Step(1);
        var cat = Scenes.FindNamed("plaster figure 1")!.Get<RigidBody>()!;
        cat.Teleport(new(24, Ground + 0.5f, 2), Quaternion.Identity);
        game.Step(1);
        PaintableThings.Find(cat.Object)!.ApplyBrushColor(BrushColorSO.All[(int)BrushColor.Kinematic]);
        Scenes.Find<TableSwitcher>()!.SwitchState(state);
        game.Step(2);
        Assert.Equal(0, Physics.OverlapSphere(cat.WorldCenterOfMass, 0.05f, LayerMask.Of("Ground"), new Collider[1]));
    }

    [Fact]
    public void A_tree_that_was_carried_off_stays_and_threads_don_t_hang_from_roofs_that_are_gone()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new HobbyRoomScene());
        game.Step(1);
        var table = Scenes.Find<TableSwitcher>()!;
        var trees = Scenes.FindAll<MovableObject>().FindAll(static it => it.Object.Name.StartsWith("tree "));
        trees[0].GetRigidbody()!.Teleport(new(60, 2, 60), Quaternion.Identity);
        game.Step(1);
        var webs = WebGraphManager.Instance!;
        var tied = webs.CreateWebJoint(table.defaultObjects!, new(12, 47, -4));
        table.SwitchState(TableState.SciFi);
        game.Step(2);
        Assert.Equal((true, false, false), (trees[0].Object.IsActiveInScene, trees[1].Object.IsActiveInScene, tied.IsAlive()));
        table.SwitchState(TableState.Default);
        game.Step(2);
        Assert.All(trees, static it => Assert.True(it.Object.IsActiveInScene));
    }

    [Fact]
    public void Something_heavy_breaks_the_brick_house_to_pieces_and_a_visitor_on_its_roof_does_not()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new HobbyRoomScene());
        game.Pad(0);
        game.Step(1);
        var house = Scenes.FindNamed("brick house")!;
        var roof = house.Transform.Position + new Vector3(0, 14, 0);
        PlayerManager.MainPlayer!.Respawn(roof, Quaternion.Identity);
        game.Step(2);
        Assert.True(house.IsAlive());
        PlayerManager.MainPlayer.Respawn(new(4, 40, 43), Quaternion.Identity);
        Scenes.FindNamed("hammer")!.Get<RigidBody>()!.Teleport(roof + new Vector3(0, 20, 0), Quaternion.Identity);
        game.Step(3);
        Assert.False(house.IsAlive());
        var pieces = Scenes.FindAll<MovableObject>().FindAll(static it => it.Object.Name.StartsWith("piece "));
        Assert.Equal(BrickHouse.Brick.parts.Length, pieces.Count);
        Assert.All(pieces, it => Assert.InRange(Vector3.Distance(it.Transform.Position, roof), 0, 40));
    }

    [Fact]
    public void A_saved_room_shows_the_country_it_was_left_in_and_what_was_carried_out_of_another()
    {
        using var saves = new SaveFolder();
        using (var game = saves.Start())
        {
            LevelSavingController.GenerateNewLevelSaveData(LevelList.HobbyRoom);
            Enter(game);
            Trees()[0].GetRigidbody()!.Teleport(new(60, 2, 60), Quaternion.Identity);
            game.Step(1);
            Scenes.Find<TableSwitcher>()!.SwitchState(TableState.SciFi);
            game.Step(2);
            game.SetFocus(false);
            game.FinishSaving();
        }
        using (var game = saves.Start())
        {
            LevelSavingController.LoadLevelSaveData(SaveController.GetAllLevelSaveDataForLevel(LevelList.HobbyRoom.SceneName).Single());
            Enter(game);
            var table = Scenes.Find<TableSwitcher>()!;
            Assert.Equal((TableState.SciFi, true, false),
                (table.tableState, table.sciFiObjects!.IsActiveInScene, table.defaultObjects!.IsActiveInScene));
            Assert.InRange(Assert.Single(Trees()).Transform.Position.Z, 50, 70);
            table.SwitchState(TableState.Default);
            game.Step(2);
            Assert.Equal(8, Trees().Count);
        }

        static List<MovableObject> Trees() => Scenes.FindAll<MovableObject>().FindAll(static it => it.Object.Name.StartsWith("tree "));
        static void Enter(HeadlessGame game)
        {
            SceneController.Instance!.LoadCreativeModeLevel(LevelList.HobbyRoom.SceneName);
            game.StepUntil(() => !SceneController.IsLoading, within: 20);
            game.Step(1);
        }
    }

    [Fact]
    public void A_house_is_built_of_what_its_plan_names_letter_for_letter()
    {
        Assert.Equal(Palette.Coral, BrickHouse.Brick.GetMaterialFor("wall")!.Color);
        Assert.Null(BrickHouse.Brick.GetMaterialFor("Wall"));
    }
}
