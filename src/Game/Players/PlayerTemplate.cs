namespace Skeinvale;

/// <summary>Builds a player: a spider, the camera that follows it, and the player's own part of the screen.</summary>
public static class PlayerTemplate
{
    static readonly Template<PlayerRoot>[] all = [.. Enumerable.Range(0, MultiplayerRegistry.MaxPlayers).Select(id => new Template<PlayerRoot>("player", it => Build(it, id)))];

    /// <summary>A player in the colours that go with this number.</summary>
    public static Template<PlayerRoot> For(int playerId) => all[Math.Clamp(playerId, 0, all.Length - 1)];

    static PlayerRoot Build(SceneObject it, int player)
    {
        var spider = it.Add("spider");
        spider.Home = it.Transform;
        spider.Add<PlayerInput>(input => input.Map = PlayerActions.Playing);
        var body = SpiderTemplate.Build(spider, SpiderLook.OfPlayer(player), isPlayer: true);
        var camera = AddCameraRig(it);
        AddScreen(it, player, camera);
        WebToolTemplate.Build(it.Add("web tool"), body);
        return it.Add<PlayerRoot>();
    }

    static void AddScreen(SceneObject it, int player, Camera camera)
    {
        var canvas = it.AddCanvas("screen", sorting: 40);
        (canvas.Within, canvas.Player) = (camera, player);
        var curtain = canvas.Area.AddArea("curtain").Object.Add<Image>();
        curtain.Tint = Color.Hex(Palette.Plum) with { A = 0 };
        // On a canvas of their own: they move all the time, and what lies still need not be laid out with them.
        var signs = it.AddCanvas("signs", sorting: 10);
        (signs.Within, signs.Player) = (camera, player);
        canvas.Object.Add<GameplayUI>(screen => (screen.curtain, screen.signs) = (curtain, signs));
    }

    static Camera AddCameraRig(SceneObject it)
    {
        var rig = it.Add("camera rig");
        var follow = rig.Add("follow point");
        var yaw = follow.Add("yaw");
        var pitch = yaw.Add("pitch");
        var input = rig.Add("input frame");
        var eye = rig.Add("camera");
        var camera = eye.Add<Camera>();
        eye.Add<Ear>();
        eye.Add<CameraWaterTrigger>();

        var look = pitch.Add<CameraMouseLook>(l => l.yawTransform = yaw.Transform);
        var point = follow.Add<FollowTarget>(f => f.defaultSpiderOffset = new Vector3(0, 2.2f, 0));
        point.dialogueTarget = rig.Add("between two who talk").Add<DialogueFocus>();
        var flight = rig.Add("free look");
        flight.IsActive = false;
        var freeLook = flight.Add<FreeLookCamera>(f => f.lookTarget = pitch.Transform);
        var solid = LayerMask.Of("Ground", "WebbedObjectWithCameraCollision", "Movable", "WebbedObject");
        rig.Add<CameraReach>(r => r.obstacles = solid);
        rig.Add<ClearView>(view => view.things = solid);
        var driver = rig.Add<CameraDriver>(d =>
        {
            d.mainCamera = camera;
            d.look = look;
            d.follow = point;
            d.freeLook = flight.Transform;
        });
        var zoom = pitch.Add<CameraZoom>(z => z.driver = driver);
        var wardrobe = rig.Add("wardrobe camera").Add<Camera>(static c => (c.FieldOfView, c.IsEnabled) = (40, false));
        rig.Add<CameraController>(c =>
        {
            c.mainCamera = camera;
            c.wardrobeCamera = wardrobe;
            c.driver = driver;
            c.cameraZoom = zoom;
            c.followCameraFollowTarget = point;
            c.followCameraMouseLook = look;
            c.inputTransform = input.Transform;
            c.freeLookCamera = freeLook;
        });
        return camera;
    }
}
