namespace Skeinvale.Engine;

// Putting the net in order after threads came, went or were tied elsewhere.
internal sealed partial class StrandNet
{
    void Settle()
    {
        if (isStale) TieUp();
    }

    /// <summary>Before casts: those that are gone are passed over, only new ones must be known.</summary>
    void KnowNew()
    {
        if (hasNew) TieUp();
    }

    void TieUp()
    {
        isStale = hasNew = false;
        var whole = strands.FindAll(static strand => strand.IsWhole);
        foreach (var strand in strands)
        {
            if (strand.IsWhole || strand.Place < 0) continue;
            strand.Place = -1;
            LetGo(strand);
        }
        var known = knots.ConvertAll(StateOf);
        for (int i = 0; i < knots.Count; i++) knots[i].Place = i;
        var sleepers = Sleepers();

        var groups = new Groups(knots.Count + whole.Count);
        for (int i = 0; i < whole.Count; i++)
        {
            // Pins tie nothing: two webs on one nail move each for itself.
            if (!whole[i].From!.IsPinned) groups.Join(whole[i].From!.Place, knots.Count + i);
            if (!whole[i].To!.IsPinned) groups.Join(whole[i].To!.Place, knots.Count + i);
        }
        var webOf = new Dictionary<int, int>();
        var linesOf = new List<List<int>>();
        for (int i = 0; i < whole.Count; i++)
        {
            int root = groups.Of(knots.Count + i);
            if (!webOf.TryGetValue(root, out int web))
            {
                webOf[root] = web = linesOf.Count;
                linesOf.Add([]);
            }
            linesOf[web].Add(i);
        }

        PlaceKnots(known, i => webOf.GetValueOrDefault(groups.Of(i), -1), linesOf.Count);
        PlaceStrands(whole, linesOf, sleepers);
        tree.Build(lines, nodes);
    }

    Node StateOf(Knot knot)
    {
        var body = knot.Body?.Solver;
        var at = knot.Transform.Position;
        var node = knot.Place >= 0 ? nodes[knot.Place] : new Node { At = at, Before = at };
        if (node.Body != body && body != null) node.Anchor = Seen(node.At, body);
        node.Body = body;
        node.Lightness = knot.IsPinned || body != null ? 0 : 1 / knot.Mass;
        if (node.Lightness == 0) node.Speed = default;
        node.Drag = knot.Damping;
        return node;
    }

    Dictionary<Strand, (Web Web, Line Line)> Sleepers()
    {
        var sleepers = new Dictionary<Strand, (Web, Line)>();
        foreach (var web in webs)
            if (web.IsAsleep)
                for (int i = web.Line; i < web.LinesEnd; i++) sleepers[strandAt[i]] = (web, lines[i]);
        return sleepers;
    }

    /// <summary>First those that don't move by themselves, then the free ones of each web in a row.</summary>
    void PlaceKnots(List<Node> known, Func<int, int> webOf, int webCount)
    {
        var order = new List<int>[webCount + 1];
        for (int i = 0; i < order.Length; i++) order[i] = [];
        for (int i = 0; i < known.Count; i++)
        {
            bool isFree = known[i].Lightness > 0;
            order[isFree ? webOf(i) + 1 : 0].Add(i);
        }
        var placed = new Knot[known.Count];
        nodes = new Node[known.Count];
        webs.Clear();
        int at = 0;
        for (int web = -1; web < webCount; web++)
        {
            int first = at;
            foreach (int i in order[web + 1])
            {
                nodes[at] = known[i] with { Web = web };
                placed[at++] = knots[i];
            }
            if (web >= 0) webs.Add(new Web { Node = first, NodesEnd = at });
        }
        knotAt = placed;
        for (int i = 0; i < at; i++) knotAt[i].Place = i;
    }

    void PlaceStrands(List<Strand> whole, List<List<int>> linesOf, Dictionary<Strand, (Web Web, Line Line)> sleepers)
    {
        (lines, strandAt, meeting) = (new Line[whole.Count], new Strand[whole.Count], 0);
        int at = 0;
        for (int number = 0; number < webs.Count; number++)
        {
            var web = webs[number];
            web.Line = at;
            bool sleeps = true;
            Web? before = null;
            foreach (int i in linesOf[number])
            {
                var strand = whole[i];
                int a = strand.From!.Place, b = strand.To!.Place;
                bool isTied = nodes[a].Body != null || nodes[b].Body != null;
                // Solved for the speed that the pull itself brings about: no stiffness and no lightness makes it explode.
                float time = PhysicsWorld.SubstepSeconds, pull = time * strand.Spring, give = time * (strand.Damper + pull);
                float softness = 1 / (1 + give * (nodes[a].Lightness + nodes[b].Lightness));
                lines[at] = new Line
                {
                    A = a, B = b, Web = number, Slack = strand.MaxDistance, Radius = strand.Radius, Pull = pull, Give = give,
                    Softness = softness, IsTied = isTied, WayAtRest = nodes[b].At - nodes[a].At
                };
                if (nodes[a].Body != null && !web.Tied.Contains(a)) web.Tied.Add(a);
                if (nodes[b].Body != null && !web.Tied.Contains(b)) web.Tied.Add(b);
                meeting |= Layers.Meeting[strand.Object.Layer];
                sleeps &= sleepers.TryGetValue(strand, out var was) && (before ??= was.Web) == was.Web && lines[at].PullsAs(was.Line);
                bool isNew = strand.Place < 0;
                (strandAt[at], strand.Place) = (strand, at);
                if (isNew) Show(at, nodes[a].At, nodes[b].At);      // who steps on it before the next physics step would be carried along
                at++;
            }
            web.LinesEnd = at;
            // A web sleeps on if nothing of it changed.
            web.IsAsleep = sleeps && before!.LinesEnd - before.Line == at - web.Line;
            if (web.IsAsleep) web.LoadAtRest = before!.LoadAtRest;
        }
    }

    /// <summary>Which of many things hang together.</summary>
    readonly struct Groups
    {
        readonly int[] parents;

        public Groups(int count)
        {
            parents = new int[count];
            for (int i = 0; i < count; i++) parents[i] = i;
        }

        public int Of(int i)
        {
            while (parents[i] != i) i = parents[i] = parents[parents[i]];
            return i;
        }

        public void Join(int a, int b) => parents[Of(a)] = Of(b);
    }
}
