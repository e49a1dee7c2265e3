using static Skeinvale.EnvironmentMaterial.EnvironmentMat;
using static Skeinvale.SpawnableObjectType;

namespace Skeinvale;

/// <summary>Ten pages worth printing: five that spiders hang up, and five surprises.</summary>
public static class Pages
{
    public const float Wide = 12.6f, Long = 14.4f;
    const float Thick = 0.14f;

    public static readonly (SpawnableObjectType Kind, Template<RigidBody> Page)[] All =
    [
        (PaperSpider1, Page("portrait", Palette.Apricot, Portrait)), (PaperSurprise1, Page("first prize", Palette.Thread, FirstPrize)),
        (PaperSpider2, Page("web", Palette.Denim, Web)), (PaperSurprise2, Page("treasure map", 0xf0dcae, TreasureMap)),
        (PaperSpider3, Page("family", Palette.Mint, Family)), (PaperSurprise3, Page("hole", Palette.Thread, Hole)),
        (PaperSpider4, Page("hero", Palette.Marigold, Hero)), (PaperSurprise4, Page("hopscotch", Palette.Petal, Hopscotch)),
        (PaperSpider5, Page("parachute", 0x9fd0dc, Parachute)), (PaperSurprise5, Page("cat", Palette.Sage, Cat)),
    ];

    /// <summary>One page a job, in turn.</summary>
    public static OfficePrinter.PrintInstruction[] Jobs =>
        Array.ConvertAll(All, static page => new OfficePrinter.PrintInstruction(page.Kind));

    static Template<RigidBody> Page(string name, uint paper, Action<Drawing> picture) => new($"page with {name}", it =>
    {
        it.Look($"page with {name}", kit =>
        {
            var sheet = new Mesh()
                .Add(kit.Box(Wide, Thick, Long, 0).Paint(Palette.Thread, Finish.Paper))
                .Add(kit.Box(Wide - 1, 0.04f, Long - 1, 0).Paint(paper, Finish.Paper), new(0, Thick / 2, 0));
            picture(new Drawing(kit, sheet));
            return sheet;
        }).MadeOf(Paper).SolidBox(new(Wide, 0.3f, Long)).Blends(paper);
        var loose = it.MakeLoose(0.25f);
        loose.LinearDamping = 0.8f;         // it sails
        it.Add<OfficePrinter.Paper>(page => page.rb = loose);
        return loose;
    });

    /// <summary>Cuts shapes out of paper and glues them on. Places count from the middle of the page, x to the right and y up.</summary>
    sealed class Drawing(MeshKit kit, Mesh sheet)
    {
        const float Layer = 0.012f;
        int layers;

        public void Cut(Func<float, float> outline, float x, float y, float size, uint color, float turn = 0) =>
            Glue(kit.Plate(outline, size, 0.05f), x, y, color, turn);
        public void Dot(float x, float y, float size, uint color) => Cut(Outline.Circle, x, y, size, color);
        public void Strip(float x, float y, float wide, float high, uint color, float turn = 0) =>
            Glue(kit.Box(wide, high, 0.05f, 0), x, y, color, turn);

        public void Line(float width, uint color, params ReadOnlySpan<Vector2> points)
        {
            for (int i = 1; i < points.Length; i++)
            {
                var way = points[i] - points[i - 1];
                var middle = (points[i] + points[i - 1]) / 2;
                Strip(middle.X, middle.Y, way.Length() + width * 0.6f, width, color, float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)));
            }
        }

        void Glue(Mesh piece, float x, float y, uint color, float turn) =>
            sheet.Add(new Mesh().Add(piece.Paint(color, Finish.Paper), turn: new(0, 0, -turn)),
                new(-x, Thick / 2 + 0.03f + Layer * layers++, -y),
                new(-90, 0, 0));

        public void Spider(float x, float y, float size, uint fur, bool smiles = true)
        {
            foreach (int s in (int[])[-1, 1])
                for (int i = 0; i < 4; i++)
                {
                    float high = 0.9f - i * 0.55f;
                    Line(0.22f * size, fur,
                        new(x + s * 0.6f * size, y + high * 0.4f * size),
                        new(x + s * 1.75f * size, y + (high + 0.5f) * size),
                        new(x + s * 2.2f * size, y + (high - 0.7f) * size));
                }
            Dot(x, y, 1.25f * size, fur);
            foreach (int s in (int[])[-1, 1])
            {
                Dot(x + s * 0.48f * size, y + 0.25f * size, 0.42f * size, Palette.Thread);
                Dot(x + s * 0.44f * size, y + 0.2f * size, 0.22f * size, Palette.Plum);
            }
            if (smiles)
                Line(0.1f * size, Palette.Plum, new(x - 0.4f * size, y - 0.42f * size), new(x, y - 0.62f * size),
                    new(x + 0.4f * size, y - 0.42f * size));
        }
    }

    static void Portrait(Drawing page)
    {
        page.Cut(Outline.Flower, 0, 0.4f, 5.4f, Palette.Coral);
        page.Spider(0, 0.2f, 2, Palette.Lagoon);
        page.Cut(Outline.Heart, 4.2f, 5.2f, 0.9f, Palette.Raspberry, 10);
        page.Cut(Outline.Heart, -4.2f, -5.2f, 0.9f, Palette.Raspberry, -14);
    }

    static void Web(Drawing page)
    {
        const int spokes = 8;
        Span<Vector2> round = stackalloc Vector2[spokes + 1];
        for (int i = 0; i < spokes; i++) page.Line(0.12f, Palette.Thread, default, At(i, 5.4f));
        foreach (float far in (float[])[1.6f, 2.8f, 4, 5.1f])
        {
            for (int i = 0; i <= spokes; i++) round[i] = At(i, far);
            page.Line(0.1f, Palette.Thread, round);
        }
        page.Spider(1.4f, -1.2f, 0.8f, Palette.Marigold);
        page.Cut(Outline.Star, -3.8f, 5.4f, 0.7f, Palette.Marigold);

        static Vector2 At(int spoke, float far) =>
            new(MathF.Sin(spoke * MathF.Tau / spokes) * far, MathF.Cos(spoke * MathF.Tau / spokes) * far);
    }

    static void Family(Drawing page)
    {
        page.Strip(0, -5.2f, 11.4f, 2.4f, Palette.Leaf);
        page.Dot(4, 5, 1.3f, Palette.Marigold);
        page.Spider(-1.4f, -0.6f, 1.25f, Palette.Iris);
        page.Spider(2.8f, -2.6f, 0.6f, Palette.Coral);
        page.Spider(-4, -3.6f, 0.45f, Palette.Raspberry);
        page.Spider(0.8f, -4.6f, 0.4f, Palette.Lagoon);
    }

    static void Hero(Drawing page)
    {
        for (int i = 0; i < 12; i++) page.Strip(0, 0, 11, 0.5f, Palette.Tomato, i * 15);
        page.Cut(Outline.Corners(3), 0, -0.8f, 4.2f, Palette.Denim);      // a cape
        page.Spider(0, 0.6f, 1.5f, Palette.Plum);
        page.Strip(0, 0.95f, 2.9f, 0.24f, Palette.Tomato);
        page.Cut(Outline.Star, 0, 5.2f, 1.2f, Palette.Thread);
    }

    static void Parachute(Drawing page)
    {
        page.Dot(0, 2.6f, 3.6f, Palette.Tomato);
        page.Dot(0, 2.6f, 2.2f, Palette.Thread);
        page.Dot(0, 2.6f, 1, Palette.Tomato);
        page.Strip(0, 0.4f, 8, 4, 0x9fd0dc);
        foreach (float x in (float[])[-3.2f, -1.2f, 1.2f, 3.2f]) page.Line(0.1f, Palette.Thread, new(x, 2.4f), new(x * 0.1f, -1.6f));
        page.Spider(0, -2.8f, 1, Palette.Iris);
        foreach (var (x, y) in ((float, float)[])[(-4, -5.4f), (-3, -5.1f), (3.6f, 5.6f), (4.4f, 5.3f)])
            page.Dot(x, y, 0.8f, Palette.Thread);
    }

    static void FirstPrize(Drawing page)
    {
        foreach (int s in (int[])[-1, 1]) page.Strip(s * 1.2f, -3.8f, 1.7f, 4.6f, Palette.Denim, s * 14);
        page.Cut(Outline.Flower, 0, 1, 4.2f, Palette.Marigold);
        page.Dot(0, 1, 2.9f, Palette.Thread);
        page.Strip(0.2f, 1, 0.9f, 3.4f, Palette.Tomato);
        page.Strip(-0.4f, 2.1f, 1.5f, 0.7f, Palette.Tomato, 40);
    }

    static void TreasureMap(Drawing page)
    {
        page.Cut(static angle => 0.85f + 0.1f * MathF.Sin(3 * angle) + 0.06f * MathF.Sin(7 * angle), 0, 0, 5.4f, Palette.Sage);
        Vector2[] way =
        [
            new(-3.6f, -3.4f), new(-2.6f, -2.2f), new(-1.2f, -2), new(0, -1.2f), new(0.4f, 0.2f), new(1.2f, 1.4f), new(2.4f, 1.8f)
        ];
        foreach (var step in way) page.Dot(step.X, step.Y, 0.26f, Palette.Chestnut);
        foreach (int s in (int[])[-1, 1]) page.Strip(3.1f, 2.9f, 1.9f, 0.45f, Palette.Tomato, s * 45);
        foreach (var (x, y) in ((float, float)[])[(-2.4f, 2), (-1.4f, 2.8f), (-3, 3)])
            page.Cut(Outline.Corners(3), x, y, 0.9f, Palette.Leaf);
        page.Dot(2.2f, -2.6f, 1.1f, 0x9fd0dc);
    }

    /// <summary>For walls. Somebody always tries it.</summary>
    static void Hole(Drawing page)
    {
        page.Dot(0, 0.4f, 4.4f, Palette.Chestnut);
        page.Strip(0, -2.6f, 8.8f, 5.8f, Palette.Chestnut);
        page.Dot(0, 0.4f, 3.8f, Palette.Plum);
        page.Strip(0, -2.6f, 7.6f, 5.8f, Palette.Plum);
        foreach (int s in (int[])[-1, 1]) page.Dot(s * 0.7f, 0.4f, 0.36f, Palette.Marigold);
    }

    static void Hopscotch(Drawing page)
    {
        uint[] colors = [Palette.Tomato, Palette.Marigold, Palette.Leaf, Palette.Lagoon, Palette.Iris, Palette.Raspberry];
        (float X, float Y)[] squares = [(0, -5.2f), (0, -2.8f), (-1.4f, -0.4f), (1.4f, -0.4f), (0, 2), (0, 4.8f)];
        for (int i = 0; i < squares.Length; i++)
        {
            var (x, y) = squares[i];
            if (i == 5) page.Dot(x, y, 1.7f, colors[i]);
            else page.Strip(x, y, 2.2f, 2.2f, colors[i]);
            for (int k = 0; k <= i; k++) page.Dot(x + (k % 3 - 1) * 0.55f, y + (k < 3 ? 0.3f : -0.3f), 0.18f, Palette.Thread);
        }
    }

    static void Cat(Drawing page)
    {
        foreach (int s in (int[])[-1, 1])
        {
            page.Cut(Outline.Corners(3), s * 2.6f, 3.4f, 2.1f, Palette.Coral, s * -14);
            page.Cut(Outline.Corners(3), s * 2.6f, 3.3f, 1.1f, Palette.Petal, s * -14);
        }
        page.Dot(0, 0, 4.3f, Palette.Coral);
        foreach (int s in (int[])[-1, 1])
        {
            page.Dot(s * 1.6f, 0.9f, 0.95f, Palette.Thread);
            page.Strip(s * 1.6f, 0.9f, 0.4f, 1.5f, Palette.Plum);
            for (int i = 0; i < 3; i++) page.Strip(s * 3.9f, -1.1f - 0.6f * i, 2.6f, 0.13f, Palette.Plum, s * (10 - 12 * i));
        }
        page.Cut(Outline.Heart, 0, -0.9f, 0.7f, Palette.Raspberry);
        page.Line(0.16f, Palette.Plum, new(-1, -1.9f), new(-0.5f, -2.3f), new(0, -1.9f), new(0.5f, -2.3f), new(1, -1.9f));
    }
}
