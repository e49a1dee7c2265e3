namespace Skeinvale.Game.Tests;

public class ResidentTests : ClimbingRoomTests
{
    BodyMovement Settle(Vector3 at, BodyMovement.PlayerInteraction interaction)
    {
        var neighbour = SpiderTemplate.Resident(SpiderLook.Of(Palette.Coral), interaction).Spawn(at: at);
        game.Step(0.5f);
        return neighbour;
    }

    [Fact]
    public void It_turns_to_the_player_who_comes_near()
    {
        var neighbour = Settle(new(6, 0, -12), BodyMovement.PlayerInteraction.LookAt);
        game.Step(2);
        var offset = spider.Transform.Position - neighbour.Transform.Position;
        Assert.True(Vector3.Dot(Turn.Unit(offset), neighbour.Transform.Forward) > 0.9f, $"{neighbour.Transform.Forward}");
    }

    [Fact]
    public void Whoever_stops_in_it_steps_aside()
    {
        var neighbour = Settle(new(6, 0, -12), BodyMovement.PlayerInteraction.None);
        var place = neighbour.Transform.Position;
        spider.Respawn(place + new Vector3(0.2f, 0, 0), Quaternion.Identity);
        game.Step(3);
        Assert.InRange(Vector3.Distance(spider.Transform.Position, place), 1.7f, 3);
        Assert.True(Vector3.Distance(neighbour.Transform.Position, place) < 0.3f);
    }

    [Fact]
    public void It_ends_its_turn_when_a_talk_begins_and_faces_the_speaker_when_asked()
    {
        var neighbour = Settle(new(6, 0, -12), BodyMovement.PlayerInteraction.LookAt);
        neighbour.Rb.Teleport(neighbour.Rb.Position, Turn.Angles(0, 60, 0));
        game.Step(0.1f);
        GameController.Instance!.State = GameController.GameState.Dialogue;
        game.Step(2);
        Assert.True(neighbour.Rb.AngularVelocity.Length() < 0.1f && Faces(spider.Transform.Position), "the player");
        var speaker = new Vector3(6, 0, 20);
        neighbour.SetPlayerInteraction(BodyMovement.PlayerInteraction.None);
        neighbour.OnStartDialogue(speaker);
        game.Step(2);
        Assert.True(Faces(speaker), "the speaker");

        bool Faces(Vector3 at) => Vector3.Dot(Turn.Unit(at - neighbour.Transform.Position), neighbour.Transform.Forward) > 0.9f;
    }

    [Fact]
    public void It_turns_after_a_speaker_who_only_lands_during_the_talk()
    {
        var neighbour = Settle(new(6, 0, -12), BodyMovement.PlayerInteraction.None);
        spider.Respawn(neighbour.Transform.Position + new Vector3(0, 0, 4), Quaternion.Identity);
        GameController.Instance!.State = GameController.GameState.Dialogue;
        neighbour.OnStartDialogue(spider.Transform);
        game.Step(1.5f);
        spider.Rb.Teleport(neighbour.Transform.Position - new Vector3(0, 0, 4), Quaternion.Identity);
        game.Step(2);
        var way = Turn.Unit(spider.Transform.Position - neighbour.Transform.Position);
        Assert.InRange(Vector3.Dot(way, neighbour.Transform.Forward), 0.9f, 1);
    }

    [Fact]
    public void It_follows_over_a_ball_up_to_a_polite_distance()
    {
        var neighbour = Settle(new(20, 0, -30), BodyMovement.PlayerInteraction.Follow);
        neighbour.FollowTarget = spider.Transform;
        game.Step(6);
        float distance = Vector3.Distance(neighbour.Transform.Position, spider.Transform.Position);
        Assert.InRange(distance, neighbour.Follower.MinFollowDistance - 1, neighbour.Follower.MinFollowDistance + 1);
    }

    [Fact]
    public void It_waits_calmly_for_a_friend_out_of_reach_and_drops_to_one_below()
    {
        var neighbour = Settle(new(15, 10.7f, 10), BodyMovement.PlayerInteraction.Follow);   // on the table
        neighbour.FollowTarget = spider.Transform;
        spider.Respawn(new Vector3(24, 39.9f, -14), Turn.Angles(180, 0, 0));                 // on the ceiling
        game.Step(8);
        var (place, up) = (neighbour.Transform.Position, neighbour.Transform.Up);
        for (int i = 0; i < 10; i++)
        {
            game.Step(0.1f);
            Assert.True(Vector3.Distance(place, neighbour.Transform.Position) < 0.1f && Vector3.Dot(up, neighbour.Transform.Up) > 0.99f,
                $"{neighbour.Transform.Position}");
        }
        neighbour.Respawn(new Vector3(19, 9.4f, 12), Turn.Angles(180, 0, 0));                // below the table
        neighbour.FollowTarget = spider.Transform;
        spider.Respawn(new Vector3(20, 0, 14), Quaternion.Identity);
        game.StepUntil(() => neighbour.Transform.Position.Y < 0.5f);
    }

    [Theory]
    [InlineData(0), InlineData(1)]
    public void It_sleeps_while_everybody_is_far_and_wakes_for_any_guest(int player)
    {
        game.PlayTogether(2);
        var neighbour = Settle(new(30, 0, 30), BodyMovement.PlayerInteraction.None);
        neighbour.Slumber.npcWakeDistance = 20;
        game.Step(2);
        Assert.True(neighbour.Rb.IsKinematic);
        PlayerManager.Instance!.GetContext(player)!.Player!.Respawn(new Vector3(25, 0, 30), Quaternion.Identity);
        game.Step(0.1f);
        Assert.False(neighbour.Rb.IsKinematic);
    }
}
