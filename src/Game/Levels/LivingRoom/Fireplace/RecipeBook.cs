using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>An open book on a stand. It tells without a word which two things make which potion.</summary>
public sealed class RecipeBook : Component
{
    const float Wide = 24, High = 16, Lean = -24;       // units, and degrees
    const float Dots = 50;                              // to the unit
    const int OnPage = 4;

    protected override void FirstFrame()
    {
        var pages = Object.GetBelow<DeviceScreen>()!;
        foreach (int side in (int[])[0, 1])
        {
            var page = pages.Area.AddArea($"page {side + 1}").Place(Corner.Left, side * Wide / 2 * Dots, 0, Wide / 2 * Dots, High * Dots);
            page.Object.Add<Image>(image =>
                (image.Tint, image.GradientTo, image.GradientAngle) = (Color.Hex(0xe9d6b4), Color.Hex(0xc9ad84), side == 0 ? 0 : 180));
            for (int row = 0; row < OnPage && side * OnPage + row < Recipes.InFire.Length; row++)
                AddRow(page, Recipes.InFire[side * OnPage + row], row);
        }
    }

    static void AddRow(Area page, CookingRecipeSO recipe, int row)
    {
        const float picture = 165, sign = 44, flame = 58, step = High * Dots / OnPage;
        float x = 12, y = row * step + (step - picture) / 2;
        AddPicture(ToyShop.Of(recipe.ingredientsList[0])!.Kind);
        AddSign("plus");
        AddPicture(ToyShop.Of(recipe.ingredientsList[1])!.Kind);
        // No pot: the fire makes the one of the others.
        page.AddIcon("flame", flame, Color.Hex(Palette.Tomato)).Area
            .Place(Corner.TopLeft, x + (sign - flame) / 2, y + (picture - sign) / 2 - flame, flame, flame);
        AddSign("ahead");
        AddPicture(recipe.cookingResult[0]);

        void AddPicture(SpawnableObjectType kind)
        {
            page.AddArea(kind.ToString()).Place(Corner.TopLeft, x, y, picture, picture).Object
                .Add<Image>(image => (image.Picture, image.KeepsShape) = (ThingPicture.Of(kind), true));
            x += picture;
        }

        void AddSign(string icon)
        {
            page.AddIcon(icon, sign, Color.Hex(Palette.Cocoa)).Area.Place(Corner.TopLeft, x, y + (picture - sign) / 2, sign, sign);
            x += sign;
        }
    }

    public static Template<RecipeBook> In() => new("recipe book", static it =>
    {
        it.Layer = GameLayers.Ground;
        it.Look("recipe book", static kit =>
        {
            var book = new Mesh().Add(kit.Box(Wide + 1.4f, High + 1.2f, 0.5f, 0.2f).Paint(Palette.Tomato, Finish.Cloth), new(0, 0, -0.4f));
            foreach (int s in (int[])[-1, 1])
                book.Add(kit.Box(Wide / 2, High, 0.8f, 0.1f).Paint(Palette.Thread, Finish.Paper), new(s * Wide / 4, 0, 0.25f))
                    .Add(kit.Box(0.6f, 2.4f, 0.6f, 0.2f).Paint(Palette.Brass, Finish.Metal), new(s * 7, -High / 2, 1.1f));
            var stand = new Mesh()
                .Add(book, new(0, High / 2 + 1.4f, 0), new(Lean, 0, 0))
                .Add(kit.Box(Wide * 0.8f, 0.9f, 4, 0.3f).Paint(Palette.Chestnut, Finish.Wood), new(0, 0.5f, 3.4f));
            foreach (int s in (int[])[-1, 1])
                stand.Add(kit.Rod(0.5f, new(s * 7, 0.4f, 3), new(s * 5, 13, -3.4f)).Paint(Palette.Chestnut, Finish.Wood))
                    .Add(kit.Rod(0.5f, new(s * 5, 13, -3.4f), new(s * 6, 0.4f, -9)).Paint(Palette.Chestnut, Finish.Wood));
            return stand;
        }).MadeOf(Paper).SolidBox(new(Wide * 0.8f, 0.9f, 4), new(0, 0.5f, 3.4f));
        var back = it.Add("back", new(0, High / 2 + 1.4f, 0), new(Lean, 0, 0));
        back.Layer = GameLayers.Ground;
        back.SolidBox(new(Wide + 1.4f, High + 1.2f, 1.3f));
        DeviceScreen.Add(back, new(0, 0, 0.72f), new(Wide, High), new Vector2(Wide, High) * Dots);
        return it.Add<RecipeBook>();
    });
}
