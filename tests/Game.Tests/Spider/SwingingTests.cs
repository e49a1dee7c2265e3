namespace Skeinvale.Game.Tests;

public class SwingingTests : ClimbingRoomTests
{
    void Fling(Vector3 velocity)
    {
        spider.Respawn(new Vector3(0, 12, -30), Quaternion.Identity);
        game.StepUntil(() => spider.State == BodyMovement.MovementState.Jumping);
        spider.Rb.Velocity = velocity;
    }

    /// <summary>On a line that holds and never pulls.</summary>
    void FlingOnLine(Vector3 velocity)
    {
        Fling(default);
        game.Pad(0).Press("rightTrigger");
        game.StepUntil(() => spider.WebActive);
        spider.OwnerBuilder!.pull.IsEnabled = false;
        spider.Rb.Velocity = velocity;
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_fast_landing_slides_on_where_that_is_chosen(bool isChosen)
    {
        Settings.PreserveLandingSpeed.Set(isChosen);
        Fling(new Vector3(0, -20, 30));
        game.StepUntil(() => spider.State == BodyMovement.MovementState.Walking);
        game.Step(0.1f);
        Assert.Equal(isChosen, spider.SurfaceSpeed > 15);
        game.Step(2);
        Assert.True(spider.SurfaceSpeed < 0.5f, $"{spider.SurfaceSpeed}");
    }

    [Fact]
    public void A_fast_swing_bounces_off_and_a_slow_one_lands()
    {
        Settings.SwingRicochet.Set(true);
        Settings.RicochetSpeed.Set(0.5f);
        FlingOnLine(new Vector3(0, -60, 20));
        game.Step(0.4f);
        Assert.Equal(BodyMovement.MovementState.Jumping, spider.State);
        Assert.True(spider.Rb.Velocity.Y > 10, $"{spider.Rb.Velocity}");
        game.StepUntil(() => spider.State == BodyMovement.MovementState.Walking);
    }

    [Fact]
    public void On_a_line_the_view_keeps_its_aim_and_shows_more_of_what_comes()
    {
        var rig = PlayerManager.MainCameraRig!;
        FlingOnLine(new Vector3(0, 25, 35));
        var aim = rig.FollowCameraMouseLook.Transform.Forward;
        float before = rig.driver.distance;
        for (int i = 0; i < 50; i++)
        {
            game.StepFrames();
            spider.Rb.Velocity = new Vector3(0, 15 - 0.8f * i, 35);   // as a swing's arc, down again at last
        }
        Assert.Equal(BodyMovement.MovementState.Jumping, spider.State);
        Assert.True(rig.driver.distance > before * 1.08f, $"{before} {rig.driver.distance}");
        Assert.True(Vector3.Distance(aim, rig.FollowCameraMouseLook.Transform.Forward) < 0.01f,
            $"{aim} {rig.FollowCameraMouseLook.Transform.Forward}");
    }

    [Theory]
    [InlineData("toast")]
    [InlineData("apple")]
    public void A_light_thing_gives_way_and_does_not_fling_the_spider_off(string name)
    {
        var floor = Scenes.FindNamed("floor")!;
        if (name == "toast") floor.Add(Food.ToastSlice(), name, new(3, 4, -26), new(90, 0, 0)).UseGravity = false;   // it is met at its rim
        else floor.Add(Fruit.Apple(), name, new(0, 1, -25.4f));
        Fling(new Vector3(0, -20, 15));
        Vector3 arrival = default;
        float fastest = 0, fastestAcross = 0;
        game.StepUntil(() =>
        {
            if (spider.State == BodyMovement.MovementState.Jumping) arrival = spider.Rb.Velocity;
            return spider.State == BodyMovement.MovementState.Walking;
        });
        Assert.Equal(name, spider.TargetRigidbody!.Object.Name);
        for (int i = 0; i < 10; i++)
        {
            fastest = MathF.Max(fastest, spider.Rb.Velocity.Length());
            fastestAcross = MathF.Max(fastestAcross, spider.Rb.Velocity.Z);
            game.StepFrames();
        }
        Assert.True(fastest < arrival.Length() + 3 && fastestAcross < arrival.Z + 3, $"{arrival}, then {fastest}, {fastestAcross} across");
    }
}
