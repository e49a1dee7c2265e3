namespace Skeinvale;

/// <summary>
/// A toy car's motor hums with its speed. Those that are in a hurry for a living have a siren, which has a tune when somebody rides.
/// </summary>
public sealed class ToyCarMoveSound : Component, IFrame
{
    public SoundEmitter? moveSound;
    public float minVelocityMoveSound = 20, maxVelocityMoveSound = 130;     // units per second: the motor's lowest and highest note
    public bool hasSiren;
    public float velocitySirenOn = 90, velocitySirenOff = 70;               // units per second
    /// <summary>Shines while the siren wails.</summary>
    public Renderer? blueLight;

    const float Hurry = 1;              // a second
    const float Audible = 0.01f, Silent = 0.001f;
    const float Blink = 0.22f;          // seconds

    ToyCar toyCar = null!;
    RigidBody rb = null!;
    bool isMoving;
    float velocityParameter;

    public bool SirenActive { get; private set; }

    protected override void Created()
    {
        (toyCar, rb) = (Object.Get<ToyCar>()!, Object.Get<RigidBody>()!);
        if (moveSound == null) Log.Error("Field 'moveSound' not assigned!", this);
    }

    public void Frame()
    {
        if (moveSound == null || rb.IsAsleep && !isMoving) return;
        float speed = rb.Velocity.Length();
        float goal = minVelocityMoveSound == maxVelocityMoveSound
            ? 0
            : Math.Clamp((speed - minVelocityMoveSound) / (maxVelocityMoveSound - minVelocityMoveSound), 0, 1);
        velocityParameter = Utils.ExponentialDecay(velocityParameter, goal, Hurry, Time.Delta);
        if (goal == 0 && velocityParameter < Silent) velocityParameter = 0;
        if (!isMoving && velocityParameter > Audible) moveSound.Play();
        else if (isMoving && velocityParameter == 0) moveSound.Stop();
        isMoving = velocityParameter > (isMoving ? 0 : Audible);
        if (isMoving) moveSound.Set("velocity", velocityParameter);
        if (hasSiren) Wail(speed);
    }

    void Wail(float speed)
    {
        if (!SirenActive && speed > velocitySirenOn)
        {
            SirenActive = true;
            moveSound!.Set("siren_switch", 1);
            moveSound.Set("silky_siren", toyCar.HasPlayerSpider() ? 1 : 0);
        }
        else if (SirenActive && speed < velocitySirenOff)
        {
            SirenActive = false;
            moveSound!.Set("siren_switch", 0);
        }
        if (blueLight == null) return;
        blueLight.IsEnabled = SirenActive;
        if (SirenActive) blueLight.Transform.LocalScale = new Vector3(Time.Now % (2 * Blink) < Blink ? 1.3f : 0.8f);
    }
}
