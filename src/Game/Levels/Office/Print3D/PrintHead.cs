namespace Skeinvale;

/// <summary>
/// Slides along its rods while something is printed, and lets the thread run from the spool down to where the print grows.
/// </summary>
public sealed class PrintHead : Component, IFrame
{
    public Printer3D printer = null!;
    public ConfigurableJoint slide = null!;
    public float middle = 5;                // units from its left end to above the bed's middle
    /// <summary>Rods one unit long: from the spool up to here, and from the nozzle down.</summary>
    public Transform comes = null!, goes = null!;
    public Vector3 nozzle;                  // in its own space

    const float Strokes = 2.6f;             // radians a second
    const float Wobble = 0.7f;              // of the way, for corners that no toy has

    static readonly JointDrive free = new(Damper: 2);

    bool isBusy;

    public void Frame()
    {
        if (isBusy != (printer.State == Printer3D.PrinterState.Printing)) Switch();
        if (!isBusy) return;
        float wide = printer.SelectedModel.Shape.Bounds.Size.X / 2;
        slide.SlideDrive = new JointDrive(Spring: 60, Damper: 12,
            Target: middle + wide * (Wobble * MathF.Sin(Time.Now * Strokes) + (1 - Wobble) * MathF.Sin(Time.Now * Strokes * 2.7f)));
        var tip = Transform.ToWorld(nozzle);
        Span(goes, tip, tip with { Y = printer.BuildHeight });
        if (printer.LoadedFilamentSpool is { } spool)
            Span(comes, spool.Transform.ToWorld(new(0, 3, 2.4f)), Transform.ToWorld(new(0, 2.6f, 0.6f)));
    }

    void Switch()
    {
        isBusy = !isBusy;
        foreach (var strand in (Transform[])[comes, goes])
        {
            strand.Object.IsActive = isBusy;
            strand.Object.Get<MeshRenderer>()!.Set(ShaderValue.Color, printer.FilamentColor);
        }
        if (!isBusy) slide.SlideDrive = free;
        if (printer.LoadedFilamentSpool is { } spool) spool.Wind(isBusy);
    }

    static void Span(Transform strand, Vector3 from, Vector3 to)
    {
        strand.SetWorld(from,
            Turn.Look(Turn.Unit(to - from), MathF.Abs(to.X - from.X) + MathF.Abs(to.Z - from.Z) < 0.01f ? Vector3.UnitZ : Vector3.UnitY));
        strand.LocalScale = new(1, 1, Vector3.Distance(from, to));
    }
}
