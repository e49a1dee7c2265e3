using System.Runtime.CompilerServices;
using System.Xml.Linq;

namespace Skeinvale.Game.Tests;

public class CreditsTests
{
    /// <summary>Whoever adds a package must say whose it is, and lay its licence beside the game.</summary>
    [Fact]
    public void Every_package_is_thanked_and_every_licence_lies_beside_the_game()
    {
        var packages = from file in (string[])["Directory.Packages.props", "src/Engine/Engine.csproj"]
                       from element in XDocument.Load(Path.Combine(Path.GetDirectoryName(Here())!, "../../..", file)).Descendants()
                       where element.Name.LocalName is "PackageVersion" or "PackageDownload"
                       select element.Attribute("Include")!.Value;
        Assert.Empty(packages.Except(Helper.InTheGame.Concat(Helper.InTheWorkshop).SelectMany(static helper => helper.Packages)));

        var licences = Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "licences"))
            .Select(static file => Path.GetFileName(file) + File.ReadAllText(file)).ToList();
        // The runtime's lies only where the runtime does: in a release.
        foreach (var helper in Helper.InTheGame.Where(static helper => helper.Packages.Length > 0))
            foreach (string name in helper.Name.Split(", ")) Assert.Contains(licences, text => text.Contains(name));
    }

    static string Here([CallerFilePath] string file = "") => file;

    [Theory]
    [InlineData(false, 1), InlineData(true, 0)]
    public void A_click_on_a_licence_leads_to_whose_it_is_but_never_out_of_an_event(bool isEvent, int opened)
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new MainMenuScene());
        game.Pad(0);
        game.Step(seconds: 1);
        game.Press(0, "south", "south", "dpad/up", "dpad/up", "south");
        SettingsController.EventMode = isEvent;
        var place = Scenes.Find<URL>()!.Object.Get<Area>()!.ToScreen(default);
        game.Mouse.Move(place.X, place.Y);
        game.StepFrames(2);
        game.Mouse.Press();
        game.StepFrames(2);
        game.Mouse.Release();
        game.StepFrames(2);
        Assert.Equal(opened, game.OpenedLinks.Count);
    }

    [Fact]
    public void The_page_passes_by_and_stops_for_whoever_wants_to_read()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new MainMenuScene());
        game.Pad(0);
        game.Step(seconds: 1);
        game.Press(0, "south", "south", "dpad/up", "dpad/up", "south");
        var page = Scenes.Find<CreditsAutoScroll>()!.scrollRect;
        Assert.Equal(1, page.Place);
        game.Step(seconds: 5);
        float before = page.Place;
        Assert.InRange(before, 0.5f, 0.99f);
        game.Pad(0).Stick(0, 1);
        game.Step(seconds: 0.2f);
        game.Pad(0).Stick(0, 0);
        game.StepFrames(2);
        float read = page.Place;
        Assert.True(read > before);
        game.Step(seconds: 2);
        Assert.Equal(read, page.Place);
        game.Finger(1).Press();
        game.Step(seconds: 5);
        Assert.Equal(read, page.Place);
        game.Finger(1).Release();
        game.Step(seconds: 40);
        Assert.Equal(0, page.Place);
        game.Press(0, "east");
        Assert.True(MenuHands.Shows("Who made this") && Scenes.Find<CreditsPage>() == null);
    }

    [Theory]
    [InlineData(7, 4, 3)]
    [InlineData(1, 1, 0)]
    [InlineData(0, 0, 0)]
    public void Supporters_stand_in_two_columns(int names, int left, int right)
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new MainMenuScene());
        var supporters = new SupporterSO { cozyCrawlers = [.. Enumerable.Range(1, names).Select(static name => $"{name}")] };
        var block = Scenes.Kept.AddCanvas("credits").Area.AddArea("tier").Object
            .Add<CreditsPopulator>(it =>
                (it.supporterSo, it.supporterCategory) = (supporters, CreditsPopulator.SupporterCategories.CozyCrawlers));
        game.StepFrames(2);
        Assert.Equal([left, right], [block.Transform.Child(0).ChildCount, block.Transform.Child(1).ChildCount]);
    }
}
