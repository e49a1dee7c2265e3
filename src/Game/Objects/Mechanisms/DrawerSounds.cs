namespace Skeinvale;

/// <summary>A drawer on its slide: it rubs as fast as it moves and knocks at both ends of its way.</summary>
public sealed class DrawerSounds : JointSounds
{
    public SoundEmitter? drawerMoveSound, drawerShutSound, drawerOpenSound;
    public float maxMoveVelocity = 1, maxShutVelocity = 1, maxOpenVelocity = 1;     // squares of units per second

    const float Reached = 0.71f, Left = 1.41f;      // units

    End shut = new(Reached, Left), open = new(Reached, Left);
    Vector3 shutPosition, openPosition;

    protected override SoundEmitter? MoveSound => drawerMoveSound;
    protected override float Speed => Body.Velocity.LengthSquared();

    protected override void Created()
    {
        base.Created();
        shutPosition = Transform.Position;
        openPosition = shutPosition + Transform.Forward * ((ConfigurableJoint)Joint!).Z.Max;
    }

    protected override void FirstFrame() => LookAtEnds(0);

    protected override void SetMoving(SoundEmitter sound, float speed) => sound.Set("velocity", speed / maxMoveVelocity);

    protected override void LookAtEnds(float speed)
    {
        if (shut.Changes(Vector3.Distance(Body.Position, shutPosition)) && shut.IsThere)
            Strike(drawerShutSound, "volume", speed / maxShutVelocity);
        if (open.Changes(Vector3.Distance(Body.Position, openPosition)) && open.IsThere)
            Strike(drawerOpenSound, "volume", speed / maxOpenVelocity);
    }
}
