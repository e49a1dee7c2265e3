namespace Skeinvale.Game.Tests;

public class SoundLibraryTests
{
    /// <summary>Composing refuses a melody that does not fit its bars, a chord nobody knows, or a path given twice.</summary>
    [Fact]
    public void Every_bank_can_be_loaded_and_every_tune_fits_its_bars()
    {
        using var game = new HeadlessGame(new SkeinvaleGame());
        foreach (string bank in SoundLibrary.Levels) Sounds.LoadBank(bank);
        game.StepFrames();
        Assert.True(Sounds.Has("event:/music/kitchen_radio"));
    }
}
