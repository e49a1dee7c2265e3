using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>A place on the couch for three thick books, one upon another: from there one looks over the table.</summary>
public sealed class BookTower : Component
{
    public const int Count = 3;
    const float Wide = 9.6f, Thick = 2.6f, Deep = 8, Board = 0.9f;

    /// <summary>Units above the couch where one sits.</summary>
    public const float Top = Board + Count * Thick;

    public readonly Signal onFinished = new();

    readonly MagneticLock[] places = new MagneticLock[Count];

    public bool IsFinished { get; private set; }

    public static Template<BookTower> Template { get; } = new("book tower", static it =>
    {
        // A board, for the couch is too soft to build on.
        it.Layer = GameLayers.Ground;
        it.Look("book board", static kit => new Mesh()
                .Add(kit.Box(Wide + 1.8f, Board, Deep + 1.8f, 0.3f).Paint(Palette.Honey, Finish.Wood), new(0, Board / 2, 0))
                .Add(kit.Box(Wide, 0.06f, Deep, 0).Paint(Palette.Petal, Finish.Cloth), new(0, Board + 0.01f, 0))
                .Add(kit.Plate(Outline.Heart, 2.6f, 0.1f).Paint(Palette.Raspberry, Finish.Cloth), new(0, Board + 0.03f, 0), new(-90, 0, 0)))
            .MadeOf(Wood).SolidBlock(Wide + 1.8f, Board, Deep + 1.8f);
        return it.Add<BookTower>(tower =>
        {
            for (int i = 0; i < Count; i++)
            {
                tower.places[i] = it.AddLock($"place {i + 1}", new(0, Board + i * Thick + 0.05f, 0), reach: 9,
                    MagneticObjectType.BookThick, "event:/game/objects/magnet");
                tower.places[i].ConfigureMagneticLock(distance: 7);
                if (i > 0) tower.places[i].initialMagneticLockState = MagneticLock.MagneticLockState.Disabled;
            }
        });
    });

    public static Template<RigidBody> Book(uint color) => new($"thick book {color:x6}", it =>
    {
        it.Look($"thick book {color:x6}", kit =>
        {
            var book = new Mesh()
                .Add(kit.Box(Wide - 0.5f, Thick - 0.5f, Deep - 0.5f, 0.1f).Paint(Palette.Thread, Finish.Paper), new(0.1f, Thick / 2, 0))
                .Add(kit.Box(0.7f, Thick, Deep, 0.3f).Paint(color, Finish.Cloth), new(0.35f - Wide / 2, Thick / 2, 0));
            foreach (int s in (int[])[0, 1])
                book.Add(kit.Box(Wide, 0.36f, Deep, 0.14f).Paint(color, Finish.Cloth), new(0, 0.18f + s * (Thick - 0.36f), 0));
            return book.Add(kit.Plate(Outline.Heart, 1.7f, 0.1f).Paint(Palette.Brass), new(0, Thick + 0.02f, 0), new(-90, 0, 0));
        }).MadeOf(Paper).SolidBlock(Wide, Thick, Deep);
        it.FitsSocket(MagneticObjectType.BookThick);
        return it.MakeMovable(1);
    });

    protected override void Created()
    {
        foreach (var place in places) Listen(place.onMagneticLockActivated, Grow);
    }

    /// <summary>The next book goes on top; with the last one the tower stands firm.</summary>
    void Grow()
    {
        if (IsFinished) return;
        foreach (var place in places)
        {
            if (place.State == MagneticLock.MagneticLockState.Locked) continue;
            place.EnableMagneticLock();
            return;
        }
        IsFinished = true;
        foreach (var place in places) place.ConnectedObject!.GetRigidbody().IsKinematic = true;
        onFinished.Raise();
    }

    /// <summary>It has stood since the last visit.</summary>
    public void Build(SceneObject[] books)
    {
        for (int i = 0; i < Count; i++)
            if (places[i].State != MagneticLock.MagneticLockState.Locked) places[i].LockInstantly(books[i].Get<MagneticObject>()!, 0);
    }
}
