namespace Skeinvale;

/// <summary>Nothing on.</summary>
static class Bare
{
    public static Template<Hat> Head() => new("no hat", static it => it.Add<Hat>());
    public static Template<Accessory> Neck() => new("no accessory", static it => it.Add<Accessory>());
    public static Template<Shoe> Feet() => new("no shoe", static it => it.Add<Shoe>());
}
