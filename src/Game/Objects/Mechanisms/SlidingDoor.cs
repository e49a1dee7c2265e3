namespace Skeinvale;

/// <summary>A door that slides open while the right levers, buttons and rings are on.</summary>
public sealed class SlidingDoor : Component, IHasSaveData<SwitchSaveData>, IInitializable<SwitchSaveData>
{
    public enum DoorState { Opening, Open, Closing, Closed }

    /// <summary>The panel, with a body that goes where it is told.</summary>
    public Transform door = null!;
    public Vector3 closedPosition, openPosition;        // of the panel, in its parent's space
    public float speed = 10;                            // units per second
    /// <summary>Once it was open it never closes again.</summary>
    public bool stayOpen;

    /// <summary>It opens when all of the first are on and all of the second are off, or when any of the third is on.</summary>
    public List<Activator> activatorsTrue = [], activatorsFalse = [], activatorsTrueOR = [];
    public SoundEmitter? doorMoveSound, doorOpenSound, doorClosedSound;

    /// <summary>Seconds that it waits for whoever stood in its way.</summary>
    const float Patience = 1.5f;

    Tween? moving;
    Routine? waiting;
    bool canMove;

    public DoorState State { get; private set; } = DoorState.Closed;

    /// <summary>Opens while all of these are on.</summary>
    public SlidingDoor OpensWith(params ReadOnlySpan<Activator> all)
    {
        activatorsTrue.AddRange(all);
        return this;
    }

    /// <summary>Opens while at least one of these is on.</summary>
    public SlidingDoor OpensWithAny(params ReadOnlySpan<Activator> any)
    {
        // The first is what it waits for, the others do as well: without anything to wait for it would open for good.
        activatorsTrue.Add(any[0]);
        activatorsTrueOR.AddRange(any[1..]);
        return this;
    }

    protected override void FirstFrame()
    {
        door.LocalPosition = closedPosition;
        door.Object.Add<Edge>(edge => edge.door = this);
        foreach (var list in (List<Activator>[])[activatorsTrue, activatorsFalse, activatorsTrueOR])
            foreach (var activator in list) Listen(activator.StateChangedEvent, OnActivatorsChanged);
        Run(EnableDoorCoroutine());
    }

    /// <summary>Levers tell how they stand in their first frame. That is no reason to open.</summary>
    IEnumerator<Wait> EnableDoorCoroutine()
    {
        yield return Wait.Frame;
        canMove = true;
    }

    public void OnActivatorsChanged()
    {
        if (!canMove) return;
        bool isRight = activatorsTrue.TrueForAll(static it => it.Activated) && activatorsFalse.TrueForAll(static it => !it.Activated);
        if (isRight || activatorsTrueOR.Exists(static it => it.Activated)) OpenDoor();
        else CloseDoor();
    }

    public void OpenDoor()
    {
        waiting?.Stop();
        if (State is DoorState.Opening or DoorState.Open) return;
        State = DoorState.Opening;
        Slide(openPosition, FinishDoorOpening);
    }

    public void CloseDoor()
    {
        if (stayOpen || State is DoorState.Closing or DoorState.Closed) return;
        State = DoorState.Closing;
        Slide(closedPosition, FinishDoorClosing);
    }

    void Slide(Vector3 to, Action finish)
    {
        doorMoveSound?.Play();
        moving?.Stop();
        var body = door.Object.Get<RigidBody>()!;
        moving = Tween.Move(body, door.Parent?.ToWorld(to) ?? to, 0).BySpeed(speed).Eased(Ease.InSine).Then(finish);
    }

    /// <summary>It squeezes nobody.</summary>
    void GiveWay()
    {
        OpenDoor();
        waiting = After(Patience, CloseDoor);
    }

    void FinishDoorOpening()
    {
        State = DoorState.Open;
        Arrive(doorOpenSound);
        if (stayOpen) canMove = false;
    }

    void FinishDoorClosing()
    {
        State = DoorState.Closed;
        Arrive(doorClosedSound);
    }

    void Arrive(SoundEmitter? sound)
    {
        doorMoveSound?.Stop();
        sound?.Play();
    }

    protected override void Destroyed() => moving?.Stop();

    public SwitchSaveData GetSaveData() => SwitchSaveData.Of(this, State is DoorState.Opening or DoorState.Open ? 1 : 0);

    /// <summary>One that closes again asks its switches.</summary>
    public void Initialize(SwitchSaveData saved)
    {
        if (!stayOpen || saved.state != 1) return;
        door.LocalPosition = openPosition;
        (State, canMove) = (DoorState.Open, false);
    }

    /// <summary>Feels with the panel what is in its way.</summary>
    sealed class Edge : Component, IContacts
    {
        public SlidingDoor door = null!;

        void IContacts.ContactBegan(in Contact contact)
        {
            if (door.State != DoorState.Closing || contact.Other.Body is not { IsKinematic: false }) return;
            var way = Transform.Parent?.DirectionToWorld(door.closedPosition - door.openPosition)
                ?? door.closedPosition - door.openPosition;
            if (Vector3.Dot(contact.Normal, Turn.Unit(way)) < -0.5f) door.GiveWay();
        }
    }
}
