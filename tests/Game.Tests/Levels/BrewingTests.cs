namespace Skeinvale.Game.Tests;

public class BrewingTests
{
    static HeadlessGame Enter(string? saves = null)
    {
        var game = new HeadlessGame(new SkeinvaleGame(), new LivingRoomScene(), userFolder: saves);
        game.Pad(0);
        game.Step(seconds: 1);
        return game;
    }

    static void Lay(string thing, Vector3 inFire) =>
        Scenes.FindNamed(thing)!.Get<RigidBody>()!.Teleport(Scenes.FindNamed("fireplace")!.Transform.ToWorld(inFire), Quaternion.Identity);

    static void Drip(HeadlessGame game)
    {
        var drop = WaterOrb.Template.Spawn(at: Scenes.FindNamed("fireplace")!.Transform.ToWorld(new(0, 20, 14)));
        game.Step(seconds: 2);
        Assert.False(drop.IsAlive());
    }

    [Fact]
    public void Logs_make_the_fire_grow_and_water_on_the_largest_brings_a_sign_out_of_the_smoke_once()
    {
        using var game = Enter();
        var fire = Scenes.Find<FirePlace>()!;
        var heat = fire.cookingArea.Object.Get<SphereCollider>()!;
        int found = 0;
        fire.OnScavengerHuntHintVisible.Add(() => found++);
        Drip(game);
        float[] reaches = [14, 17, 20, 20];
        for (int logs = 0; logs < 4; logs++)
        {
            if (logs > 0) Lay($"log {logs}", new(0, 1 + logs * 4, 14));
            game.Step(seconds: 1);
            Assert.Equal((logs, reaches[logs]), (fire.NumberOfWoodenLogs, heat.Radius));
        }
        Assert.False(fire.GetSaveData().hintIsVisible);
        for (int i = 0; i < 2; i++)
        {
            Drip(game);
            game.Step(seconds: 4);
            Assert.True(fire.GetSaveData().hintIsVisible);
        }
        Assert.Equal(1, found);

        Lay("log 1", new(0, 3, 60));
        Scenes.FindNamed("log 2")!.Get<MovableObject>()!.DestroySafely();
        game.Step(seconds: 1);
        Assert.Equal((1, 17f), (fire.NumberOfWoodenLogs, heat.Radius));

        var sea = Scenes.Find<WaterLivingRoom>()!;
        sea.Initialize(sea.GetSaveData() with { waterLevel = 8 });
        game.Step(seconds: 0.2f);
        Assert.False(fire.IsBurning);
        sea.Initialize(sea.GetSaveData() with { waterLevel = 0 });
        game.Step(seconds: 0.2f);
        Assert.True(fire.IsBurning);
    }

    [Theory]
    [InlineData("moss 1", -11, 13, "lost flower 1", 11, 13, true)]          // in the outermost flames
    [InlineData("moss 1", -3, 29, "lost flower 1", 3, 29, false)]           // beside each other before the fire
    [InlineData("moss 1", -4, 13, "charcoal 1", 4, 13, false)]              // no potion of the book's
    public void Two_things_on_the_hearth_brew_or_one_reads_how(string one, float x, float z, string other, float otherX, float otherZ,
        bool brew)
    {
        using var game = Enter();
        PlayerManager.MainPlayer!.Respawn(Scenes.FindNamed("fireplace")!.Transform.ToWorld(new(0, 1, 45)), Quaternion.Identity);
        Lay(one, new(x, 4, z));
        Lay(other, new(otherX, 4, otherZ));
        game.Step(seconds: 6);
        Assert.Equal(brew, Scenes.Find<AncientPotion>() != null);
        Assert.Equal(!brew, Tips.Instance!.Object.GetAllBelow<Label>()[0].Key == "LivingRoom_HowToBrew");
    }

    [Fact]
    public void What_is_ordered_lands_on_the_mat_until_the_room_has_enough_of_it_and_what_was_brewed_with_is_sold_for_ever()
    {
        using var saves = new SaveFolder();
        using (var game = Enter(saves.Path))
        {
            var tablet = Scenes.Find<Tablet>()!;
            float paid = 0;
            AchievementEvents.OnDollarsSpentInTablet.Add(dollars => paid += dollars);
            var logs = tablet.ShopItems.First(static it => it.TabletShopItemSo.Name == "FirewoodLog");
            var ducks = tablet.ShopItems.First(static it => it.TabletShopItemSo.Name == "RubberDuck");
            for (int order = 0; order < 3; order++)
            {
                logs.Change(7);
                ducks.Change(7);
                Assert.Equal(order switch { 0 => (5, 5), 1 => (3, 1), _ => (0, 0) }, (logs.Amount, ducks.Amount));
                tablet.Buy();
                tablet.Buy();       // once more by mistake
                if (order == 0) tablet.ToggleOnOff();
                game.Step(seconds: 20);
            }
            Assert.Equal(53.94f, paid, 0.01f);
            Assert.True(logs.IsSoldOut && ducks.IsSoldOut);
            var mat = Scenes.FindNamed("landing mat")!.Transform.Position;
            var delivered = Scenes.FindAll<SpawnableObject>()
                .FindAll(static it => it.spawnableObjectType == SpawnableObjectType.FirewoodLogFull);
            Assert.Equal(8, delivered.Count);
            Assert.All(delivered, log => Assert.InRange(Vector3.Distance(log.Transform.Position, mat), 0, 30));
            delivered[0].Object.Get<MovableObject>()!.DestroySafely();
            game.Step(seconds: 0.1f);
            Assert.False(logs.IsSoldOut);

            int before = tablet.ShopItems.Count;
            Lay("lost flower 1", new(-5, 3, 15));
            Lay("dust bunny 2", new(4, 3, 15));
            game.StepUntil(() => Scenes.Find<AncientPotion>() != null, within: 8);
            Assert.Equal(before + 3, tablet.ShopItems.Count);       // both, and something for the weightless
            game.FinishSaving();
        }
        using (Enter(saves.Path))
            Assert.Equal(["Flower", "DustBunny", "Rocket"],
                Scenes.Find<Tablet>()!.ShopItems.Select(static it => it.TabletShopItemSo.Name)
                    .Where(static name => name is "Flower" or "DustBunny" or "Rocket" or "Moss"));
    }
    [Fact]
    public void Feet_wake_the_tablet_and_threads_fill_its_cart_from_the_floor()
    {
        using var game = Enter();
        var tablet = Scenes.Find<Tablet>()!;
        var spider = PlayerManager.MainPlayer!;
        spider.Respawn(tablet.Object.GetBelow<ButtonWebAndPlayer>()!.Transform.Position + new Vector3(0, 1.5f, 0), Turn.Angles(0, 90, 0));
        game.Step(seconds: 1);
        Assert.True(tablet.IsOn);
        spider.Respawn(new(110, 48.5f, 78), Turn.Angles(0, 90, 0));
        game.Step(seconds: 1);
        game.AimAt(tablet.Object.GetBelow<DeviceScreen>()!.Transform.ToWorld(new(-0.064f, 0.21f, 0)));     // the first thing's "plus"
        game.Pad(0).Press("rightTrigger");
        game.Step(seconds: 0.2f);
        game.Pad(0).Release("rightTrigger");
        game.Step(seconds: 0.2f);
        Assert.Equal(1, tablet.ShopItems[0].Amount);
    }
    [Fact]
    public void Free_play_keeps_bottles_logs_and_the_sign_and_nobody_comes_back_weightless()
    {
        using var saves = new SaveFolder();
        saves.Visit(LevelList.LivingRoom, story: false, game =>
        {
            game.Step(seconds: 2);
            for (int i = 1; i < 3; i++) Lay($"log {i}", new(0, 1 + i * 4, 14));
            SpawnableObjects.Spawn(SpawnableObjectType.AncientPotionHueWeb,
                Scenes.FindNamed("fireplace")!.Transform.ToWorld(new(0, 3, 50)));
            game.Step(seconds: 1);
            Drip(game);
            game.Step(seconds: 4);
            AncientPotionController.Instance!.StartOrExtendEffect(AncientPotionEffectSo.Of(AncientPotionEffectType.NoGravity),
                PlayerManager.Instance!.Contexts[0]);
            game.Step(seconds: 1);
        });
        saves.Visit(LevelList.LivingRoom, story: false, game =>
        {
            game.Step(seconds: 3);
            var fire = Scenes.Find<FirePlace>()!;
            Assert.Equal((2, true), (fire.NumberOfWoodenLogs, fire.GetSaveData().hintIsVisible));
            Assert.Single(Scenes.FindAll<AncientPotion>());
            Assert.Empty(AncientPotionController.Instance!.ActiveEffects);
            Assert.NotEqual(QuestState.Success, Quests.Get("LivingRoom/Potion"));
        });
    }
    [Fact]
    public void A_sip_does_what_Ruruv_asked_for()
    {
        using var saves = new SaveFolder();
        saves.Visit(LevelList.LivingRoom, story: true, game =>
        {
            game.Step(seconds: 2);
            Vector3 rug = new(-70, 1, -50);
            SpawnableObjects.Spawn(SpawnableObjectType.AncientPotionSuperJump, rug);
            PlayerManager.MainPlayer!.Respawn(rug + new Vector3(0, 0, -3), Quaternion.Identity);
            game.Step(seconds: 1);
            game.Tap(0, "west");
            game.Step(seconds: 0.3f);
            Assert.Equal(QuestState.Success, Quests.Get("LivingRoom/Potion"));
        });
    }
}
