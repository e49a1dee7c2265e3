namespace Skeinvale;

public sealed partial class AtticScene
{
    /// <summary>Piles of books fill the gaps under the slope: steps for the timid, towers for the bold.</summary>
    static void PileBooks(Stage room)
    {
        var stage = room.Part("books");
        Pile("travel", new(56, 0, 19), 0, (Palette.Denim, 2.2f), (Palette.Coral, 1.8f), (Palette.Mustard, 2.4f), (Palette.Sage, 1.6f));
        Pile("cookery", new(56, 0, 8), 4, (Palette.Tomato, 2.4f), (Palette.Cream, 1.8f), (Palette.Mint, 2));
        Pile("garden", new(54.6f, 0, -11), 0, (Palette.Leaf, 2.4f), (Palette.Petal, 2), (Palette.Birch, 1.6f), (Palette.Denim, 2.2f),
            (Palette.Coral, 1.4f));
        Pile("spider", new(55, 0, -36), 80, (Palette.Iris, 2.6f), (Palette.Cream, 2), (Palette.Raspberry, 1.8f));
        Pile("winter", new(-50, 0, 109), 6, (Palette.Cocoa, 2.6f), (Palette.Sage, 2.2f), (Palette.Mustard, 1.8f), (Palette.Tomato, 2));
        Pile("summer", new(-12, 0, 60), -20, (Palette.Mustard, 2), (Palette.Lagoon, 1.6f));

        void Pile(string about, Vector3 at, float turn, params (uint Color, float Thick)[] books)
        {
            for (int i = 0; i < books.Length; i++)
            {
                stage.Add(Books.Book(books[i].Color, 8 - 0.4f * i, books[i].Thick, 5.6f - 0.2f * i),
                    $"{about} book {i + 1}", at, turn + i * 37 % 13 - 6);
                at.Y += books[i].Thick;
            }
        }
    }
}
