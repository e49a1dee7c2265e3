using System.Globalization;

namespace Skeinvale;

// What a walking step did, a line each: for finding out why a web or a lift carries a spider the wrong way.
public sealed partial class BodyMovement
{
    public bool logWebCarry;

    Vector3 webCarryVelocityIn, webCarrySurfaceVelocity;
    float webCarrySpeed;
    bool webCarryCast;

    void BeginWebCarry()
    {
        webCarryVelocityIn = rb.Velocity;
        webCarrySurfaceVelocity = default;
        webCarrySpeed = 0;
        webCarryCast = false;
    }

    void LogWebCarry()
    {
        var ground = targetRigidbody.OrNull();
        var parent = targetTransform.Parent;
        Log.Info(
            FormattableString.Invariant($"[WEB] {Object.Name} state={State} grav={rb.UseGravity} cast={webCarryCast} hits={hitAmount} ")
                + FormattableString.Invariant($"mv={moveVector} speed={webCarrySpeed:F1} | vIn={webCarryVelocityIn.Length():F1} ")
                + FormattableString.Invariant($"vOut={rb.Velocity.Length():F1} dir={Turn.Unit(rb.Velocity)} ")
                + string.Create(CultureInfo.InvariantCulture, $"surfaceAdd={webCarrySurfaceVelocity.Length():F1} | "
                    + $"surface={parent?.Object.Name ?? "none"} rb={ground?.Object.Name ?? "none"} ")
                + string.Create(CultureInfo.InvariantCulture, $"kin={ground is { IsKinematic: true }} "
                + $"rbV={ground?.Velocity.Length() ?? 0:F1} "
                    + $"rbSpin={ground?.AngularVelocity.Length() ?? 0:F1} ")
                + FormattableString.Invariant(
                    $"toTarget={Vector3.Distance(rb.Position, targetTransform.Position):F2} parent={Transform.Parent?.Object.Name}"),
                this);
    }
}
