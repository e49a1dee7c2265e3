namespace Skeinvale.Engine;

/// <summary>A thing's place as the shaders read it, worked out again only when it moved.</summary>
internal struct PlaceCache
{
    // What is asked of every thing in every frame lies close together; the rest is only read of those that are seen.
    int version;
    bool isKnown;

    /// <summary>How often it was worked out so far, and for how many frames it has stayed as it is.</summary>
    public int Changes, StillFor;

    public Vector3 Center;
    public float Radius;
    public Vector3 Half;
    public Vector4 Row0, Row1, Row2;

    public void Forget() => isKnown = false;

    /// <summary>From the model to the world.</summary>
    public readonly Matrix4x4 Matrix => new(
        Row0.X, Row1.X, Row2.X, 0, Row0.Y, Row1.Y, Row2.Y, 0, Row0.Z, Row1.Z, Row2.Z, 0, Row0.W, Row1.W, Row2.W, 1);

    /// <summary>Whence the model would see a point of the world.</summary>
    public readonly Vector3 ToModel(Vector3 world)
    {
        Vector3 x = new(Row0.X, Row1.X, Row2.X), y = new(Row0.Y, Row1.Y, Row2.Y), z = new(Row0.Z, Row1.Z, Row2.Z),
            away = world - new Vector3(Row0.W, Row1.W, Row2.W);
        return new Vector3(Vector3.Dot(x, away) / x.LengthSquared(), Vector3.Dot(y, away) / y.LengthSquared(),
            Vector3.Dot(z, away) / z.LengthSquared());
    }

    /// <summary>Once a frame.</summary>
    public void Follow(Transform transform, Model model)
    {
        StillFor++;
        Renew(transform, model);
    }

    /// <summary>Also between two pictures, for whoever asks where it is now.</summary>
    public void Renew(Transform transform, Model model)
    {
        if (isKnown && version == transform.Version) return;
        (isKnown, version) = (true, transform.Version);
        (Changes, StillFor) = (Changes + 1, 0);
        var position = transform.Position;
        var scale = transform.WorldScale;
        var turn = Matrix4x4.CreateFromQuaternion(transform.Rotation);
        Row0 = new Vector4(turn.M11 * scale.X, turn.M21 * scale.Y, turn.M31 * scale.Z, position.X);
        Row1 = new Vector4(turn.M12 * scale.X, turn.M22 * scale.Y, turn.M32 * scale.Z, position.Y);
        Row2 = new Vector4(turn.M13 * scale.X, turn.M23 * scale.Y, turn.M33 * scale.Z, position.Z);
        Vector3 middle = model.Bounds.Center, half = model.Bounds.Size / 2;
        Center = new Vector3(Along(Row0, middle), Along(Row1, middle), Along(Row2, middle)) + position;
        Half = new Vector3(Along(Vector4.Abs(Row0), half), Along(Vector4.Abs(Row1), half), Along(Vector4.Abs(Row2), half));
        Radius = Half.Length();

        static float Along(Vector4 row, Vector3 point) => Vector3.Dot(row.AsVector3(), point);
    }
}
