namespace Skeinvale.Game.Tests;

public class LookTests
{
    [Fact]
    public void Friends_look_different_and_each_the_same_after_a_restart()
    {
        using var saves = new SaveFolder();
        Outfit[] before, born;
        using (Play())
        {
            before = born = Looks();
            Assert.NotEqual(before[0].bodyColor, before[1].bodyColor);
            var first = PlayerManager.MainPlayer!.spiderCustomization;
            first.SetBodyColor(Color.Hex(Palette.Petal));
            first.SetBodyFluffiness(0.5f);
            first.ChangeHat(1, reset: true);
            first.SetHatColor(1, Color.Hex(Palette.Iris));
            first.SaveWornOutfit();
            Assert.NotEqual(before[0], Looks()[0]);
            before = Looks();
        }
        using var again = Play();
        Assert.Equal(before, Looks());
        SettingsController.ResetGame(resetSystemLanguage: false);
        Assert.Equal(born, Looks());

        HeadlessGame Play()
        {
            var game = new HeadlessGame(new SkeinvaleGame(), new TestRoom(), userFolder: saves.Path);
            game.PlayTogether(2);
            return game;
        }

        static Outfit[] Looks() =>
            [.. PlayerManager.Instance!.Contexts.Select(static player => player.Player!.spiderCustomization.GenerateOutfit())];
    }

    [Fact]
    public void A_new_spider_has_the_colour_of_its_profile_and_one_that_was_dressed_keeps_its_own()
    {
        using var saves = new SaveFolder();
        using (saves.Start()) ProfileController.Instance!.LoadProfile(2);
        foreach (uint color in (uint[])[Palette.Raspberry, Palette.Petal])
        {
            using var game = new HeadlessGame(new SkeinvaleGame(), new TestRoom(), userFolder: saves.Path);
            game.Pad(0);
            game.Step(0.5f);
            var looks = PlayerManager.MainPlayer!.spiderCustomization;
            Assert.Equal(Color.Hex(color), looks.GenerateOutfit().bodyColor);
            looks.SetBodyColor(Color.Hex(Palette.Petal));
            looks.SaveWornOutfit();
        }
    }

    /// <summary>Between where it goes and where it comes back nothing changes, or it would flicker. Friends see it all the time.</summary>
    [Fact]
    public void A_hat_steps_out_of_the_picture_when_the_camera_comes_close()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new TestRoom());
        game.Pad(0);
        game.Step(0.5f);
        var (rig, looks) = (PlayerManager.MainCameraRig!, PlayerManager.MainPlayer!.spiderCustomization);
        looks.ChangeHat(1, reset: true);
        rig.cameraZoom.IsEnabled = false;
        bool[] seen = [.. new[] { 6, 2.2f, 1.5f, 2.2f, 6 }.Select(away =>
        {
            rig.driver.distance = away;
            game.Step(0.5f);
            if (away < 2) looks.ChangeHat(2, reset: true);      // also a new one
            var hat = looks.normalHatContainer.Object.GetAllBelow<Hat>()[0].meshRenderers;
            Assert.All(hat, shape => Assert.True(shape.IsEnabled && (shape.HiddenFrom == null || shape.HiddenFrom == rig.MainCamera)));
            return hat[0].HiddenFrom == null;
        })];
        Assert.Equal([true, true, false, false, true], seen);
    }

    /// <summary>Eyes differ in what can be changed about them. Nobody's shrink because some sulky ones were tried on.</summary>
    [Fact]
    public void Eyes_are_tried_on_and_the_old_ones_fit_as_before()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new TestRoom());
        game.Pad(0);
        game.Step(0.5f);
        var looks = PlayerManager.MainPlayer!.spiderCustomization;
        looks.SetEyeEffect(0, 1.2f);
        var before = looks.GenerateOutfit();
        foreach (var eyes in Catalogue.All.OfType<CosmeticItemEyeSo>())
        {
            looks.Wear(eyes);
            for (int slot = 0; slot < eyes.Model.NumberOfEffects; slot++)
                Assert.Equal(eyes.Model.effects[slot] is { name: "Size" } ? 1.2f : eyes.Model.GetDefaultEffect(slot),
                    looks.GetEffect(CosmeticItemType.Eye, slot));
        }
        looks.ChangeEye(before.eyeIndex);
        Assert.Equal(before, looks.GenerateOutfit());
    }

    [Fact]
    public void All_of_a_spider_chars_with_what_it_wears_and_washes_clean()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new TestRoom());
        game.Pad(0);
        game.Step(0.5f);
        var spider = PlayerManager.MainPlayer!;
        var fire = spider.Object.Get<SpiderBurnable>()!;
        fire.AddBurnAmount(10);
        spider.spiderCustomization.ChangeHat(1, reset: true);       // put on a singed head, it is singed too
        var charred = Charred();
        Assert.NotEmpty(spider.Object.GetAllBelow<Hat>()[0].meshRenderers.Intersect(charred));
        Assert.True(charred.Count > 25, $"{charred.Count}");
        fire.RemoveBurnAmount(10);
        Assert.Empty(Charred());

        List<MeshRenderer> Charred() =>
            spider.Object.GetAllBelow<MeshRenderer>().FindAll(static it => it.TryGet(new("_BurnAmount"), out var amount) && amount.X > 0);
    }
}
