using System.Globalization;

namespace Skeinvale;

/// <summary>The ways in which a stick is read on a surface. The numbers are stored in settings.</summary>
public enum SurfaceInputMappingType { CameraRelative = 0, Legacy = 1, CalibratedV2 = 2 }

/// <summary>Turns the camera's view of a surface into two directions: where stick-up and where stick-right lead.</summary>
public sealed class SurfaceInputMapper
{
    // How much the camera looks straight at the surface (0 along it, 1 at it) when "up" turns from
    // "where the camera looks" into "the top of the screen".
    public float handoverStart = 0.8f;
    public float handoverEnd = 0.98f;
    public float calibratedV2HandoverStart = 0.64f;
    public float calibratedV2HandoverEnd = 1;

    /// <summary>Above this the spider counts as upright on the screen (spider up · camera up).</summary>
    public float calibratedV2FlipBelow = -0.5f;

    // How far the camera's right leans out of the surface when "right" turns from the screen's right into the way's right.
    public float calibratedV2StrafeBlendStart = 0.3f;
    public float calibratedV2StrafeBlendEnd = 0.7f;

    Vector3 strafePrevious;

    public Vector3 DebugForward { get; private set; }
    public Vector3 DebugRight { get; private set; }
    public float DebugHeadOn { get; private set; }
    public float DebugSide { get; private set; }

    /// <summary>Both directions are zero without a camera, so the spider then stands still.</summary>
    public void Solve(SurfaceInputMappingType mapping, Vector3 up, Transform? camera, out Vector3 vertical, out Vector3 horizontal)
    {
        vertical = horizontal = default;
        DebugHeadOn = DebugSide = 0;
        if (!camera.IsAlive()) return;
        var view = new View(camera.Forward, camera.Up, camera.Right);
        (vertical, horizontal) = mapping switch
        {
            SurfaceInputMappingType.CalibratedV2 => CalibratedV2Basis(up, view),
            SurfaceInputMappingType.Legacy => LegacyBasis(up, view),
            SurfaceInputMappingType.CameraRelative => CameraRelativeBasis(up, view),
            _ => default,
        };
        DebugForward = Turn.Unit(vertical.OnPlane(up));
        DebugRight = Turn.Unit(horizontal.OnPlane(up));
    }

    /// <summary>Forgets which way "right" led last, for instance after a change of mapping.</summary>
    public void ResetCarriedState() => strafePrevious = default;

    public string DescribeTuning() => string.Create(CultureInfo.InvariantCulture,
        $"handoverStart={handoverStart:F2};handoverEnd={handoverEnd:F2};"
        + $"v2Handover={calibratedV2HandoverStart:F2}-{calibratedV2HandoverEnd:F2};v2Flip={calibratedV2FlipBelow:F2};"
        + $"v2StrafeBlend={calibratedV2StrafeBlendStart:F2}-{calibratedV2StrafeBlendEnd:F2}");

    readonly record struct View(Vector3 Forward, Vector3 Up, Vector3 Right);

    (Vector3, Vector3) CameraRelativeBasis(Vector3 up, View camera)
    {
        float headOn = MathF.Abs(Vector3.Dot(up, camera.Forward));
        float share = Smoothing.Gently(Unmix(handoverStart, handoverEnd, headOn));
        var vertical = Turn.Unit(Vector3.Lerp(camera.Forward, camera.Up, share).OnPlane(up));
        var horizontal = Vector3.Cross(up, vertical);

        var before = strafePrevious.OnPlane(up);
        if (before.LengthSquared() > 1e-6f && Vector3.Dot(before, horizontal) < 0) horizontal = -horizontal;
        float side = Vector3.Dot(horizontal, camera.Right);
        if (side < -0.25f) horizontal = -horizontal;   // the screen has the last word

        strafePrevious = horizontal;
        DebugHeadOn = headOn;
        DebugSide = side;
        return (vertical, horizontal);
    }

    static (Vector3, Vector3) LegacyBasis(Vector3 up, View camera)
    {
        float towards = Vector3.Dot(up, camera.Forward), upright = Vector3.Dot(up, Vector3.UnitY);
        var vertical = Vector3.Lerp(camera.Forward, camera.Up, Math.Clamp(-towards, 0, 1));
        vertical = Vector3.Lerp(vertical, camera.Up, Math.Clamp(towards * (1 - Math.Clamp(upright, 0, 1)), 0, 1));

        float screen = MathF.Min(1, MathF.Abs(towards));
        var horizontal = Vector3.Lerp(Vector3.Cross(up, camera.Forward) * (upright > -0.1f ? 1 : -1), camera.Right, screen);
        return (vertical, Vector3.Lerp(horizontal, camera.Right, screen));
    }

    (Vector3, Vector3) CalibratedV2Basis(Vector3 up, View camera)
    {
        float share = Unmix(calibratedV2HandoverStart, calibratedV2HandoverEnd, MathF.Abs(Vector3.Dot(up, camera.Forward)));
        bool isUpright = Vector3.Dot(up, camera.Up) > calibratedV2FlipBelow;
        var vertical = Vector3.Lerp(camera.Forward, isUpright ? camera.Up : -camera.Up, share).OnPlane(up);
        if (vertical.LengthSquared() < 1e-6f) return (camera.Forward.OnPlane(up), camera.Right.OnPlane(up));
        vertical = Turn.Unit(vertical);

        var horizontal = Vector3.Cross(up, vertical) * (isUpright ? 1 : -1);
        var right = camera.Right.OnPlane(up);
        if (right.LengthSquared() < 1e-6f) return (vertical, horizontal);
        right = Turn.Unit(right);
        if (Vector3.Dot(right, horizontal) <= 0) return (vertical, horizontal);
        float blend = Unmix(calibratedV2StrafeBlendStart, calibratedV2StrafeBlendEnd, MathF.Abs(Vector3.Dot(up, camera.Right)));
        return (vertical, Turn.Unit(Vector3.Lerp(right, horizontal, blend)));
    }

    static float Unmix(float from, float to, float value) => from == to ? 0 : Math.Clamp((value - from) / (to - from), 0, 1);
}
