namespace Skeinvale;

/// <summary>The place for a snack: three wishes shine there in turn, until one is fulfilled.</summary>
public sealed class MovieNightSnackHolograms : Component
{
    public float graphicSwapPeriod = 2, flicker = 0.15f;        // seconds

    public readonly Signal onHologramsEnabledEvent = new();
    public readonly Signal<SnackForMovie> onSnackPlacedEvent = new();

    static readonly SnackForMovie[] snacks = [SnackForMovie.Chips, SnackForMovie.Chocolate, SnackForMovie.Pizza];

    readonly MagneticLock[] sockets = new MagneticLock[snacks.Length];
    readonly SceneObject[] pictures = new SceneObject[snacks.Length];
    Routine? swapping;

    bool HasSnack => Array.Exists(sockets, static it => it.State == MagneticLock.MagneticLockState.Locked);

    public static Template<MovieNightSnackHolograms> Template { get; } = new("snack mat", static it =>
    {
        it.Look("snack mat", static kit => new Mesh()
            .Add(kit.Turned((0, 0), (4.4f, 0), (4.4f, 0.12f), (0, 0.14f)).Paint(Palette.Petal, Finish.Cloth))
            .Add(kit.Turned((4.1f, 0.15f), (3.9f, 0.15f)).Paint(Palette.Raspberry, Finish.Cloth)));
        it.Add<MovieNightSnackHolograms>(wishes =>
        {
            for (int i = 0; i < snacks.Length; i++)
            {
                wishes.sockets[i] = it.AddLock($"place for {snacks[i]}", new(0, 0.15f, 0), reach: 5, FilmSnacks.Type(snacks[i]),
                    "event:/game/objects/magnet");
                wishes.sockets[i].initialMagneticLockState = MagneticLock.MagneticLockState.Disabled;
                wishes.sockets[i].ConfigureMagneticLock(distance: 4);
                wishes.pictures[i] = FilmSnacks.AddWish(it, snacks[i]);
                wishes.pictures[i].IsActive = false;
            }
        });
        return it.Get<MovieNightSnackHolograms>()!;
    });

    protected override void Created()
    {
        for (int i = 0; i < sockets.Length; i++)
        {
            int snack = i;
            Listen(sockets[i].onMagneticLockActivated, () => Placed(snack));
        }
    }

    public void EnableHolograms()
    {
        if (HasSnack || swapping is { IsRunning: true }) return;
        foreach (var socket in sockets) socket.EnableMagneticLock();
        swapping = Run(Swap());
        onHologramsEnabledEvent.Raise();
    }

    IEnumerator<Wait> Swap()
    {
        for (int shown = 0; ; shown = (shown + 1) % pictures.Length)
        {
            Show(shown);
            yield return Wait.Seconds(graphicSwapPeriod - flicker);
            Show(-1);
            yield return Wait.Seconds(flicker);
        }
    }

    void Show(int picture)
    {
        for (int i = 0; i < pictures.Length; i++) pictures[i].IsActive = i == picture;
    }

    /// <summary>One is enough.</summary>
    void Placed(int snack)
    {
        swapping?.Stop();
        Show(-1);
        for (int i = 0; i < sockets.Length; i++)
            if (i != snack) sockets[i].DisableMagneticLock();
        onSnackPlacedEvent.Raise(snacks[snack]);
    }

    /// <summary>It lies there from the beginning.</summary>
    public void Serve(SnackForMovie snack, MagneticObject it)
    {
        var socket = sockets[Array.IndexOf(snacks, snack)];
        socket.EnableMagneticLock();
        socket.LockInstantly(it, 0);
    }
}
