using System.Text.Json.Serialization;

namespace Skeinvale;

/// <summary>Whether the code of a saved room's couch was found.</summary>
public struct SpecialCouchSaveData : IHasId
{
    public string id;
    public bool puzzleSolved;

    [JsonIgnore] public readonly string Id => id;
}

/// <summary>
/// Whoever shoots threads at the right cushions of its back, in the right order, opens the temple behind it. After each sign's five it
/// tells whether they were right; wrong ones it forgets. Who has seen the sign and yet was wrong twice sees the next cushion wriggle.
/// </summary>
public sealed class SpecialCouch : Component, IFrame, IHasSaveData<SpecialCouchSaveData>, IInitializable<SpecialCouchSaveData>
{
    public SpecialCouchGridCell[] gridCells = [];
    /// <summary>They are dyed: a cushion keeps its cloth.</summary>
    public Material defaultGridCellMaterial = Material.Lit, codeInputMaterial = Dyed(Palette.Cream),
        correctCodeMaterial = Dyed(Palette.Marigold), wrongCodeMaterial = Dyed(Palette.Tomato);
    public RigidBody doorToAncientTemple = null!;
    public Vector3 endPositionForDoorToAncientTemple;
    public float ancientTempleMoveDuration = 3.5f;      // seconds

    public readonly Signal OnCorrectCode = new(), onWrongCodeEvent = new();

    const float WrongTime = 0.5f;       // seconds
    const float Wriggles = 2.5f;        // seconds from one time to the next
    const int Mistakes = 2;

    readonly List<int> codeInput = [];
    Routine? wrongCode;
    int mistakes;
    float untilWriggle;

    public bool PuzzleSolved { get; private set; }

    /// <summary>Over the colour of its cloth.</summary>
    static Material Dyed(uint color) =>
        Material.Lit.With(new ShaderValue("_Color"), (Vector4)Color.Hex(color) / (Vector4)Color.Hex(Palette.Sage));

    protected override void FirstFrame()
    {
        if (WebGraphManager.Instance is { } webs) Listen(webs.OnShot, Feel);
    }

    /// <summary>Steps don't count, or nobody could walk across.</summary>
    void Feel(WebBuilder tool)
    {
        foreach (var cell in gridCells)
            if (cell.Has(tool.WebTarget.Position))
            {
                tool.LetGoOfKey();
                cell.ActivateGridCell();
                return;
            }
    }

    public void InputCode(int index)
    {
        if (PuzzleSolved || codeInput.Contains(index)) return;
        if (wrongCode != null)
        {
            wrongCode.Stop();
            Forget();
        }
        codeInput.Add(index);
        gridCells[index].SetMaterial(codeInputMaterial);
        if (codeInput.Count % CouchCode.OnEach != 0) return;
        bool isRight = codeInput.SequenceEqual(CouchCode.Cushions.Take(codeInput.Count));
        mistakes = isRight ? 0 : mistakes + 1;
        if (!isRight) Refuse(CouchCode.OnEach);
        else if (codeInput.Count == CouchCode.Cushions.Length) CorrectCodeForAncientTemple();
        else
        {
            foreach (int entered in codeInput) gridCells[entered].SetMaterial(correctCodeMaterial);
            Sounds.Play("event:/game/living_room/hint_visible", Transform.Position);
        }
    }

    public void Frame()
    {
        if (PuzzleSolved || mistakes < Mistakes || (untilWriggle -= Time.Delta) > 0) return;
        untilWriggle = Wriggles;
        int right = codeInput.TakeWhile(static (index, i) => index == CouchCode.Cushions[i]).Count();
        // After a wrong one only the red button helps, or five.
        if (right == codeInput.Count && Dialogue.Get<bool>($"LivingRoom.SawSign{right / CouchCode.OnEach + 1}"))
            gridCells[CouchCode.Cushions[right]].Wriggle();
    }

    public void CorrectCodeForAncientTemple()
    {
        Log.Info("Correct Code for Ancient Temple");
        OnCorrectCode.Raise();
        ShowSolved();
        Sounds.Play("event:/game/living_room/temple_door", doorToAncientTemple.Position);
        Tween.Move(doorToAncientTemple, endPositionForDoorToAncientTemple, ancientTempleMoveDuration).Eased(Ease.InOutSine);
    }

    void ShowSolved()
    {
        PuzzleSolved = true;
        // There is no secret left to keep: from now on it is looked into and seen past as any furniture.
        foreach (var side in doorToAncientTemple.Transform.Parent!.Object.GetAllBelow<RoomSide>()) side.Destroy();
        foreach (int index in CouchCode.Cushions) gridCells[index].SetMaterial(correctCodeMaterial);
    }

    public void ResetCode()
    {
        if (!PuzzleSolved && codeInput.Count > 0) Refuse(codeInput.Count);
    }

    /// <summary>Forgets the latest.</summary>
    void Refuse(int count)
    {
        Log.Info("Wrong Code");
        foreach (int index in codeInput.TakeLast(count)) gridCells[index].SetMaterial(wrongCodeMaterial);
        codeInput.RemoveRange(codeInput.Count - count, count);
        wrongCode = Run(ShowWrong());
        onWrongCodeEvent.Raise();
    }

    IEnumerator<Wait> ShowWrong()
    {
        Sounds.Play("event:/game/living_room/couch_wrong", Transform.Position);
        yield return Wait.Seconds(WrongTime);
        Forget();
    }

    void Forget()
    {
        wrongCode = null;
        foreach (var cell in gridCells)
        {
            if (codeInput.Contains(cell.index)) continue;
            cell.SetMaterial(defaultGridCellMaterial);
            cell.ResetGridCell();
        }
    }

    public SpecialCouchSaveData GetSaveData() => new() { id = UniqueID.Of(this), puzzleSolved = PuzzleSolved };

    /// <summary>Nothing is heard, and the door has long been open.</summary>
    public void Initialize(SpecialCouchSaveData saved)
    {
        if (!saved.puzzleSolved) return;
        ShowSolved();
        doorToAncientTemple.Teleport(endPositionForDoorToAncientTemple, doorToAncientTemple.Rotation);
    }
}
