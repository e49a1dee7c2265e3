namespace Skeinvale;

// Neighbours and friends are no things, and stop right before the lens as anywhere else.
public sealed partial class ClearView
{
    public float breadth = 1.5f;        // units from somebody's middle, for one as large as a player
    public float company = 4;           // units from one's own spider within which others stay: one meets them

    void SeePastOthers(Vector3 eye, Vector3 body)
    {
        if (GameController.Instance is not { } game) return;
        // Friends may have come later than the room.
        if (PlayerManager.Instance?.Contexts is { } players)
            for (int i = 0; i < players.Count; i++) SeePast(players[i].Player, eye, body);
        for (int i = 0; i < game.Spiders.Count; i++)
            if (game.Spiders[i] is { IsPlayer: false } neighbour) SeePast(neighbour, eye, body);
    }

    void SeePast(BodyMovement? other, Vector3 eye, Vector3 body)
    {
        if (!other.IsAlive() || other == rig.OwnerPlayer || !other.Object.IsActive || other.VisualRoot is not { } looks) return;
        if (GameController.CurrentState == GameController.GameState.Dialogue && rig.FollowCameraFollowTarget.dialogueTarget?.Shows(other.Transform) == true) return;
        float size = looks.WorldScale.Y;
        var way = Turn.Unit(body - eye);
        var at = looks.Position + looks.Up * size - eye;
        float ahead = Vector3.Dot(at, way);
        if (ahead < -size || ahead > Vector3.Distance(eye, body) - company || Vector3.Distance(at, way * ahead) > breadth * size) return;
        if (looks.Object.GetBelow<MeshRenderer>() is { } part) CoverOf(part, looks.Object).FreeFor = 0;
    }
}
