namespace Skeinvale;

public sealed partial class OfficeScene
{
    static partial void AddComputer(Stage desk)
    {
        var computer = desk.Add(ComputerTemplate.In(), "computer", new(66, 0, -80));
        (computer.questName, computer.shmoopEscapedCounter) = ("Office/Computer", "Office.BugsEscaped");
        computer.onDebuggingFinishedEvent.Add(static () => TickOff("Office/Computer"));
    }
}
