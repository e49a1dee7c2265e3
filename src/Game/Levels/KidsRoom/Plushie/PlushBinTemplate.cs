using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>A flat crate in which plush parts wait to be friends again.</summary>
static class PlushBinTemplate
{
    public const float Floor = 0.5f, Wide = 12.4f, Deep = 11.6f;

    /// <summary>Low enough that a spider looks over its side.</summary>
    public static Template<EnvironmentMaterial> In(uint color = Palette.Coral) => new($"plush bin {color:x6}", it =>
    {
        const float high = 2, wall = 0.5f;
        (Vector3 Size, Vector3 At)[] boards =
        [
            (new(Wide - wall, Floor, Deep - wall), new(0, Floor / 2, 0)), (new(Wide, high, wall), new(0, high / 2, (Deep - wall) / 2)),
            (new(Wide, high, wall), new(0, high / 2, (wall - Deep) / 2)),
            (new(wall, high, Deep), new((Wide - wall) / 2, high / 2, 0)), (new(wall, high, Deep), new((wall - Wide) / 2, high / 2, 0)),
        ];
        it.Layer = GameLayers.Ground;
        it.Look($"plush bin {color:x6}", kit =>
        {
            var bin = new Mesh();
            for (int i = 0; i < boards.Length; i++)
                bin.Add(
                    kit.Box(boards[i].Size.X, boards[i].Size.Y, boards[i].Size.Z, 0.15f)
                        .Paint(i == 0 ? Palette.Honey : color, i == 0 ? Finish.Wood : Finish.Gloss),
                    boards[i].At);
            return bin;
        }).MadeOf(Wood);
        foreach (var (size, at) in boards) it.SolidBox(size, at);
        return it.Get<EnvironmentMaterial>()!;
    });
}
