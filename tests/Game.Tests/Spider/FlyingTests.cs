namespace Skeinvale.Game.Tests;

public class FlyingTests : ClimbingRoomTests
{
    void Tap(string button)
    {
        game.Pad(0).Press(button);
        game.Step(0.1f);
        game.Pad(0).Release(button);
    }

    float HighestWithin(float seconds)
    {
        float top = 0;
        for (float t = 0; t < seconds; t += 0.05f)
        {
            game.Step(0.05f);
            top = MathF.Max(top, spider.Transform.Position.Y);
        }
        return top;
    }

    [Fact]
    public void A_jump_leads_up_and_back_onto_its_feet()
    {
        Tap("south");
        Assert.Equal(BodyMovement.MovementState.Jumping, spider.State);
        Assert.InRange(HighestWithin(1.5f), 4, 7);
        Assert.Equal(BodyMovement.MovementState.Walking, spider.State);
        Assert.True(spider.Transform.Up.Y > 0.95f);
    }

    [Fact]
    public void A_shade_on_the_ground_tells_where_a_jump_will_land()
    {
        var shade = spider.Object.Get<GroundShade>()!;
        spider.Respawn(new Vector3(0, 30, 0), Quaternion.Identity);
        game.StepUntil(() => spider.State == BodyMovement.MovementState.Jumping);
        do
        {
            game.Step(0.05f);
            var at = spider.VisualRoot!.Position;
            Assert.True(shade.Strength > 0.3f && Vector2.Distance(new(at.X, at.Z), new(shade.Place.X, shade.Place.Z)) < 0.1f,
                $"{at} {shade.Place} {shade.Strength}");
            Assert.InRange(shade.Place.Y, -0.1f, 0.1f);
        }
        while (spider.State == BodyMovement.MovementState.Jumping);
    }

    [Fact]
    public void A_longer_press_jumps_higher_where_that_is_chosen()
    {
        Settings.VariableJumpHeight.Set(true);
        Tap("south");
        float tapped = HighestWithin(1.5f);
        game.Pad(0).Press("south");
        float held = HighestWithin(1.5f);
        game.Pad(0).Release("south");
        Assert.True(held > tapped + 1, $"{tapped} {held}");
    }

    [Fact]
    public void The_parachute_opens_once_a_flight_and_holds_the_fall()
    {
        spider.Respawn(new Vector3(0, 30, 0), Quaternion.Identity);
        game.StepUntil(() => spider.State == BodyMovement.MovementState.Jumping);
        game.Step(0.3f);
        Tap("south");
        game.Step(0.2f);
        Assert.True(spider.Parachute.IsOpen);
        Assert.True(spider.Rb.Velocity.Y > -8, $"{spider.Rb.Velocity}");
        Tap("south");
        Assert.False(spider.Parachute.IsOpen);
        Tap("south");
        Assert.False(spider.Parachute.IsOpen);
        game.StepUntil(() => spider.State == BodyMovement.MovementState.Walking);
    }

    [Fact]
    public void Wind_lifts_a_spider_up_to_its_limit()
    {
        spider.Respawn(new Vector3(24, 1.7f, -10), Quaternion.Identity);        // nobody can stand on the fan
        float top = HighestWithin(2);
        Assert.True(top > 15, $"{top}");
        Assert.True(spider.Rb.Velocity.Y < 34);
    }

    [Fact]
    public void Wind_lifts_an_open_parachute_faster()
    {
        float bare = Rise(), canopied = Rise("south");
        Assert.True(canopied > bare + 1, $"{bare} {canopied}");

        float Rise(params ReadOnlySpan<string> pressed)
        {
            spider.Respawn(new Vector3(24, 1.7f, -10), Quaternion.Identity);
            game.StepUntil(() => spider.Rb.Velocity.Y > 15);
            foreach (string button in pressed) Tap(button);
            Assert.Equal(pressed.Length > 0, spider.Parachute.IsOpen);
            return HighestWithin(0.7f);      // the ceiling ends both
        }
    }

    [Fact]
    public void A_press_just_before_the_ground_jumps_again()
    {
        Tap("south");
        game.StepUntil(() => spider.Rb.Velocity.Y < -14 && spider.Transform.Position.Y < 1.7f);
        Tap("south");
        game.Step(0.25f);
        Assert.Equal(BodyMovement.MovementState.Jumping, spider.State);
        Assert.False(spider.Parachute.IsOpen);
        Assert.True(spider.Rb.Velocity.Y > 0, $"{spider.Rb.Velocity}");
    }
}
