namespace Skeinvale.Engine;

// What the physics tells the components of an object, after each physics step.

/// <summary>Two bodies touch: told once a pair, to the components of both bodies' objects.</summary>
public interface IContacts
{
    void ContactBegan(in Contact contact) { }
    void ContactEnded(in Contact contact) { }
}

/// <summary>Also told in every physics step in which they still touch.</summary>
public interface ILastingContacts : IContacts
{
    void ContactStays(in Contact contact);
}

/// <summary>
/// A trigger and something else overlap: told to the components of both colliders' objects and of their bodies' objects.
/// What is switched off has left; what is destroyed says nothing.
/// </summary>
public interface ITriggers
{
    void TriggerEntered(in Touch touch) { }
    void TriggerLeft(in Touch touch) { }
}

/// <summary>A joint gave way: told to the components of the joint's object.</summary>
public interface IJointBreak { void JointBroke(Joint joint, float force); }
