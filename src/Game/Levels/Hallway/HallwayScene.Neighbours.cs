namespace Skeinvale;

public sealed partial class HallwayScene
{
    /// <summary>Who minds the doors, and who dresses whoever goes through them.</summary>
    static void AddNeighbours(Stage room)
    {
        var stage = room.Part("neighbours");
        stage.Add(Neighbours.Latch(), "Latch", new(QuiltAt - 4.8f, 0.95f, End - 12.4f), turn: 200);
        var velvet = stage.Add(Neighbours.Velvet(), "Velvet",
            new(Left - 16 - TailorStall.Seat.Z, TailorStall.Seat.Y, -58 + TailorStall.Seat.X),
            RoomShell.OnLeftWall).Object.GetBelow<InteractableDialogue>()!;
        velvet.markPlace = stage.Root.Add("over the stall", new(Left - 18, TailorStall.Height - 3, -58)).Transform;
        velvet.Object.Add<TailorNews>(it => it.tailor = velvet);
        var counter = new Vector3(-3.4f, 2.7f, 2);          // of the stall, at the hats
        ShopCounter.Add(stage.Root.Add("shop counter", new(Left - 16 - counter.Z, counter.Y, -58 + counter.X)),
            ShopController.Add(room.Root));
    }
}
