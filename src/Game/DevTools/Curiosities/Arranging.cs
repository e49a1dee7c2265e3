namespace Skeinvale;

/// <summary>Makes the second of two parts the first one's mirror image, for whoever has only one ear so far.</summary>
public sealed class MirrorTransforms : Component
{
    public Transform original = null!, mirrored = null!;

    public void MirrorEar() => Mirror(-original.Forward);
    public void MirrorLeg() => Mirror(original.Forward);

    void Mirror(Vector3 ahead)
    {
        mirrored.LocalPosition = AtTheMirror(original.LocalPosition);
        mirrored.Rotation = Turn.Look(AtTheMirror(ahead), AtTheMirror(original.Up));
    }

    static Vector3 AtTheMirror(Vector3 v) => v with { X = -v.X };
}

/// <summary>Sets what is below it in a row with even gaps.</summary>
public sealed class SpaceChildObjectsEvenly : Component
{
    public Vector3 direction = Vector3.UnitX;
    public float spacing = 1;
    public bool isCentered;

    public void PositionChildObjects()
    {
        float first = isCentered ? -Transform.ChildCount * 0.5f : 0;
        for (int i = 0; i < Transform.ChildCount; i++) Transform.Child(i).LocalPosition = direction * spacing * (first + i);
    }
}

/// <summary>Goes with several others, with each as much as it has weight.</summary>
public sealed class MultiParent : Component, ILateFrame
{
    public Transform[] sources = [];
    public float[] weights = [];

    public void LateFrame()
    {
        float sum = 0;
        for (int i = 0; i < sources.Length; i++)
        {
            if (weights[i] <= 0) continue;
            sum += weights[i];
            Transform.SetWorld(Vector3.Lerp(Transform.Position, sources[i].Position, weights[i] / sum),
                Quaternion.Slerp(Transform.Rotation, sources[i].Rotation, weights[i] / sum));
        }
    }
}

/// <summary>Puts a thing on the ground, into a hand or onto a back.</summary>
public sealed class mParent : Component, IFrame
{
    public enum Mode { Idle, Ground, Hand, Back }

    public SceneObject mParentCon = null!;
    public Mode m_Mode;

    protected override void FirstFrame() => Change(Mode.Ground, "ground");

    public void hand() => Change(Mode.Hand, "hand");
    public void back() => Change(Mode.Back, "back");

    public void Frame()
    {
        if (m_Mode == Mode.Idle) return;
        var weights = mParentCon.Get<MultiParent>()!.weights;
        for (int i = 0; i < 3; i++) weights[i] = i + 1 == (int)m_Mode ? 1 : 0;
        m_Mode = Mode.Idle;
    }

    void Change(Mode mode, string said)
    {
        m_Mode = mode;
        Log.Info(said);
    }
}
