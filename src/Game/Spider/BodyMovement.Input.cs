namespace Skeinvale;

// From stick and camera to a way on the surface.
public sealed partial class BodyMovement
{
    public float moveTargetDistance = 1;
    // A held stick keeps its way over an edge: where the camera looks along it, "right" leads to the edge from both sides,
    // and the spider would shiver on it.
    public float edgeCarryAngle = 50;      // degrees by which the mapped way must swing before the old one is carried on
    public float edgeCarryCamera = 40;     // degrees the camera may turn meanwhile

    InputAction? moveAction, jumpAction, sprintAction;
    Vector2 moveInput;
    Transform? cameraTransform;
    bool isCarryingWay;
    Vector2 heldStick;
    Vector3 heldView, wayUp;

    void FindActions()
    {
        if (!isPlayer) return;
        var actions = OwnerContext?.Actions;
        if (actions == null) return;
        moveAction = actions.move;
        jumpAction = actions.jump;
        sprintAction = actions.sprint;
        Listen(jumpAction.OnPressed, _ => OnJump());
        Listen(jumpAction.OnReleased, _ => OnJumpCanceled());
        Listen(sprintAction.OnChanged, OnSprint);
    }

    void ReadStick()
    {
        if (moveAction == null || InputMode.IsTouch) return;
        moveInput = CanControl ? moveAction.Stick : default;
    }

    /// <summary>The touch stick's value.</summary>
    public void MobileMove(Vector2 stick) => moveInput = isPlayer && CanControl ? stick : default;

    void OnSprint(InputAction action)
    {
        if (isPlayer && CanControl) sprintInput = action.IsHeld;
    }

    /// <summary>Lets go of everything, for instance when a menu opens.</summary>
    public void ResetInput()
    {
        moveInput = moveVector = default;
        moveIntentWorld = default;
        jumpPressed = jumpHeld = sprintInput = false;
    }

    void CalculateMoveVector()
    {
        cameraTransform = OwnerCameraRig.OrNull()?.MainCamera.OrNull()?.Transform;
        if (lookAtCoroutineActive) return;
        movementInputMapper.Solve(ActiveMovementInputMapping, Up, cameraTransform, out var vertical, out var horizontal);
        var way = Turn.Unit(vertical.OnPlane(Up)) * moveInput.Y + Turn.Unit(horizontal.OnPlane(Up)) * moveInput.X;
        way = CarryOverEdge(way);
        if (moveTarget != null) moveTarget.Position = rb.Position + way * moveTargetDistance;
        moveVector = Shortened(new Vector2(Vector3.Dot(way, Right), Vector3.Dot(way, Forward)) * moveTargetDistance);
        moveIntentWorld = way.LengthSquared() > 1 ? Turn.Unit(way) : way;
        moveVectorTurnsOnly = false;
    }

    Vector3 CarryOverEdge(Vector3 mapped)
    {
        var view = cameraTransform?.Forward ?? default;
        var onward = Vector3.Transform(moveIntentWorld, Turn.FromTo(wayUp, Up)).OnPlane(Up);
        bool isSteady = State == MovementState.Walking && moveInput != default && moveIntentWorld != default && Vector2.Distance(moveInput, heldStick) < 0.3f;
        isCarryingWay = isSteady && Degrees(onward, mapped) > edgeCarryAngle && (!isCarryingWay || Degrees(view, heldView) < edgeCarryCamera);
        wayUp = Up;
        if (isCarryingWay) return Turn.Unit(onward) * MathF.Min(1, moveInput.Length());
        heldStick = moveInput;
        heldView = view;
        return mapped;
    }

    static Vector2 Shortened(Vector2 v) => v.LengthSquared() > 1 ? Vector2.Normalize(v) : v;
}
