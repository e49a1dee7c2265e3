namespace Skeinvale;

/// <summary>Builds a player's web tool: what aims, the markers only this player sees, and the sounds of thread.</summary>
public static class WebToolTemplate
{
    public static WebBuilder Build(SceneObject it, BodyMovement spider)
    {
        var target = it.Add("web target");
        target.Home = it.Transform;
        var anchor = it.Add("web anchor");
        anchor.Home = it.Transform;
        var at = spider.webAnchorPoint!.Object;
        target.Add<WebTarget>(sounds =>
        {
            sounds.buildThreadSound = Sound(at, "build_thread");
            sounds.musicThreadSound = Sound(at, "music_thread");
            sounds.cantBuildSound = Sound(at, "cant_build");
            sounds.attachToPlayerSound = Sound(at, "attach_to_player");
            sounds.releaseSound = Sound(at, "release");
            sounds.flightSound = Sound(at, "flight");
            sounds.tensionSound = Sound(at, "tension");
            sounds.catchSound = Sound(target, "catch");
            sounds.attachAnchorSound = Sound(target, "attach_anchor");
            sounds.deleteThreadSound = Sound(target, "delete_thread");
        });
        // In the middle of the solid ball, which would spin if it were pulled at its back.
        var joint = spider.Object.Add("web joint", spider.rb.CenterOfMass);
        joint.Add<Knot>();
        // Neither met by casts nor by things: the thread that is seen is another.
        var grip = it.Add("grip").Add<Knot>();
        var pulling = it.Add("pull");
        pulling.Layer = GameLayers.WebJoint;
        var pull = pulling.Add<Strand>(line => (line.Radius, line.IsTrigger, line.IsEnabled) = (0, true, false));
        return it.Add<WebBuilder>(tool =>
        {
            tool.spider = spider;
            tool.playerWebJoint = joint.Add<WebJoint>();
            (tool.grip, tool.pull) = (grip, pull);
            (tool.webTarget, tool.webAnchor) = (target.Transform, anchor.Transform);
            tool.webTargetGfx = WebMarker.Add(it, "target marker", WebMarker.Ring);
            tool.webAnchorGfx = WebMarker.Add(it, "anchor marker", WebMarker.Knot);
            tool.webDeleteGfx = WebMarker.Add(it, "delete marker", WebMarker.Scissors);
            tool.webIndicationLine = it.Add("preview line")
                .Add<LineRenderer>(static line =>
                    (line.Width, line.Yarn, line.Shadows, line.IsEnabled) = (0.6f, Yarn.Stitches, ShadowMode.Off, false));
        });
    }

    static SoundEmitter Sound(SceneObject at, string name) =>
        at.Add($"{name} sound").Add<SoundEmitter>(sound => sound.Path = $"event:/game/web/{name}");
}
