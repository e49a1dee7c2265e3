namespace Skeinvale;

// The spider, where it is, and how far it reaches.
public sealed partial class DebugController
{
    const float AboveRoom = 300, RayLength = 400;       // units

    static BodyMovement? Spider => PlayerManager.MainPlayer;

    [Command("SetWebDistance [value]")]
    public void SetWebDistance(float value) => PlayerManager.MainBuilder?.SetWebDistance(MathF.Max(value, 0));

    [Command("SetBurnAmount [value]")]
    public void SetBurnAmount(float value) => Spider?.Object.Get<IBurnable>()?.SetBurnAmount(value);

    [Command("ResetPlayer")]
    public void ResetPlayer() => GameController.Instance?.ResetPlayer();

    [Command("RespawnPlayer")]
    public void RespawnPlayer() => GameController.Instance?.RespawnPlayer(null);

    [Command("MoveTo [name]")]
    public void MoveTo(string spiderName)
    {
        // Mrs Crumb is one word to the game.
        if (GameController.Instance?.GetSpiderPosition(spiderName.Replace(" ", "")) is { } other) Move(other.Position);
        else if (Scenes.FindNamed(spiderName) is { } thing) Move(TopOf(thing));
        else Write("Console_Nobody", spiderName);
    }

    /// <summary>Who came out in the middle of a table would not get out again.</summary>
    static Vector3 TopOf(SceneObject thing)
    {
        var top = thing.Transform.Position;
        foreach (var part in thing.GetAllBelow<Renderer>()) top.Y = MathF.Max(top.Y, part.Bounds.Max.Y);
        return top;
    }

    /// <summary>On top of the highest thing there, or on the floor.</summary>
    [Command("MoveToXZ [x] [z]")]
    public void MoveToXZ(float x, float z)
    {
        var met = new Hit[64];
        int count = Spider is { } spider ? Physics.CastRay(new(x, AboveRoom, z), -Vector3.UnitY, RayLength, spider.WhatIsGround, met) : 0;
        if (count == 0) return;
        // First comes the roof. Nobody wants to go there.
        int highest = Array.FindIndex(met, 0, count, static hit => hit.Object.GetAbove<RoomSide>() == null);
        Move(met[highest < 0 ? count - 1 : highest].Point);
    }

    static void Move(Vector3 place)
    {
        PlayerManager.MainBuilder?.Respawn();
        GameController.Instance?.MovePlayer(place);
        PlayerManager.MainCameraRig?.OnRespawn();
    }

    [Command("ResetSpiderRotation")]
    public void ResetSpiderRotation()
    {
        if (Spider is { } spider) spider.Root.LocalRotation = Quaternion.Identity;
    }

    [Command("RotateSpider [value]")]
    public void RotateSpider(float value)
    {
        if (Spider is { } spider) spider.Root.LocalAngles += new Vector3(0, value, 0);
    }
}
