namespace Skeinvale.Level2;

/// <summary>A drop big enough to be carried by a thread. It stays whole until it meets the cactus that waits for it.</summary>
public sealed class WaterOrb : Component, IContacts
{
    public string questName = "Kitchen/Cactus";
    public Particles waterSplashEffect = null!;

    void IContacts.ContactBegan(in Contact contact)
    {
        if (Quests.Get(questName) == QuestState.Unassigned || contact.Other.Object.GetAbove<CactusWateringQuest>() is not { } cactus) return;
        cactus.WaterCactus();
        Splash();
    }

    public void Splash()
    {
        // What splashes outlives the drop.
        waterSplashEffect.Transform.SetParent(Object.Transform.Parent, keepPlace: true);
        waterSplashEffect.Play();
        waterSplashEffect.After(2, waterSplashEffect.Object.Destroy);
        Sounds.Play("event:/game/objects/water_splash", Transform.Position);
        Object.Get<MovableObject>()!.DestroySafely();
    }
}
