namespace Skeinvale;

/// <summary>The eyes every spider is born with.</summary>
static class RoundEyes
{
    static readonly Material material = new("eye");

    /// <summary>Their irises are alike; the dark round them can differ.</summary>
    public static Template<Eye> Template() => EyeCustomization.Pair("round eyes", static (it, radius) => Ball(it, radius), dyes: Dyes);

    public static ShaderValue[] Dyes => [ShaderValue.Color, Eye.Dark, Eye.Dark];

    public static EyeCustomization.Parts Ball(SceneObject it, float radius)
    {
        it.Add("sparkle").Add<MeshRenderer>(sparkle => sparkle.Model = SpiderModel.Sparkle(radius));
        var ball = it.Add("ball").Add<MeshRenderer>(ball => (ball.Model, ball.Materials) = (SpiderModel.Eye(radius), [material]));
        return new([ball], [ball], ball.Transform);
    }
}
