namespace Skeinvale;

/// <summary>A picture that is laid from its corners: a piece finds its place only beside others that lie there.</summary>
public sealed class JigsawPuzzle : Component, IFrame
{
    public int rows = 4, columns = 5;
    public SceneObject puzzlePiecesContainer = null!, magneticLockContainer = null!;
    public readonly Signal onPuzzleFinishedEvent = new();

    MovableObject[] puzzlePieces = [];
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
        for (int i = 0; i < magneticLocks.Length; i++)
        {
            var place = magneticLocks[i];
            place.lockableObjects = [puzzlePieces[i].Object.Get<MagneticObject>()!];
            Listen(place.onMagneticLockActivated, () => ActivateNeighboringMagneticLock(place));
        }
        foreach (int corner in (int[])[0, columns - 1, (rows - 1) * columns, rows * columns - 1])
            magneticLocks[corner].EnableMagneticLock();
    }

    /// <summary>A frame round every place that takes its piece.</summary>
    public void Frame()
    {
        for (int i = 0; i < magneticLocks.Length; i++)
            openPlaces[i].IsEnabled = magneticLocks[i] is { IsSwitchedOn: true, State: not (MagneticLock.MagneticLockState.Locked
                or MagneticLock.MagneticLockState.Locking) };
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
