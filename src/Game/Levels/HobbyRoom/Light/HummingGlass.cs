namespace Skeinvale;

/// <summary>Glows and hums its own note while light goes through it.</summary>
public sealed class HummingGlass : Component, IFrame, ILaserComponent
{
    public SoundEmitter hum = null!;
    public SceneObject glow = null!;

    public readonly Signal OnHum = new();

    bool isLit;

    public bool Hums { get; private set; }

    Vector3 ILaserComponent.OnBeamEnter(int segment, Vector3 direction)
    {
        isLit = true;
        return direction;
    }

    void ILaserComponent.OnBeamExit() => isLit = false;
    Transform ILaserComponent.GetTransform() => Transform;

    /// <summary>The light leaves it and comes back within each step; that is no reason to begin anew.</summary>
    public void Frame()
    {
        if (Hums == isLit) return;
        glow.IsActive = Hums = isLit;
        if (!isLit)
        {
            hum.Stop();
            return;
        }
        hum.Play();
        OnHum.Raise();
    }
}
