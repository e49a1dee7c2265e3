namespace Skeinvale.Game.Tests;

/// <summary>What a tap can do to a kitchen.</summary>
public sealed class WaterTests : IDisposable
{
    readonly HeadlessGame game = new(new SkeinvaleGame(), new KitchenScene());
    readonly KitchenSink sink = Scenes.Find<KitchenSink>()!;
    readonly WaterKitchen flood = Scenes.Find<WaterKitchen>()!;

    public WaterTests() => game.Step(0.5f);

    public void Dispose() => game.Dispose();

    static RigidBody Thing(string name) => Scenes.FindNamed(name)!.Get<RigidBody>()!;

    static void PullPlug(string hole)
    {
        var socket = Scenes.FindNamed(hole)!.GetBelow<MagneticLock>()!;
        var plug = socket.ConnectedObject!.GetRigidbody();
        socket.DeactivateMagneticLock();
        plug.Teleport(plug.Position + new Vector3(8, 14, 6), plug.Rotation);
    }

    [Fact]
    public void A_duck_and_a_spoon_rise_with_the_water_rest_on_it_and_are_back_on_the_ground_when_it_has_run_off()
    {
        RigidBody[] bathers = [Thing("rubber duck"), Thing("dirty spoon")];
        sink.knob.TurnTo(1);
        game.Step(16);
        Assert.Equal(sink.overflowLevel, sink.WaterLevel, 0.01f);
        Assert.Equal(0, flood.WaterLevel);
        sink.knob.TurnTo(0);
        game.Step(6);
        float surface = SinkTemplate.Floor + sink.WaterLevel;
        foreach (var it in bathers)
        {
            Assert.InRange(it.Position.Y, surface - 2, surface + 0.5f);
            Assert.True(it.IsAsleep, it.Object.Name);
        }
        PullPlug("drain");
        game.Step(10);
        Assert.Equal(0, sink.WaterLevel);
        Assert.All(bathers, static it => Assert.Equal(SinkTemplate.Floor, it.Position.Y, 0.2f));
    }

    [Fact]
    public void Who_runs_past_the_tap_leaves_it_shut()
    {
        game.Pad(0);
        var (spider, tap) = (PlayerManager.MainPlayer!, sink.knob.Transform.Position);
        foreach (int way in (int[])[1, -1])
        {
            spider.Respawn(tap + new Vector3(-way * 9, 0.5f, 2.5f), Turn.About(Vector3.UnitY, way * 90));
            Scenes.Find<CameraMouseLook>()!.FacePlayerForward();
            game.Step(0.5f);
            game.Pad(0).Stick(0, 1);
            game.Step(2);
            game.Pad(0).Stick(0, 0);
            Assert.Equal(0, sink.knob.Value(), 0.02f);
        }
    }

    [Fact]
    public void What_runs_over_washes_the_floor_waters_its_plants_lifts_the_toys_and_wets_spiders_until_somebody_pulls_the_plug()
    {
        game.Pad(0);
        var (spider, block) = (PlayerManager.MainPlayer!, Thing("block 1"));
        int full = 0;
        AchievementEvents.OnKitchenFullyFlooded.Add(() => full++);
        var plants = Scenes.FindAll<KitchenPlant>();
        sink.Initialize(new KitchenSinkSaveData { waterLevel = 11.5f });
        sink.CloseOverflowHole();
        sink.knob.TurnTo(1);
        spider.Respawn(new Vector3(30, 0.2f, -60), Quaternion.Identity);

        game.StepUntil(() => flood.WaterLevel > 0.9f, within: 10);
        Assert.Contains(Scenes.FindAll<Splat>(), static it => !it.IsCleaned);
        game.StepUntil(() => flood.WaterLevel > 1.9f, within: 10);
        Assert.DoesNotContain(Scenes.FindAll<Splat>(), static it => !it.IsCleaned);
        Assert.DoesNotContain(plants, static it => it.IsWatered);
        game.StepUntil(() => flood.WaterLevel > 2.1f, within: 10);
        Assert.Equal(2, plants.Count(static it => it.IsWatered));
        Assert.All(plants, static it => Assert.Equal(it.StandingOnFloor, it.IsWatered));
        Assert.True(spider.Diving.IsUnderwater);
        game.StepUntil(() => flood.WaterLevel >= flood.maxWaterLevel, within: 30);
        game.Step(8);
        Assert.Equal(1, full);
        Assert.InRange(block.Position.Y, 2, flood.maxWaterLevel);

        sink.knob.TurnTo(0);
        PullPlug("floor drain");
        game.Step(14);
        Assert.Equal((0, false), (flood.WaterLevel, spider.Diving.IsUnderwater));
        Assert.DoesNotContain(Scenes.FindAll<FloatingObject>(), static it => it.IsUnderWater && it.Transform.Position.Y < 20);
        Assert.Equal(0, block.Position.Y, 0.2f);
    }

    [Fact]
    public void A_drop_bursts_once_on_a_dirty_plate_or_a_dry_plant_and_bounces_off_them_afterwards()
    {
        var (plate, plant, herb) = (
            Thing("dirty plate 2").Object.Get<CleanableObject>()!,
            Scenes.Find<UnlockGetaShoes>()!.bonsai, Thing("basil").Object.Get<KitchenPlant>()!);
        foreach (bool bursts in (bool[])[true, false])
            foreach (var target in (Component[])[plate, plant, herb])
            {
                var drop = SpawnableObjects.Spawn(SpawnableObjectType.WaterOrbKitchen,
                    target.Transform.Position + new Vector3(0.2f, 15, 0))!;
                game.Step(1.5f);
                Assert.Equal(bursts, !drop.IsAlive());
                Assert.True(plate.IsCleaned);
                if (drop.IsAlive()) drop.Get<WaterOrb>()!.DestroyWaterOrb();
            }
        Assert.True(plant.IsWatered && herb.IsWatered);
    }
}
