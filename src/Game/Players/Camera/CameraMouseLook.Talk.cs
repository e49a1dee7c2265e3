namespace Skeinvale;

// Two who talk are seen from the side, so that neither hides the other. Afterwards the view stays: nobody is turned round twice.
public sealed partial class CameraMouseLook
{
    public float talkAngle = 50;          // degrees between the line of sight and the line from the player to the partner
    public float talkRoom = 9;            // units behind the two that should be free
    public float talkTurnTime = 0.5f;    // seconds
    public float talkBackCost = 70;       // degrees that one rather turns than look at the partner's back

    Vector2 talkView, talkTurn;

    /// <summary>The side with the more room; of two as good, the nearer one.</summary>
    public void ChooseTalkView()
    {
        talkView = targetMouseLook;
        talkTurn = default;
        if (OwnerPlayer is not { } spider || Dialogue.Partner is not { } partner || partner == spider.Object) return;
        var (middle, way) = ((spider.Transform.Position + partner.Transform.Position) / 2 + spider.Transform.Up, partner.Transform.Position - spider.Transform.Position);
        var frame = (yawTransform.Parent?.Rotation ?? Quaternion.Identity) * upAlign;
        var local = Vector3.Transform(way, Quaternion.Conjugate(frame));
        if (new Vector2(local.X, local.Z).LengthSquared() < 0.01f) return;
        float line = float.RadiansToDegrees(MathF.Atan2(local.X, local.Z)), best = float.MaxValue;
        foreach (float angle in (ReadOnlySpan<float>)[talkAngle, -talkAngle, 180 - talkAngle, talkAngle - 180])
        {
            float turn = MathF.IEEERemainder(line + angle - targetMouseLook.X, 360), yaw = targetMouseLook.X + turn;
            float pitch = UsesSpiderUp ? RestPitch : SurfaceView.PitchFor(yaw, restPitch, spider.Transform.Up, leastAngle);
            var back = -Vector3.Transform(SurfaceView.Direction(new(yaw, pitch)), frame);
            float free = Physics.CastRay(middle, back, talkRoom, LayerMask.Of("Ground"), out var hit) ? hit.Distance : talkRoom;
            float cost = MathF.Abs(turn) + (talkRoom - free) * 40 + (MathF.Abs(angle) > 90 ? talkBackCost : 0);
            if (cost >= best) continue;
            (best, talkView) = (cost, new Vector2(yaw, pitch));
        }
    }

    void ComeRoundToTalk()
    {
        targetMouseLook = mouseLook = targetMouseLookPrevious = Smoothing.Approach(targetMouseLook, talkView, ref talkTurn, talkTurnTime, Time.Delta);
        LeaveToHand();
    }
}
