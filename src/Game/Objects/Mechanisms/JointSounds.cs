namespace Skeinvale;

/// <summary>Lets what moves on a joint be heard: on its way, and at the ends of it. Torn off it is silent.</summary>
public abstract class JointSounds : Component, IFrame
{
    /// <summary>From this speed on it is heard, until it is half as fast.</summary>
    protected virtual float Audible => 0.2f;

    float speed;
    bool isMoving;

    protected RigidBody Body { get; private set; } = null!;
    protected Joint? Joint { get; private set; }

    protected abstract SoundEmitter? MoveSound { get; }
    protected abstract float Speed { get; }
    protected abstract void SetMoving(SoundEmitter sound, float speed);
    protected abstract void LookAtEnds(float speed);
    /// <summary>Whether it only trembles at its stop.</summary>
    protected virtual bool IsShut => false;

    protected override void Created() => (Body, Joint) = (Object.Get<RigidBody>()!, Object.Get<Joint>());

    public void Frame()
    {
        if (Body.IsAsleep && speed == 0) return;
        if (!Joint.IsAlive())
        {
            Silence();
            return;
        }
        float before = speed;
        speed = Body.IsAsleep ? 0 : Speed;
        // What strikes its stop stands still in the same step: how hard it came says the step before.
        LookAtEnds(MathF.Max(speed, before));
        if (MoveSound is not { } sound) return;
        bool moves = !IsShut && speed > (isMoving ? Audible / 2 : Audible);
        if (moves) SetMoving(sound, speed);
        if (moves == isMoving) return;
        isMoving = moves;
        if (moves) sound.Play();
        else sound.Stop();
    }

    /// <summary>What was put there at once, as in a saved room, is not heard.</summary>
    protected static void Strike(SoundEmitter? sound, string parameter, float loudness)
    {
        if (sound == null || loudness < 0.003f) return;
        sound.Set(parameter, loudness);
        sound.Play();
    }

    protected override void Disabled() => Silence();

    void Silence()
    {
        speed = 0;
        if (isMoving) MoveSound?.Stop();
        isMoving = false;
    }

    /// <summary>An end of the way. It must be clearly left before it is reached again: nothing is heard of what trembles there.</summary>
    protected struct End(float reached, float left)
    {
        public bool IsThere { get; private set; }

        /// <summary>True when it came or went.</summary>
        public bool Changes(float distance)
        {
            bool wasThere = IsThere;
            IsThere = distance < (wasThere ? left : reached);
            return IsThere != wasThere;
        }
    }
}
