using System.Globalization;

namespace Skeinvale.Bench;

/// <summary>Into which things of a room a spider would sink.</summary>
static class SolidTable
{
    public static void Print(string scene)
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new NamedRoom(scene));
        game.Step(0.2f);
        foreach (var soft in SeenAndSolid.Compare().Where(static it => it.Area > 2).OrderByDescending(static it => it.Area))
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{soft.Area,7:0} {soft.Share,5:0%}  "
                + $"{soft.Thing.Object.Name,-26} "
                + $"{soft.Thing.Model!.Name,-40} {soft.Thing.Bounds.Size:0} at "
                + $"{string.Join(' ', Enumerable.Range(0, 9).Select(i => soft.Places[i * (soft.Places.Count - 1) / 8].ToString("0.0")))}"));
    }
}
