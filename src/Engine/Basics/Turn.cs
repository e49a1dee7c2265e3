namespace Skeinvale.Engine;

/// <summary>Rotations, in degrees.</summary>
public static class Turn
{
    const float Degree = MathF.PI / 180;

    /// <summary>First about z, then x, then y.</summary>
    public static Quaternion Angles(float x, float y, float z) =>
        About(Vector3.UnitY, y) * About(Vector3.UnitX, x) * About(Vector3.UnitZ, z);

    /// <summary>Each from 0 to 360.</summary>
    public static Vector3 ToAngles(Quaternion rotation)
    {
        var forward = Vector3.Transform(Vector3.UnitZ, rotation);
        var right = Vector3.Transform(Vector3.UnitX, rotation);
        float x = MathF.Asin(Math.Clamp(-forward.Y, -1, 1)), y, z = 0;
        if (MathF.Abs(forward.Y) > 0.99999f) y = MathF.Atan2(-right.Z, right.X);
        else
        {
            y = MathF.Atan2(forward.X, forward.Z);
            z = MathF.Atan2(right.Y, Vector3.Transform(Vector3.UnitY, rotation).Y);
        }
        return new Vector3(Wrap(x), Wrap(y), Wrap(z));

        static float Wrap(float radians)
        {
            float degrees = radians / Degree;
            return degrees < 0 ? degrees + 360 : degrees;
        }
    }

    /// <summary>Faces forward, with its up as near to <paramref name="up"/> as that allows.</summary>
    public static Quaternion Look(Vector3 forward, Vector3 up)
    {
        var z = Unit(forward);
        if (z == Vector3.Zero) return Quaternion.Identity;
        var x = Unit(Vector3.Cross(up, z));
        if (x == Vector3.Zero) x = Unit(Vector3.Cross(MathF.Abs(z.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX, z));
        var y = Vector3.Cross(z, x);
        return Quaternion.CreateFromRotationMatrix(new Matrix4x4(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1));
    }

    public static Quaternion About(Vector3 axis, float degrees) => Quaternion.CreateFromAxisAngle(axis, degrees * Degree);

    /// <summary>The shortest turn that brings one direction onto another.</summary>
    public static Quaternion FromTo(Vector3 from, Vector3 to)
    {
        from = Unit(from);
        to = Unit(to);
        if (from == Vector3.Zero || to == Vector3.Zero) return Quaternion.Identity;
        float dot = Vector3.Dot(from, to);
        if (dot > -0.99999f) return Quaternion.Normalize(new Quaternion(Vector3.Cross(from, to), 1 + dot));
        var aside = Vector3.Cross(from, MathF.Abs(from.X) < 0.9f ? Vector3.UnitX : Vector3.UnitY);
        return About(Unit(aside), 180);
    }

    /// <summary>Turns towards a rotation by at most this many degrees.</summary>
    public static Quaternion Towards(Quaternion from, Quaternion to, float degrees)
    {
        float between = Between(from, to);
        return between <= degrees ? to : Quaternion.Slerp(from, to, degrees / between);
    }

    public static float Between(Quaternion a, Quaternion b)
    {
        float dot = MathF.Abs(Quaternion.Dot(a, b));
        return dot >= 1 ? 0 : 2 * MathF.Acos(dot) / Degree;
    }

    public static float Between(Vector3 a, Vector3 b) => MathF.Acos(Math.Clamp(Vector3.Dot(Unit(a), Unit(b)), -1, 1)) / Degree;

    /// <summary>Signed: positive when turning about the axis leads from the first to the second.</summary>
    public static float Between(Vector3 from, Vector3 to, Vector3 about) =>
        MathF.Atan2(Vector3.Dot(Vector3.Cross(from, to), Unit(about)), Vector3.Dot(from, to)) / Degree;

    /// <summary>How much of a turn goes about this axis, from -180 to 180.</summary>
    public static float AngleAbout(Vector3 axis, Quaternion turn)
    {
        float angle = 2 * MathF.Atan2(Vector3.Dot(axis, new Vector3(turn.X, turn.Y, turn.Z)), turn.W) / Degree;
        return angle > 180 ? angle - 360 : angle < -180 ? angle + 360 : angle;
    }

    /// <summary>The turn as an axis times its angle in radians, by the shorter way.</summary>
    public static Vector3 ToRotationVector(this Quaternion turn)
    {
        if (turn.W < 0) turn = -turn;
        var axis = new Vector3(turn.X, turn.Y, turn.Z);
        float sine = axis.Length();
        return sine < 1e-7f ? axis * 2 : axis * (2 * MathF.Atan2(sine, turn.W) / sine);
    }

    /// <summary>Length 1, or zero when it is shorter than 1e-5; never NaN.</summary>
    public static Vector3 Unit(Vector3 v)
    {
        float length = v.Length();
        return length > 1e-5f ? v / length : Vector3.Zero;
    }
}
