/*
 * Checks the text of race times, the running number in slot names, and material values set before
 * their renderers are known.
 */
namespace Skeinvale.Game.Tests;

public class UtilsTests
{
    /// <summary>
    /// Minutes appear only from 60 seconds on, and hours are dropped: 3725 seconds are 1 hour, 2
    /// minutes and 5 seconds, and read 2:05.
    /// </summary>
    [Theory]
    [InlineData(65.432f, 2, "1:05.43")]
    [InlineData(5.25f, 0, "5")]
    [InlineData(5.25f, 1, "5.2")]
    [InlineData(5.25f, 3, "5.250")]
    [InlineData(59.9996f, 2, "1:00.00")]     // never 60 seconds
    [InlineData(3725, 0, "2:05")]
    public void A_race_clock_reads(float seconds, int digits, string text) => Assert.Equal(text, Utils.FormatTime(seconds, digits));

    /// <summary>
    /// The result is the number after the underscore plus one, so 12 gives 13; another prefix or a
    /// trailing letter gives null.
    /// </summary>
    [Theory]
    [InlineData("Kitchen_0", 1)]
    [InlineData("Kitchen_12", 13)]
    [InlineData("Kitchen_0b", null)]
    [InlineData("Kitchen", null)]
    [InlineData("Anna_0", null)]
    public void Only_what_nobody_named_has_a_running_number(string name, int? number) =>
        Assert.Equal(number, Utils.RunningNumber(name, "Kitchen"));

    [Fact]
    public void What_is_set_before_the_renderers_are_known_reaches_them_in_order_and_nobody_else()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new TestRoom());
        var (one, two, other) = (Add(2), Add(3), Add(2));
        var look = new InstancedMaterials();
        look.SetColor(ShaderValue.Color, Color.White);
        look.SetColor(ShaderValue.Color, Color.Hex(Palette.Tomato));
        look.SetColorAlpha(ShaderValue.Color, 0.5f);
        // The null entry must be skipped. The earlier calls are replayed in order: alpha set
        // before the last colour would be overwritten.
        look.Build([one, null, two]);
        look.SetColorOnSubmesh(2, ShaderValue.Color, Color.White);

        var tomato = Color.Hex(Palette.Tomato) with { A = 0.5f };
        Assert.Equal([tomato, tomato], Colors(one));
        Assert.Equal([tomato, tomato, Color.White], Colors(two));
        // All three renderers share Material.Lit, so a colour written into the material itself
        // would show up here.
        Assert.DoesNotContain(tomato, Colors(other));

        static MeshRenderer Add(int slots) =>
            Scenes.Kept.Add("thing").Add<MeshRenderer>(it => it.Materials = [.. Enumerable.Repeat(Material.Lit, slots)]);
        static Color[] Colors(Renderer of) =>
            [.. of.Materials.Select((_, slot) => of.TryGet(ShaderValue.Color, out var now, slot) ? (Color)now : default)];
    }
}
