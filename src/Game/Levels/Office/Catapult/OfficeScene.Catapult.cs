namespace Skeinvale;

public sealed partial class OfficeScene
{
    /// <summary>Where a well pulled spoon throws its paper: above the holes for the darts.</summary>
    static partial void AddCatapult(Stage room) =>
        room.Add(PaperTarget.In(Size.Y - 77), "paper target", new(96, Size.Y, TargetsAt - 2)).onHit.Add(static () => QuestController.Finish("Office/Catapult"));
}
