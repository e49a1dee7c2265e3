namespace Skeinvale;

// Sounds that are played once, and the mouths of those who talk.
public sealed partial class MusicController
{
    public void ClickSound() => PlayOnce(clickSoundRef);
    public void SelectSound() => PlayOnce(selectSoundRef);
    public void PageChangeSound() => PlayOnce(pageChangeSoundRef, "menu_index", 1);

    /// <summary>The sound belongs to the caller, who stops or releases it.</summary>
    public SoundInstance PlaySound(SoundReference reference)
    {
        var sound = Create(reference);
        sound.Start();
        return sound;
    }

    public void PlaySound(string eventPath) => Sounds.Play(eventPath);
    public void PlaySoundNoReturn(string eventPath) => PlaySound(eventPath);
    public void PlayOneShot3D(SoundReference reference, Vector3 position) => Sounds.Play(reference.Path ?? "", position);
    public void PlayOneShot3D(string eventPath, Vector3 position) => Sounds.Play(eventPath, position);

    /// <summary>As <see cref="PlaySound(SoundReference)"/>, from a place in the world.</summary>
    public SoundInstance PlaySound3D(string eventPath, Vector3 position)
    {
        var sound = Sounds.Create(eventPath);
        sound.Place = position;
        sound.Start();
        return sound;
    }

    public void PlayGeneral(GeneralSound sound) =>
        (sound == GeneralSound.Hurt ? generalSoundList.FireHurt : generalSoundList.Respawn).Start();

    public void PlayHatSound(string hatType) => PlayOnce(hatEquipSoundRef, "hat_type", hatType);
    public void PlayAccessorySound(string accessoryType) => PlayOnce(accessoryEquipSoundRef, "accessory_type", accessoryType);
    public void PlayShoeSound(string shoeType) => PlayOnce(shoeEquipSoundRef, "shoe_type", shoeType);
    /// <summary>Eyes change without a sound.</summary>
    public void PlayEyeSound(string eyeType) { }

    /// <summary>Anybody unknown talks like a spider.</summary>
    public void PlaySpeakSound(string soundName) => StartUnlessPlaying(soundName.ToLowerInvariant() switch
    {
        "ant" => speakSounds.Ant,
        "bee" => speakSounds.Bee,
        "fly" => speakSounds.Fly,
        _ => speakSounds.Spider,
    });

    public static void StopAllSpeakSounds()
    {
        if (Instance is not { speakSounds: var speak }) return;
        speak.Ant.Stop();
        speak.Bee.Stop();
        speak.Fly.Stop();
        speak.Spider.Stop();
    }

    static void PlayOnce(SoundReference reference) => Sounds.Play(reference.Path ?? "");

    static void PlayOnce(SoundReference reference, string parameter, float value)
    {
        var sound = Create(reference);
        sound.Set(parameter, value);
        sound.Start();
        sound.Release();
    }

    static void PlayOnce(SoundReference reference, string parameter, string label)
    {
        var sound = Create(reference);
        sound.Set(parameter, label);
        sound.Start();
        sound.Release();
    }
}
