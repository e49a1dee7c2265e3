using System.Runtime.Intrinsics;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Skeinvale.Engine;

/// <summary>
/// Goes through the solver's tree, solid by solid. It allocates nothing, unless things added in a row have made the tree deep.
/// </summary>
/// <param name="open">Room for the branches still to be looked into, <see cref="UsuallyOpen"/> at first.</param>
internal ref struct SolidSearch(DynamicTree tree, Span<int> open)
{
    public const int UsuallyOpen = 128;

    /// <summary>Which boxes are worth looking into.</summary>
    public interface IReach
    {
        bool Meets(in TreeBox box);
    }

    readonly ReadOnlySpan<DynamicTree.Node> nodes = tree.Nodes;
    readonly int root = tree.Root;
    Span<int> open = open;
    int left = -1;

    /// <summary>The next one whose box is met; null when there are no more. What is looked for may shrink on the way.</summary>
    public Solid? Next<T>(in T reach) where T : struct, IReach
    {
        if (left < 0)
        {
            open[0] = root;
            left = root == DynamicTree.NullNode ? 0 : 1;
        }
        while (left > 0)
        {
            ref readonly var node = ref nodes[open[--left]];
            if (!reach.Meets(node.ExpandedBox)) continue;
            if (node.Proxy != null) return (Solid)node.Proxy;
            if (left + 2 > open.Length)
            {
                var wider = new int[open.Length * 2];
                open.CopyTo(wider);
                open = wider;
            }
            open[left++] = node.Left;
            open[left++] = node.Right;
        }
        return null;
    }

    /// <summary>Whether the last one found is met by this as well.</summary>
    public readonly bool IsIn<T>(in T reach) where T : struct, IReach => reach.Meets(nodes[open[left]].ExpandedBox);

    /// <summary>A box.</summary>
    public readonly struct Around(JBoundingBox around) : IReach
    {
        // Whatever the fourth number of a tree's box is, it parts nothing.
        readonly Vector128<float> min = around.Min.ToGame().AsVector128().WithElement(3, float.NegativeInfinity),
            max = around.Max.ToGame().AsVector128().WithElement(3, float.PositiveInfinity);

        /// <summary>As far to every side.</summary>
        public Around(Vector3 middle, float reach) :
            this(new JBoundingBox((middle - new Vector3(reach)).ToSolver(), (middle + new Vector3(reach)).ToSolver())) { }

        public bool Meets(in TreeBox box) =>
            !(Vector128.GreaterThanAny(box.VectorMin, max) || Vector128.LessThanAny(box.VectorMax, min));
    }

    /// <summary>The way of a ball.</summary>
    /// <param name="inverse">One divided by its direction.</param>
    public readonly struct OnWay(Vector3 from, Vector3 inverse, float radius, float distance) : IReach
    {
        readonly Vector128<float> from = from.AsVector128(), inverse = inverse.AsVector128();

        public bool Meets(in TreeBox box) => Caster.IsOnWay(box.VectorMin, box.VectorMax, from, inverse, radius, distance);
    }
}
