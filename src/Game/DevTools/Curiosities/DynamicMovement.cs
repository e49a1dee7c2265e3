namespace Skeinvale;

/// <summary>
/// The first thing that ever walked up a wall here: whatever it touches is its ground, and it does what the player's stick does.
/// </summary>
public sealed class DynamicMovement : Component, IPhysicsStep, ILastingContacts
{
    public float movementSpeed = 9;         // units a second
    public float rotationSpeed = 160;       // degrees a second
    public float jumpForce = 1300, suctionForce = 60;
    public InputAction moveInputAction = null!, jumpInputAction = null!;

    RigidBody rb = null!;
    Vector2 moveInput;
    Vector3 contactNormal;                  // zero in the air
    bool jumpInput;

    protected override void Created() => rb = Object.Get<RigidBody>()!;

    protected override void Enabled()
    {
        Listen(moveInputAction.OnChanged, stick => moveInput = stick.Stick);
        Listen(jumpInputAction.OnChanged, button => jumpInput = button.IsHeld);
    }

    /// <summary>Its weight presses on what it stands on.</summary>
    public void ContactStays(in Contact contact)
    {
        contactNormal = contact.Normal;
        contact.Other.Body?.PushAt(Physics.Gravity * rb.Mass, rb.Position);
    }

    public void ContactEnded(in Contact contact) => contactNormal = default;

    public void PhysicsStep()
    {
        float rising = rb.Velocity.Y;
        if (jumpInput)
        {
            jumpInput = false;
            rb.Push(contactNormal * jumpForce);
            contactNormal = default;
        }
        bool isHeld = contactNormal != default;
        var up = isHeld ? contactNormal : Vector3.UnitY;
        if (isHeld) rb.Push(-Physics.Gravity * rb.Mass - contactNormal * suctionForce);
        var forward = Turn.Unit(Vector3.Cross(Transform.Right, up));
        var velocity = forward * (moveInput.Y * movementSpeed) + (isHeld ? default : up * rising);
        float speed = velocity.Length();
        rb.Velocity = speed > movementSpeed ? velocity * (movementSpeed / speed) : velocity;
        rb.AngularVelocity = default;
        rb.Face(Turn.Look(Vector3.Transform(forward, Turn.About(up, moveInput.X * rotationSpeed * Time.Step)), up));
    }
}
