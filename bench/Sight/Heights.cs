using System.Globalization;
using System.Text;

namespace Skeinvale.Bench;

/// <summary>Where a spider on a wall or on the ceiling has nothing near that invites it on.</summary>
static class Heights
{
    const float Step = 10, Near = 18;       // units
    static readonly Collider[] found = new Collider[64];

    public static void Print(string scene)
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new NamedRoom(scene));
        game.Step(0.2f);
        var size = RoomSpace.Instance!.size;
        var middle = new Vector3(0, size.Y / 2, 0);
        Side("ceiling, seen from below, the window at the top", Vector3.UnitY, -Vector3.UnitX, Vector3.UnitZ);
        Side("left wall", Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitY);
        Side("right wall", -Vector3.UnitX, -Vector3.UnitZ, -Vector3.UnitY);
        Side("window wall", -Vector3.UnitZ, Vector3.UnitX, -Vector3.UnitY);
        Side("back wall", Vector3.UnitZ, -Vector3.UnitX, -Vector3.UnitY);

        void Side(string name, Vector3 outwards, Vector3 across, Vector3 down)
        {
            float wide = MathF.Abs(Vector3.Dot(size, across)), high = MathF.Abs(Vector3.Dot(size, down));
            int bare = 0, all = 0;
            var map = new StringBuilder();
            for (float y = Step / 2 - high / 2; y < high / 2; y += Step)
            {
                map.Append(string.Create(CultureInfo.InvariantCulture, $"{Vector3.Dot(middle + down * y, Vector3.Abs(down)),6:0}  "));
                for (float x = Step / 2 - wide / 2; x < wide / 2; x += Step)
                {
                    if (Wall(middle + across * x + down * y, outwards) is not { } at) { map.Append(' '); continue; }
                    all++;
                    bool isBare = !HasThing(at);
                    if (isBare) bare++;
                    map.Append(isBare ? '.' : '#');
                }
                map.AppendLine();
            }
            Console.WriteLine($"{name}: {bare * 100 / Math.Max(1, all)} % have nothing within {Near}; columns go from "
                + $"{Vector3.Dot(-across * wide / 2, Vector3.Abs(across)):0} to {Vector3.Dot(across * wide / 2, Vector3.Abs(across)):0}, a step is {Step}");
            Console.WriteLine(map);
        }
    }

    /// <summary>The room's side in that direction, whatever stands before it.</summary>
    static Vector3? Wall(Vector3 from, Vector3 way)
    {
        for (int i = 0; i < 60 && Physics.CastRay(from, way, 400, CameraJudge.Solid, out var hit); i++)
        {
            if (RoomSide.Has(hit.Collider)) return hit.Point;
            from = hit.Point + way;
        }
        return null;
    }

    static bool HasThing(Vector3 at)
    {
        int count = Physics.OverlapSphere(at, Near, CameraJudge.Solid, found);
        for (int i = 0; i < count; i++) if (!RoomSide.Has(found[i])) return true;
        return false;
    }
}
