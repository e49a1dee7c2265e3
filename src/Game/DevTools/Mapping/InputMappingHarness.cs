using System.Globalization;

namespace Skeinvale;

/// <summary>
/// Goes through many tilts and views. In each one drives the marker, and turns every direction until it leads where it should on the
/// screen; what was found is kept in a file.
/// </summary>
public sealed partial class InputMappingHarness : Component, IFrame, ILateFrame
{
    const int DefaultSeed = 20260905;
    const float Above = 0.35f;                  // units of the marker over the board
    const float Tiny = 0.0001f, HeadOn = 0.01f; // squared lengths: no direction at all; a camera that looks straight at the board
    const float Disagreement = 20;              // degrees

    /// <summary>Opposites stand on either side of a diagonal's two.</summary>
    static readonly string[] names = ["W", "WD", "D", "SD", "S", "SA", "A", "WA"];

    public Transform surface = null!, character = null!, harnessCamera = null!;
    public SurfaceInputMappingType mapping = SurfaceInputMappingType.CalibratedV2;
    public SurfaceInputMapper mapper = new();
    public int configurationCount = 50, randomSeed;
    public bool reviewRecordedCases;
    public float moveSpeed = 2;                 // units a second
    public float cameraDistance = 6, zoomStep = 0.7f, minCameraDistance = 1.5f, maxCameraDistance = 25;
    public float correctionStep = 5;            // degrees
    public float correctionRepeatDelay = 0.35f, correctionRepeatInterval = 0.07f;   // seconds

    readonly Dictionary<(int Case, string Input), float> corrections = [];
    readonly HashSet<string> completedCases = [];
    readonly SurfaceInputMapper probe = new();
    readonly float[] probeAngles = new float[Enum.GetValues<SurfaceInputMappingType>().Length];
    readonly Wheel wheel = new();
    MappingResults results = null!;
    List<MappingCase> configurations = [];
    int currentIndex;
    string lastInputName = "-", trouble = "";
    Vector3 startPosition, cameraDirection = -Vector3.UnitZ;
    float correctionRepeatTimer, probeSpread;

    sealed class Wheel : ActionSet
    {
        public readonly InputAction turn;

        public Wheel()
        {
            var map = Map("Mapping");
            turn = Action(map, "turn", "<Mouse>/wheel");
            map.IsOn = true;
        }
    }

    MappingCase Current => configurations[currentIndex];
    Vector3 Up => surface.Up;
    bool IsSaved(int index) => completedCases.Contains(configurations[index].Key);

    protected override void FirstFrame()
    {
        results = new(Path.Combine(App.UserFolder, "InputMappingResults"));
        var recorded = results.Load();
        configurations = reviewRecordedCases && recorded.Count > 0
            ? recorded
            : MappingCase.Draw(configurationCount, randomSeed == 0 ? DefaultSeed : randomSeed);
        foreach (var done in recorded) completedCases.Add(done.Key);
        if (!reviewRecordedCases)
            while (currentIndex < configurations.Count - 1 && IsSaved(currentIndex)) currentIndex++;
        ApplyConfiguration();
    }

    protected override void Destroyed() => wheel.turn.Map.IsOn = false;

    public void Frame()
    {
        if (Devices.Keyboard is { } keyboard)
        {
            ReadNavigation(keyboard);
            if (wheel.turn.WasPressed)
                cameraDistance = Math.Clamp(cameraDistance - zoomStep * MathF.Sign(wheel.turn.Stick.Y),
                    minCameraDistance, maxCameraDistance);
            ReadCorrection(keyboard);
            MoveCharacter(keyboard);
        }
        ShowPanel();
    }

    public void LateFrame() => harnessCamera.Position = character.Position + cameraDirection * cameraDistance;

    void ApplyConfiguration()
    {
        surface.Rotation = Current.Surface;
        mapper.ResetCarriedState();
        startPosition = surface.Position + Up * Above;
        character.SetWorld(startPosition, surface.Rotation);
        harnessCamera.Rotation = Current.Camera;
        cameraDirection = -harnessCamera.Forward;
        LateFrame();
        MeasureSpread();
    }

    void Show(int index)
    {
        currentIndex = (index + configurations.Count) % configurations.Count;
        ApplyConfiguration();
    }

    void ReadNavigation(Keyboard keyboard)
    {
        if (keyboard.WasPressed("space")) Show(currentIndex + 1);
        if (keyboard.WasPressed("backspace")) Show(currentIndex - 1);
        if (keyboard.WasPressed("r")) character.Position = startPosition;
        if (keyboard.WasPressed("g")) SaveCurrentCase();
        if (keyboard.WasPressed("tab")) SkipToDisagreement();
    }

    /// <summary>The next case, unfinished or recorded, in which the mappings lead clearly different ways.</summary>
    void SkipToDisagreement()
    {
        int from = currentIndex;
        for (int i = 1; i <= configurations.Count; i++)
        {
            int next = (from + i) % configurations.Count;
            if (!reviewRecordedCases && IsSaved(next)) continue;
            Show(next);
            if (probeSpread > Disagreement) return;
        }
    }

    void MoveCharacter(Keyboard keyboard)
    {
        var held = new Vector2(Held("d") - Held("a"), Held("w") - Held("s"));
        if (held == default) return;
        lastInputName = $"{(held.Y > 0 ? "W" : held.Y < 0 ? "S" : "")}{(held.X > 0 ? "D" : held.X < 0 ? "A" : "")}";
        character.Position += Corrected(lastInputName) * moveSpeed * Time.Delta;
        character.Position = startPosition + (character.Position - startPosition).OnPlane(Up);

        int Held(string key) => keyboard.IsHeld(key) ? 1 : 0;
    }

    /// <summary>Opposite directions turn together, so only two need to be found.</summary>
    void ReadCorrection(Keyboard keyboard)
    {
        if (lastInputName == "-") return;
        if (keyboard.WasPressed("downArrow"))
        {
            corrections.Remove((currentIndex, lastInputName));
            corrections.Remove((currentIndex, Opposite(lastInputName)));
            character.Position = startPosition;
        }
        int direction = (keyboard.IsHeld("rightArrow") ? 1 : 0) - (keyboard.IsHeld("leftArrow") ? 1 : 0);
        bool isFirst = keyboard.WasPressed("leftArrow") || keyboard.WasPressed("rightArrow");
        if (direction == 0) correctionRepeatTimer = 0;
        else if (isFirst || (correctionRepeatTimer -= Time.RealDelta) <= 0)
        {
            correctionRepeatTimer = isFirst ? correctionRepeatDelay : correctionRepeatInterval;
            Correct(lastInputName, Wrap(CorrectionOf(lastInputName) + direction * correctionStep));
            if (isFirst) character.Position = startPosition;
        }
    }

    void Correct(string name, float degrees) => corrections[(currentIndex, name)] = corrections[(currentIndex, Opposite(name))] = degrees;
    float CorrectionOf(string name) => corrections.GetValueOrDefault((currentIndex, name));

    internal static string Opposite(string name) => names[(Array.IndexOf(names, name) + 4) % names.Length];

    /// <summary>From -180 up to, but not including, 180.</summary>
    internal static float Wrap(float degrees) => degrees - 360 * MathF.Floor((degrees + 180) / 360);

    static Vector2 StickOf(string name)
    {
        var stick = new Vector2(name.Contains('D') ? 1 : name.Contains('A') ? -1 : 0, name.Contains('W') ? 1 : name.Contains('S') ? -1 : 0);
        return Vector2.Normalize(stick);
    }

    /// <summary>Where the mapping leads. Zero where it knows no way.</summary>
    Vector3 Raw(string name)
    {
        mapper.Solve(mapping, Up, harnessCamera, out var forward, out var right);
        var stick = StickOf(name);
        return Turn.Unit(Turn.Unit(forward.OnPlane(Up)) * stick.Y + Turn.Unit(right.OnPlane(Up)) * stick.X);
    }

    /// <summary>Where it should lead.</summary>
    Vector3 Corrected(string name) => Vector3.Transform(Raw(name), Turn.About(Up, CorrectionOf(name)));

    bool LooksHeadOn => harnessCamera.Forward.OnPlane(Up).LengthSquared() <= HeadOn;
    Vector3 Reference => Turn.Unit((LooksHeadOn ? harnessCamera.Up : harnessCamera.Forward).OnPlane(Up));

    float AngleOf(Vector3 way) => way.LengthSquared() < Tiny ? 0 : Turn.Between(Reference, way, Up);

    /// <summary>How far the mappings disagree on where "right" is.</summary>
    void MeasureSpread()
    {
        probeSpread = 0;
        for (int i = 0; i < probeAngles.Length; i++)
        {
            probe.ResetCarriedState();
            probe.Solve((SurfaceInputMappingType)i, Up, harnessCamera, out _, out var right);
            probeAngles[i] = AngleOf(right.OnPlane(Up));
            for (int k = 0; k < i; k++) probeSpread = MathF.Max(probeSpread, MathF.Abs(Wrap(probeAngles[i] - probeAngles[k])));
        }
    }

    /// <summary>A diagonal leads between the two it is made of.</summary>
    void GenerateDiagonals()
    {
        for (int i = 1; i < names.Length; i += 2)
        {
            var (sum, raw) = (Corrected(names[i - 1]) + Corrected(names[(i + 1) % names.Length]), Raw(names[i]));
            if (sum.LengthSquared() >= Tiny && raw != default)
                corrections[(currentIndex, names[i])] = Turn.Between(raw, Turn.Unit(sum), Up);
        }
    }

    void SaveCurrentCase()
    {
        GenerateDiagonals();
        trouble = results.Save(Current, Row("W"), Row("D")) ?? "";
        if (trouble == "") completedCases.Add(Current.Key);
    }

    string Row(string name)
    {
        var (camera, expected) = (harnessCamera, Corrected(name));
        float[] numbers =
        [
            Current.SurfaceTilt, Current.CameraYaw, Current.CameraPitch, .. Of(Up), .. Of(camera.Forward), .. Of(camera.Up),
            .. Of(camera.Right),
            Vector3.Dot(Up, camera.Up), Vector3.Dot(Up, camera.Forward), Vector3.Dot(Up, camera.Right), .. Of(Raw(name)), .. Of(expected),
            CorrectionOf(name), AngleOf(expected),
        ];
        return string.Join(',', [
            $"{mapping}",
            mapper.DescribeTuning(),
            $"{currentIndex}",
            name,
            .. numbers.Select(static number => number.ToString("F4", CultureInfo.InvariantCulture)),
            LooksHeadOn ? "camUp" : "camForward"
        ]);

        static float[] Of(Vector3 v) => [v.X, v.Y, v.Z];
    }
}
