namespace Skeinvale;

public sealed partial class KitchenScene
{
    const float TableTop = 37;
    static readonly Vector3 table = new(0, 0, 18);

    /// <summary>The table in the middle: a breakfast that somebody left standing.</summary>
    static void BuildTable(Stage stage)
    {
        var top = stage.Add(Tables.Table(88, 50, TableTop), "table", table);
        Viewpoint.Mark(stage, "table", table + new Vector3(-34, TableTop + 3.5f, 14), table + new Vector3(10, TableTop + 3, -12), 60);
        Viewpoint.Mark(stage, "above table", new(60, 90, 75), new(-10, 30, 0), 62);
    }
}
