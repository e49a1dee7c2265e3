namespace Skeinvale;

/// <summary>Fur that keeps its shape while its colours and its length change.</summary>
static class Coat
{
    public static readonly Material Material = new("coat");

    static readonly ShaderValue[] dyes = [new("_Dye1"), new("_Dye2"), new("_Dye3")];
    static readonly ShaderValue growth = new("_Growth"), burnAmount = new("_BurnAmount");

    /// <param name="keepsShort">Hair of this length, in units, stays as it is when the rest grows: a face must not vanish.</param>
    public static ShellRenderer AddCoat(this SceneObject it, Model model, float keepsShort = 0, float smallestHairy = 40) =>
        it.Add<ShellRenderer>(fur =>
        {
            (fur.Model, fur.Materials, fur.SmallestHairy) = (model, [Material], smallestHairy);
            fur.Set(growth, new Vector4(0, 0, 0, keepsShort));
        });

    /// <param name="dye">0 to 2, as the model was painted.</param>
    public static void Dye(this ShellRenderer fur, int dye, Color color) => fur.Set(dyes[dye], color);

    public static void Char(this Renderer it, float amount) => it.Set(burnAmount, amount);

    /// <param name="by">Times the hair's own length; below 0 it is shorn.</param>
    public static void Grow(this ShellRenderer fur, int dye, float by)
    {
        fur.TryGet(growth, out var now);
        now[dye] = by;
        fur.Set(growth, now);
        fur.Length = 1 + MathF.Max(now.X, MathF.Max(now.Y, now.Z));
    }
}
