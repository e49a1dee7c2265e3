namespace Skeinvale;

public sealed partial class KidsRoomScene
{
    static void AddWindWheel(Stage room) =>
        room.Root.GetBelow<WindWheel>()!.rotationThresholdReachedEvent.Add(static () => QuestController.Finish("KidsRoom/WindWheel"));
}
