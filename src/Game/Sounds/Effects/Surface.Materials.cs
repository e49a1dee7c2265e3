namespace Skeinvale;

// Ratios of tones are measured ones, of planks, cups, lids and boxes, where somebody has published them.
sealed partial record Surface
{
    static readonly float[] plank = [1, 1.47f, 2.09f, 2.56f, 3.4f, 4.3f, 5.5f], box = [1, 1.58f, 2.24f, 2.92f, 3.9f, 5.1f],
        cup = [1, 1.06f, 2.32f, 2.41f, 4.25f, 4.36f, 6.63f], glass = [1, 1.86f, 3.25f, 4.95f, 6.6f],
        lid = [1, 1.73f, 3.2f, 4.6f, 6.23f, 6.27f, 7.4f, 9.92f];

    // What rings.
    public static readonly Surface
        Wood = new(430, plank) { Loss = 0.03f, Held = 70, Contact = 0.0005f, Noise = 0.35f, Low = 300, High = 3200 },
        Ceramic = new(1120, cup) { Loss = 0.004f, Held = 45, Contact = 0.00025f, Noise = 0.3f, Low = 900, High = 5000 },
        Glass = new(1500, glass) { Loss = 0.0015f, Held = 60, Contact = 0.00022f, Noise = 0.25f, Low = 1500, High = 6500 },
        Metal = new(470, lid) { Loss = 0.002f, Held = 38, Contact = 0.0003f, Noise = 0.3f, Low = 900, High = 5000 },
        Plastic = new(620, box) { Loss = 0.05f, Held = 75, Contact = 0.00035f, Noise = 0.7f, Low = 900, High = 5000 },
        Stone = new(980, box)
        {
            Loss = 0.02f, Held = 170, Contact = 0.0003f, Ring = 0.6f, Noise = 1.4f, Low = 900, High = 4600, Crumbs = 3,
            Crumbling = 0.008f
        },
        Keyboard = new(760, box)
        {
            Loss = 0.04f, Held = 140, Contact = 0.0003f, Ring = 0.8f, Noise = 0.8f, Low = 900, High = 5000, Crumbs = 3,
            Crumbling = 0.016f
        },
        Web = new(300, [1, 2.01f, 3.03f]) { Loss = 0.03f, Held = 22, Contact = 0.0012f, Noise = 0.25f, Low = 300, High = 1800 },
        MusicWeb = new(440, [1, 2, 3])
        {
            Loss = 0.0008f, Held = 5, Contact = 0.0012f, Noise = 0.08f, Low = 500, High = 2000, Scale = [0, 2, 4, 7, 9, 12]
        };

    // What gives way.
    public static readonly Surface
        Cloth = new(120, [1, 1.7f])
        {
            Loss = 0.2f, Held = 50, Contact = 0.004f, Ring = 0.7f, Noise = 0.8f, Low = 120, High = 900, Crumbs = 3, Crumbling = 0.006f
        },
        Fruit = new(210, box) { Loss = 0.12f, Held = 60, Contact = 0.0025f, Noise = 0.5f, Low = 150, High = 1400 },
        Grass = new(160, [1])
        {
            Loss = 0.1f, Held = 60, Contact = 0.003f, Ring = 0.1f, Noise = 1, Low = 900, High = 5200, Crumbs = 26, Crumbling = 0.022f
        },
        Sand = new(150, [1])
        {
            Loss = 0.1f, Held = 90, Contact = 0.003f, Ring = 0.05f, Noise = 1, Low = 1400, High = 6000, Crumbs = 70, Crumbling = 0.016f
        },
        Snow = new(140, [1])
        {
            Loss = 0.1f, Held = 60, Contact = 0.004f, Ring = 0.12f, Noise = 1, Low = 500, High = 2800, Crumbs = 45, Crumbling = 0.02f
        },
        Paper = new(260, [1, 1.6f])
        {
            Loss = 0.1f, Held = 90, Contact = 0.001f, Ring = 0.15f, Noise = 1, Low = 900, High = 5200, Crumbs = 9, Crumbling = 0.022f
        };

    /// <summary>In the order of the values of "step_material" and "collision_material".</summary>
    static readonly Surface[] steppedOn =
    [
        Grass, Wood, Web, Stone, Sand, Metal, Glass, Plastic, Paper, Snow, Cloth, Keyboard, Ceramic, MusicWeb
    ];

    /// <summary>Its value of those parameters.</summary>
    public int Number => Array.IndexOf(steppedOn, this);
}
