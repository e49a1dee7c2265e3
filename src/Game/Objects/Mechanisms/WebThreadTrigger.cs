namespace Skeinvale;

/// <summary>On while enough threads run through its ball. It looks twice a second.</summary>
public sealed class WebThreadTrigger : Activator, IPhysicsStep
{
    public float checkPeriod = 0.5f;        // seconds
    public LayerMask layerMask = LayerMask.Of("Web");
    public int activationAmount = 1, deactivationAmount = 0;

    /// <summary>More are not counted.</summary>
    const int Most = 10;

    readonly Collider[] found = new Collider[Most];
    SphereCollider ball = null!;
    float radius, checkTimer;

    protected override void Created()
    {
        ball = Object.Get<SphereCollider>()!;
        radius = ball.Radius * Transform.WorldScale.X;
        checkTimer = checkPeriod;
    }

    public void PhysicsStep()
    {
        if ((checkTimer -= Time.Step) > 0) return;
        checkTimer = checkPeriod;
        int count = Physics.OverlapSphere(Transform.ToWorld(ball.Center), radius, layerMask, found);
        if (count >= activationAmount)
        {
            if (!Activated) SetActivated(true);
        }
        else if (count <= deactivationAmount && Activated) SetActivated(false);
    }
}
