namespace Skeinvale;

public sealed partial class OfficeScene
{
    /// <summary>Whoever is asked for the house, or has put a part in its place, finds the next one on the printer's screen.</summary>
    static void AddHologram(Stage desk, Printer3D printer)
    {
        var plate = desk.Add(HologramTemplate.Plate(), "hologram plate", new(-70, 0, -54), turn: 90);
        plate.onPartMissing.Add(printer.Offer);
        plate.onBuildingFinishedEvent.Add(() => printer.Offer(SpawnableObjectType.Tugboat3d));      // nobody needs a second roof
        plate.onBuildingFinishedEvent.Add(static () => QuestController.Finish("Office/Hologram"));
    }
}
