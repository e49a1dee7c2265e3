namespace Skeinvale;

/// <summary>Who lives in the house. Their numbers, names and words stand with the conversations; here is how they look and move.</summary>
public static partial class Neighbours
{
    const float Reach = 2;          // units round its middle in which it notices players, whose own reach comes on top

    public static Template<WalkingNPC> MrsCrumb() => Talker("MrsCrumb", SpiderLook.Ant(Palette.Tomato, Palette.Leaf), static it =>
    {
        it.WearOnHead(Costumes.ChefHat);
        it.Wear("head", Costumes.Feelers(Palette.Tomato, Palette.Thread));
        it.Wear("body", Costumes.Scarf(Palette.Mustard, Palette.Cream));
        it.Hold(Costumes.WoodenSpoon);
    });

    /// <summary>Two of them run after the cook, and after each other.</summary>
    public static Template<WalkingNPC> Helper(int number) =>
        Talker($"helper {number}", SpiderLook.Ant(number == 1 ? Palette.Honey : Palette.Chestnut, Palette.Lagoon), it =>
        {
            it.WearOnHead(Costumes.KitchenCap);
            it.Wear("head", Costumes.Feelers(number == 1 ? Palette.Honey : Palette.Chestnut, Palette.Coral));
        }, size: 0.7f, talks: false);

    public static Template<WalkingNPC> Peppercorn() => Talker("Peppercorn", SpiderLook.Ant(Palette.Iron, Palette.Tomato), static it =>
    {
        it.WearOnHead(Costumes.BottleCap);
        it.Wear("head", Costumes.Feelers(Palette.Iron, Palette.Tomato));
        it.Hold(Costumes.Toothpick);
    });

    public static Template<WalkingNPC> Latch() => Talker("Latch", SpiderLook.Ant(Palette.Denim, Palette.Brass), static it =>
    {
        it.WearOnHead(Costumes.PorterCap);
        it.Wear("head", Costumes.Feelers(Palette.Denim, Palette.Brass));
        it.Hold(Costumes.BrassKey);
    });

    public static Template<WalkingNPC> Bobbin() =>
        Talker("Bobbin", SpiderLook.Of(Palette.Coral, Palette.Leaf), static it => it.WearOnHead(Costumes.Curlers), size: 1.15f,
            reach: 4.5f);       // from the egg cooker's rim

    public static Template<WalkingNPC> Velvet() =>
        Talker("Velvet", SpiderLook.Of(Palette.Iris, Palette.Mustard, Palette.Petal), static it =>
        {
            it.WearOnHead(Costumes.PinCushion);
            it.Wear("body", Costumes.TapeMeasure);
        }, reach: 4.5f);    // across the counter

    public static Template<WalkingNPC> Inkwell() => Talker("Inkwell", SpiderLook.Of(Palette.Denim, Palette.Plum), static it =>
    {
        it.WearOnHead(OfficeWear.EyeShade);
        it.Wear("head", OfficeWear.BowTie);
        it.Hold(OfficeWear.Quill);
    }, size: 1.1f);

    public static Template<WalkingNPC> Clip() => Talker("Clip", SpiderLook.Ant(Palette.Sage, Palette.Marigold), static it =>
    {
        it.WearOnHead(OfficeWear.PostCap);
        it.Wear("head", Costumes.Feelers(Palette.Sage, Palette.Marigold));
        it.Wear("body", OfficeWear.Satchel);
    });

    public static Template<WalkingNPC> Patch() => Talker("Patch", SpiderLook.Of(Palette.Petal, Palette.Denim, Palette.Cream), static it =>
    {
        it.WearOnHead(Rags.NeedleAndThread);
        it.Wear("head", Rags.OnHead);
        it.Wear("body", Rags.OnBody);
    });

    public static Template<WalkingNPC> Marshal() => Talker("Marshal", SpiderLook.Ant(Palette.Cocoa, Palette.Marigold), static it =>
    {
        it.WearOnHead(FrontierWear.SheriffHat);
        it.Wear("head", Costumes.Feelers(Palette.Cocoa, Palette.Tomato));
        it.Wear("head", FrontierWear.Badge);
        it.Wear("body", Costumes.Scarf(Palette.Tomato, Palette.Cream));
    }, size: 1.15f);

    public static Template<WalkingNPC> Twine() => Talker("Twine", SpiderLook.Of(Palette.Dusk, Palette.Denim), static it =>
    {
        it.WearOnHead(Costumes.Bun);
        it.Wear("head", Costumes.Glasses);
        it.Find("head").Add("knitting", new(0, -0.42f, 0.66f)).Add<Knitting>();
    }, size: 1.1f);

    public static Template<NPC> Dot() =>
        LittleOne("Dot", SpiderLook.Of(Palette.Petal, Palette.Tomato), static it => it.WearOnHead(Costumes.Bow));
    public static Template<NPC> Dash() =>
        LittleOne("Dash", SpiderLook.Of(Palette.Sage, Palette.Denim), static it => it.WearOnHead(Costumes.StripedHat));
    /// <summary>Joins from afar: up there one comes near, and falls off again before touching anybody.</summary>
    public static Template<NPC> Comma() =>
        LittleOne("Comma", SpiderLook.Of(Palette.Mustard, Palette.Lagoon), static it => it.WearOnHead(Costumes.Curl), reach: 20);

    /// <summary>Lets somebody walk a round, from its first point on; the points stand on the ground.</summary>
    public static WalkingNPC AddWalker(this Stage stage, Template<WalkingNPC> who, float speed, params ReadOnlySpan<Vector3> round)
    {
        var marker = AddMarker(stage, who.Name, speed, round);
        var walker = stage.Add(who, who.Name, round[0]);
        walker.splineFollower = marker;
        return walker;
    }

    /// <summary>As <see cref="AddWalker"/>, through the air.</summary>
    public static FlyingNPCHolder AddFlyer(this Stage stage, Template<FlyingNPCHolder> who, float speed, params ReadOnlySpan<Vector3> round)
    {
        var marker = AddMarker(stage, who.Name, speed, round);
        var flyer = stage.Add(who, who.Name, round[0]);
        (flyer.type, flyer.splineFollower) = (FlyingNPCType.FLYING, marker);
        return flyer;
    }

    static SplineFollower AddMarker(Stage stage, string who, float speed, ReadOnlySpan<Vector3> round)
    {
        var points = new SplinePoint[round.Length];
        for (int i = 0; i < points.Length; i++) points[i] = round[i];
        return stage.Root.Add($"{who}'s round")
            .Add<SplineFollower>(marker => (marker.Path, marker.Speed) = (new Spline(closed: true, points), speed));
    }

    /// <summary>Turns to whoever comes near, and stops for a talk.</summary>
    static Template<WalkingNPC> Talker(string name, Outfit look, Action<SceneObject> dress, float size = 1, float reach = Reach,
        bool talks = true) => new(name, it =>
    {
        var notices = Build(it, look, dress, size, reach);
        // Who stops for somebody can be talked to from there, and not only from a step nearer.
        if (talks) InteractableDialogue.Add(it, name, signHeight: 3 * size, reach: reach + 0.8f);
        return it.Add<WalkingNPC>(npc => (npc.notices, npc.interactionType) = (notices, WalkingNPC.InteractionType.DIALOGUE));
    });

    /// <summary>Trots behind the player who finds it, however far.</summary>
    static Template<NPC> LittleOne(string name, Outfit look, Action<SceneObject> dress, float reach = 5) => new(name, it =>
    {
        var notices = Build(it, look, dress, size: 0.58f, reach);
        var joy = it.Add("joy", new(0, 2, 0)).Add<Joy>();
        var cuddle = it.Add("cuddle", new(0, 0.75f, 0));
        cuddle.Layer = GameLayers.Trigger;
        cuddle.Add<SphereCollider>(static ball => (ball.IsTrigger, ball.Radius) = (true, 1.8f));
        cuddle.Add<FollowTrigger>().OnFollow.Add(joy.Show);
        return it.Add<NPC>(npc =>
        {
            (npc.notices, npc.followInfinitely, npc.distanceInLine) = (notices, true, 2.4f);
            npc.onFollowing.Add(joy.Show);
        });
    });

    static SphereCollider Build(SceneObject it, Outfit look, Action<SceneObject> dress, float size, float reach = Reach)
    {
        it.Transform.LocalScale = new Vector3(size);
        var body = SpiderTemplate.Build(it, look);
        body.movementSpeed = 12;        // they keep up with a strolling player
        body.Follower.waitForMeActivateDistance = 26;
        body.Follower.waitForMeDeactivateDistance = 12;
        body.yeetSound = body.jumpSound;
        dress(it);
        it.Add<Leaper>();
        it.Add<Lifeline>();
        it.Add<Catchable>();
        it.Add<Grooming>();
        it.Add<Moods>();
        var ear = it.Add("company", new(0, 0.75f, 0));
        ear.Layer = GameLayers.Interaction;
        return ear.Add<SphereCollider>(ball => (ball.IsTrigger, ball.Radius) = (true, reach));
    }

    /// <summary>Also on the ball of wool that some friends see instead.</summary>
    static void WearOnHead(this SceneObject it, Model hat)
    {
        var looks = it.Get<SpiderCustomization>()!;
        foreach (var mount in (Transform[])[looks.normalHatContainer, looks.ballHatContainer])
            mount.Object.Add("worn", new(0, 0.07f, 0)).Show(hat);
    }

    static void Wear(this SceneObject it, string part, Model thing) => it.Find(part).Show(thing);

    /// <summary>In the right paw.</summary>
    static void Hold(this SceneObject it, Model thing) =>
        it.Find("head").Add("held", new(0.27f, -0.46f, 0.66f), new(14, 0, -16)).Show(thing);

    static void Show(this SceneObject on, Model thing) =>
        on.Add(thing.Name).Add<ShellRenderer>(renderer => (renderer.Model, renderer.Shells) = (thing, 16));

    static SceneObject Find(this SceneObject it, string part) =>
        it.FindChildrenByName(part).FirstOrDefault()
            ?? throw new ArgumentException($"{it.Name} has no {part}.", nameof(part));
}
