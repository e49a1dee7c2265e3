namespace Skeinvale;

/// <summary>Those who carried the game along before it was done, by how they did.</summary>
public sealed class SupporterSO
{
    public string[] cobwebConnoisseurs = [], cozyCrawlers = [], itsyBitsySupporters = [], caffeinatedCrawlers = [];

    public void SortAlphabetically()
    {
        foreach (var names in (ReadOnlySpan<string[]>)[cobwebConnoisseurs, cozyCrawlers, itsyBitsySupporters, caffeinatedCrawlers])
            Array.Sort(names, StringComparer.Ordinal);
    }
}

/// <summary>One kind of supporters: their names, in two columns.</summary>
public sealed class CreditsPopulator : Component
{
    public enum SupporterCategories { CobwebConnoisseurs = 0, CozyCrawlers = 1, ItsyBitsySupporters = 2, CaffeinatedCrawlers = 3 }

    const float LineHeight = 44;

    public SupporterSO supporterSo = null!;
    public SupporterCategories supporterCategory;

    Area layoutGroupLeftColumn = null!, layoutGroupRightColumn = null!;

    protected override void Created()
    {
        var columns = Object.Get<Area>()!;
        columns.Object.Add<Layout>(static layout => (layout.Kind, layout.Gap) = (Flow.Row, 0));
        (layoutGroupLeftColumn, layoutGroupRightColumn) = (columns.AddColumn("left", gap: 0), columns.AddColumn("right", gap: 0));
        layoutGroupLeftColumn.Grows = layoutGroupRightColumn.Grows = 1;
    }

    protected override void FirstFrame() => PopulateSupporterNames();

    public void PopulateSupporterNames()
    {
        var names = GetSupporterNamesFromSO();
        Log.Info($"Populating {Object.Name} names with {names.Length} names found from SO array");
        foreach (var column in (ReadOnlySpan<Area>)[layoutGroupLeftColumn, layoutGroupRightColumn])
            for (int i = column.Transform.ChildCount - 1; i >= 0; i--) column.Transform.Child(i).Object.Destroy();
        int left = (names.Length + 1) / 2;
        for (int i = 0; i < names.Length; i++)
        {
            var box = (i < left ? layoutGroupLeftColumn : layoutGroupRightColumn).AddText("name", 30, FontWeight.Bold);
            (box.IsRich, box.Text, box.Across, box.Area.Size) = (false, names[i], Align.Middle, new Vector2(0, LineHeight));
        }
        Object.Get<Area>()!.Size = new Vector2(0, left * LineHeight);
    }

    public string[] GetSupporterNamesFromSO() => supporterCategory switch
    {
        SupporterCategories.CobwebConnoisseurs => supporterSo.cobwebConnoisseurs,
        SupporterCategories.CozyCrawlers => supporterSo.cozyCrawlers,
        SupporterCategories.ItsyBitsySupporters => supporterSo.itsyBitsySupporters,
        _ => supporterSo.caffeinatedCrawlers,
    };
}
