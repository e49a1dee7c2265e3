using System.Runtime.InteropServices;

namespace Skeinvale.Engine;

/// <summary>
/// Knows whose shadows stay in the room's map: what stands still throws the same one in every frame. Where something comes to rest,
/// moves off or leaves, only that piece of the map is drawn anew.
/// </summary>
internal sealed class StillShadows
{
    /// <summary>Who has not moved for so many frames stands still.</summary>
    const int Patience = 30;

    public readonly record struct Caster(MeshRenderer Renderer, int Changes, MapPiece Piece);

    readonly List<Caster> casters = [];
    Matrix4x4 light;
    MapPiece traces = MapPiece.Whole;

    /// <summary>Where the shadows that stay have to be drawn anew.</summary>
    public MapPiece Stale { get; private set; }

    /// <summary>Where the map still shows what the last frame showed: there the shadows that stay are put back.</summary>
    public MapPiece Old { get; private set; }

    public ReadOnlySpan<Caster> Casters => CollectionsMarshal.AsSpan(casters);

    /// <param name="towardsLight">From the room to the map.</param>
    /// <param name="smallest">Things of a smaller radius throw no shadow.</param>
    public void Follow(List<MeshRenderer> things, in Matrix4x4 towardsLight, float smallest)
    {
        Stale = light == towardsLight ? MapPiece.None : MapPiece.Whole;
        light = towardsLight;
        int kept = 0;
        foreach (var caster in Casters)
        {
            if (Stale != MapPiece.Whole && StillCasts(caster.Renderer) && caster.Renderer.Place.Changes == caster.Changes)
                casters[kept++] = caster;
            else
            {
                caster.Renderer.HasStillShadow = false;
                Stale = Stale.With(caster.Piece);
            }
        }
        casters.RemoveRange(kept, casters.Count - kept);
        foreach (var thing in things)
        {
            if (thing.HasStillShadow || thing.Place.StillFor < Patience || thing.Place.Radius < smallest || !StillCasts(thing)) continue;
            var piece = PieceOf(thing.Place.Center, thing.Place.Radius);
            if (piece == MapPiece.None) continue;
            thing.HasStillShadow = true;
            casters.Add(new Caster(thing, thing.Place.Changes, piece));
            Stale = Stale.With(piece);
        }
        Old = traces.With(Stale);
        traces = MapPiece.None;
    }

    /// <summary>In this frame something throws a shadow that does not stay.</summary>
    public void Leave(Vector3 center, float radius) => traces = traces.With(PieceOf(center, radius));

    /// <summary>What fades or is cut out by a picture may change without moving.</summary>
    static bool StillCasts(MeshRenderer thing) => thing.StockIndex >= 0 && thing.Shadows != ShadowMode.Off && !thing.IsCutAnywhere;

    MapPiece PieceOf(Vector3 center, float radius)
    {
        if (light.M34 != 0) return MapPiece.Whole;       // a lamp's rays part
        var middle = Vector3.Transform(center, light);
        float half = radius * new Vector3(light.M11, light.M21, light.M31).Length();
        return MapPiece.Around(new Vector2(middle.X, middle.Y), half);
    }
}
