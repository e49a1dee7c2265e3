using System.Globalization;

namespace Skeinvale;

/// <summary>What a step did, a line each: for finding out why a web or a lift carries a spider the wrong way.</summary>
public sealed class WebCarryLog(BodyMovement spider)
{
    public bool logWebCarry;

    Vector3 velocityBefore, carried;
    float speed;

    /// <summary>It felt for ground in this step.</summary>
    internal bool Feels { private get; set; }

    internal void BeginStep()
    {
        if (!logWebCarry) return;
        (velocityBefore, carried, speed, Feels) = (spider.Rb.Velocity, default, 0, false);
        if (spider.Rb.IsKinematic) Log.Info($"[WEB] {spider.Object.Name} kinematic, no movement code. state={spider.State}", spider);
    }

    internal void Move(float atSpeed, Vector3 carriedBy) => (speed, carried) = (atSpeed, carriedBy);

    internal void EndStep()
    {
        if (!logWebCarry) return;
        var (body, target) = (spider.Rb, spider.TargetTransform);
        var ground = spider.TargetRigidbody.OrNull();
        Log.Info(
            string.Create(CultureInfo.InvariantCulture, $"[WEB] {spider.Object.Name} state={spider.State} grav={body.UseGravity} "
                + $"cast={Feels} hits={spider.Feelers.HitAmount} mv={spider.MoveVector} speed={speed:F1} | "
                + $"vIn={velocityBefore.Length():F1} vOut={body.Velocity.Length():F1} dir={Turn.Unit(body.Velocity)} "
                + $"surfaceAdd={carried.Length():F1} | surface={target.Parent?.Object.Name ?? "none"} "
                + $"rb={ground?.Object.Name ?? "none"} kin={ground is { IsKinematic: true }} "
                + $"rbV={ground?.Velocity.Length() ?? 0:F1} rbSpin={ground?.AngularVelocity.Length() ?? 0:F1} "
                + $"toTarget={Vector3.Distance(body.Position, target.Position):F2} parent={spider.Transform.Parent?.Object.Name}"),
            spider);
    }
}
