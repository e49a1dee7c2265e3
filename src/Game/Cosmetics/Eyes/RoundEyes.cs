namespace Skeinvale;

/// <summary>The eyes every spider is born with.</summary>
static class RoundEyes
{
    /// <summary>Every room has it ready: another one would hold up the picture when somebody first puts it on.</summary>
    public static readonly Material Material = new("eye");

    /// <summary>Their irises are alike; the dark round them can differ.</summary>
    // That bit of depth keeps fur off the bridge of glasses.
    public static Template<Eye> Template() =>
        EyeCustomization.Pair("round eyes", static (it, radius) => Ball(it, radius), depth: 0.1f, dyes: Dyes);

    public static ShaderValue[] Dyes => [ShaderValue.Color, Eye.Dark, Eye.Dark];

    public static EyeCustomization.Parts Ball(SceneObject it, float radius)
    {
        it.Add("sparkle").Add<MeshRenderer>(sparkle => sparkle.Model = SpiderModel.Sparkle(radius));
        var ball = it.Add("ball").Add<MeshRenderer>(ball => (ball.Model, ball.Materials) = (SpiderModel.Eye(radius), [Material]));
        return new([ball], [ball], ball.Transform);
    }
}
