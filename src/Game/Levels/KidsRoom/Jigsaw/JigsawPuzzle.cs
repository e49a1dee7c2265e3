namespace Skeinvale;

/// <summary>
/// A picture that is laid from its corners: a piece finds its place only beside others that lie there. Wherever on the table it is put, it
/// goes there by itself, at once or as soon as it can.
/// </summary>
public sealed class JigsawPuzzle : Component, IFrame, IPhysicsStep
{
    public int rows = 4, columns = 5;
    public SceneObject puzzlePiecesContainer = null!, magneticLockContainer = null!;
    public readonly Signal onPuzzleFinishedEvent = new();
    /// <summary>A piece was brought that has no neighbour yet.</summary>
    public readonly Signal onPieceWaitsEvent = new();

    /// <summary>From the middle of the table to where a piece counts as brought, and how high above its foot: units.</summary>
    public Vector3 tableReach;

    const float CallSeconds = 1.2f, CallHops = 3, CallSize = 0.25f;    // the open places, when a piece must wait

    MovableObject[] puzzlePieces = [];
    MagneticObject[] loose = [];        // the same pieces
    bool[] waits = [];
    float call;
    MagneticLock[] magneticLocks = [];
    MeshRenderer[] openPlaces = [];
    bool isFinished;

    public IReadOnlyList<MovableObject> PuzzlePieces => puzzlePieces;
    /// <summary>From left to right and down.</summary>
    public IReadOnlyList<MagneticLock> MagneticLocks => magneticLocks;
    public int PieceCounter => magneticLocks.Count(static it => it.State == MagneticLock.MagneticLockState.Locked);

    protected override void FirstFrame()
    {
        puzzlePieces = [.. puzzlePiecesContainer.GetAllBelow<MovableObject>()];
        magneticLocks = [.. magneticLockContainer.GetAllBelow<MagneticLock>()];
        openPlaces = [.. magneticLocks.Select(static it => it.Object.GetBelow<MeshRenderer>()!)];
        loose = [.. puzzlePieces.Select(static it => it.Object.Get<MagneticObject>()!)];
        waits = new bool[loose.Length];
        for (int i = 0; i < magneticLocks.Length; i++)
        {
            var place = magneticLocks[i];
            place.lockableObjects = [loose[i]];
            var solid = loose[i].Object.GetBelow<Collider>()!;
            Listen(loose[i].OnMagenticLockActivated, () => solid.ExcludedLayers = default);
            Listen(place.onMagneticLockActivated, () => ActivateNeighboringMagneticLock(place));
        }
        foreach (int corner in (int[])[0, columns - 1, (rows - 1) * columns, rows * columns - 1])
            magneticLocks[corner].EnableMagneticLock();
    }

    public void PhysicsStep()
    {
        for (int i = 0; i < magneticLocks.Length; i++)
        {
            bool isBrought = loose[i].State == MagneticObject.MagneticObjectState.Free && IsAtTable(loose[i].Transform.Position);
            if (isBrought && magneticLocks[i].IsFreeFor(loose[i]))
            {
                loose[i].Object.GetBelow<Collider>()!.ExcludedLayers = GameLayers.Passing;    // it sweeps no other off the table
                magneticLocks[i].Fetch(loose[i], 0);
            }
            bool mustWait = isBrought && !magneticLocks[i].IsSwitchedOn;
            if (mustWait && !waits[i])
            {
                call = CallSeconds;
                Sounds.Play("event:/game/kids_room/jigsaw_waits", loose[i].Transform.Position);
                onPieceWaitsEvent.Raise();
            }
            waits[i] = mustWait;
        }
    }

    bool IsAtTable(Vector3 piece)
    {
        var at = Vector3.Abs(Transform.ToLocal(piece));
        return at.X < tableReach.X && at.Y < tableReach.Y && at.Z < tableReach.Z;
    }

    /// <summary>A frame round every place that takes its piece. They hop when one is brought that must wait for others.</summary>
    public void Frame()
    {
        call = MathF.Max(0, call - Time.Delta);
        var size = new Vector3(1 + CallSize * MathF.Abs(MathF.Sin(call / CallSeconds * CallHops * MathF.PI)));
        for (int i = 0; i < magneticLocks.Length; i++)
        {
            openPlaces[i].Transform.LocalScale = size;
            openPlaces[i].IsEnabled = magneticLocks[i] is { IsSwitchedOn: true, State: not (MagneticLock.MagneticLockState.Locked
                or MagneticLock.MagneticLockState.Locking) };
        }
    }

    public void ActivateNeighboringMagneticLock(MagneticLock place)
    {
        foreach (int i in GetNeighborIndices(Array.IndexOf(magneticLocks, place))) magneticLocks[i].EnableMagneticLock();
        if (isFinished || PieceCounter < magneticLocks.Length) return;
        isFinished = true;
        if (LevelSavingController.IsRestoring) return;
        onPuzzleFinishedEvent.Raise();
    }

    public List<int> GetNeighborIndices(int index)
    {
        int row = index / columns, column = index % columns;
        List<int> found = [];
        if (column > 0) found.Add(index - 1);
        if (column < columns - 1) found.Add(index + 1);
        if (row > 0) found.Add(index - columns);
        if (row < rows - 1) found.Add(index + columns);
        return found;
    }

    /// <summary>For whoever tries out what comes after it.</summary>
    public void MovePuzzlePiecesToFinalPositions()
    {
        for (int i = 0; i < puzzlePieces.Length; i++)
            puzzlePieces[i].GetRigidbody()!.Teleport(magneticLocks[i].Transform.Position, magneticLocks[i].Transform.Rotation);
    }
}
