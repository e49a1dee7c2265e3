namespace Skeinvale;

/// <summary>What was shot or thrown: it counts for one target.</summary>
public sealed class FoamGunBullet : Component, IContacts
{
    const float Fast = 15;      // units per second; what only lies there when a target pops up hits nothing

    public bool TargetHit { get; set; }

    void IContacts.ContactBegan(in Contact contact)
    {
        Object.Get<RigidBody>()!.GravityScale = 1;
        if (TargetHit || contact.Approach.Length() < Fast || contact.Other.Object.GetAbove<CatapultTarget>() is not { } target) return;
        TargetHit = true;
        target.TakeHit();
    }
}
