namespace Skeinvale;

/// <summary>Lost buttons, set where curiosity leads.</summary>
public static class Coins
{
    const float Size = 0.3f, Height = 1.6f;     // units: by how much players reach further; how high they hover

    static readonly uint[] colors = [Palette.Marigold, Palette.Tomato, Palette.Leaf, Palette.Iris, Palette.Raspberry];

    /// <summary>The place is the ground below it.</summary>
    public static void Add(Stage stage, int id, Vector3 at) =>
        stage.Root.Add(Coin(id), $"coin {id}", at + new Vector3(0, Height, 0), new(0, id * 47 % 360, 0));

    /// <summary>Several at once, with numbers that run on.</summary>
    public static void Add(Stage stage, int firstId, params ReadOnlySpan<Vector3> at)
    {
        for (int i = 0; i < at.Length; i++) Add(stage, firstId + i, at[i]);
    }

    internal static Template<InteractableCoin> Coin(int id) => new("coin", it =>
    {
        it.Layer = GameLayers.Interaction;
        it.Add<SphereCollider>(static near => (near.IsTrigger, near.Radius) = (true, Size));
        uint color = colors[id % colors.Length];
        var button = it.Add("button");
        button.Add<Passerby>(static it => it.size = 1.5f);     // it hovers where neighbours talk
        button.Add<Spinner>(static spin => spin.speed = 70);
        button.Add<CollectibleStyleChanger>(style => (style.color, style.look) = (color, button.Add<MeshRenderer>()));
        var glitter = it.Add("glitter", new(0, 1.5f, 0)).Add<Particles>(burst =>
        {
            burst.Style = new ParticleStyle(PerSecond: 0, Burst: 14, Life: 0.5f, Speed: 7, Size: 0.5f, Gravity: 12, Spread: 75)
                { Shape = ParticleShape.Star, Glows = true };
            burst.Start = Color.Mix(Color.Hex(color), Color.White, 0.5f);   // to be seen on wood too
        });
        return it.Add<InteractableCoin>(coin => (coin.coinId, coin.collectionTime, coin.collectionEffect) = (id, 0.4f, glitter));
    });
}
