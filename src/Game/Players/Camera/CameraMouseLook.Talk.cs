namespace Skeinvale;

// Two who talk are seen from the side, so that neither hides the other. Afterwards the view stays: nobody is turned round twice.
public sealed partial class CameraMouseLook
{
    public float talkRoom = 11;           // units behind the two that should be free
    public float talkTurnTime = 0.5f;     // seconds

    /// <summary>Degrees between the line of sight and the line from the player to the partner, and how many one rather turns than look so: from 90 on the partner is seen from behind.</summary>
    static readonly (float Angle, float Dislike)[] talkAngles = [(50, 0), (-50, 0), (25, 25), (-25, 25), (80, 30), (-80, 30), (130, 130), (-130, 130)];

    Vector2 talkView, talkTurn;

    /// <summary>Where neither is hidden, and where one has to turn the least.</summary>
    public void ChooseTalkView()
    {
        talkView = targetMouseLook;
        talkTurn = default;
        if (OwnerPlayer is not { } spider || Dialogue.Partner is not { } partner || partner == spider.Object) return;
        var (own, other) = (spider.Transform.Position + spider.Transform.Up, partner.Transform.Position + partner.Transform.Up);
        var frame = (yawTransform.Parent?.Rotation ?? Quaternion.Identity) * upAlign;
        var way = Vector3.Transform(other - own, Quaternion.Conjugate(frame));
        if (new Vector2(way.X, way.Z).LengthSquared() < 0.01f) return;
        float line = float.RadiansToDegrees(MathF.Atan2(way.X, way.Z)), best = float.MaxValue;
        foreach (var (angle, dislike) in talkAngles)
        {
            float turn = MathF.IEEERemainder(line + angle - targetMouseLook.X, 360), yaw = targetMouseLook.X + turn;
            float pitch = UsesSpiderUp ? RestPitch : SurfaceView.PitchFor(yaw, restPitch, spider.Transform.Up, leastAngle);
            var back = -Vector3.Transform(SurfaceView.Direction(new(yaw, pitch)), frame);
            // Either can be hidden, and so can both.
            float missing = 2 * talkRoom - RoomBehind(own, back) - RoomBehind(other, back), cost = MathF.Abs(turn) + dislike + missing * 15;
            if (cost >= best) continue;
            (best, talkView) = (cost, new Vector2(yaw, pitch));
        }
    }

    float RoomBehind(Vector3 who, Vector3 way) => Physics.CastSphere(who, 0.6f, way, talkRoom, LayerMask.Of("Ground", "Movable"), out var hit) ? hit.Distance : talkRoom;

    void ComeRoundToTalk()
    {
        targetMouseLook = mouseLook = targetMouseLookPrevious = Smoothing.Approach(targetMouseLook, talkView, ref talkTurn, talkTurnTime, Time.Delta);
        LeaveToHand();
    }
}
