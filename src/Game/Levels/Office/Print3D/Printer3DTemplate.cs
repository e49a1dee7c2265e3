using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>
/// A printer for things instead of pages: a head on two rods, a bed below it, a peg for thread as thick as a leg, and a slanted screen with
/// large keys.
/// </summary>
public static class Printer3DTemplate
{
    const float Wide = 24, High = 26, Deep = 24, Base = 2, Post = 1.8f, Bar = 18, BedTop = 4, Back = -4;
    static readonly Vector3 bedMiddle = new(0, BedTop, -2), peg = new(-7.6f, Base, 8.2f);

    /// <param name="beside">Where it sets down what is in its way, in its own space.</param>
    public static Template<Printer3D> In(Vector3 beside, uint color = Palette.Coral) => new($"shape printer {color:x6}", it =>
    {
        it.Layer = GameLayers.Ground;
        it.Look($"shape printer {color:x6}", kit =>
        {
            var printer = new Mesh()
                .Add(kit.Box(Wide, Base, Deep, 0.8f).Paint(Palette.Thread, Finish.Plastic), new(0, Base / 2, 0))
                .Add(kit.Box(Wide, Post, Post, 0.5f).Paint(color, Finish.Gloss), new(0, High - Post / 2, Back));
            foreach (int s in (int[])[-1, 1])
                printer.Add(kit.Box(Post, High - 1, Post, 0.5f).Paint(color, Finish.Gloss), new(s * (Wide - Post) / 2, High / 2, Back));
            foreach (float y in (float[])[Bar - 0.9f, Bar + 0.9f])
                printer.Add(kit.Rod(0.35f, new(1 - Wide / 2, y, Back), new(Wide / 2 - 1, y, Back)).Paint(Palette.Pewter, Finish.Metal));
            printer.Add(kit.Box(16, BedTop - Base, 14, 0.3f).Paint(Palette.Iron, Finish.Metal),
                    bedMiddle with { Y = (BedTop + Base) / 2 - 0.05f })
                .Add(kit.Box(14.6f, 0.1f, 12.6f, 0).Paint(Palette.Dusk, Finish.Plastic), bedMiddle with { Y = BedTop - 0.05f });
            return printer.Add(
                kit.Turned((3.7f, 0), (3.7f, 0.2f), (3.4f, 0.25f), (0.7f, 0.25f), (0.7f, 2.6f), (0.4f, 3), (0, 3))
                    .Paint(color, Finish.Gloss),
                peg);
        }).MadeOf(Plastic).SolidBlock(Wide, Base, Deep).SolidBox(new(16, BedTop - Base, 14), bedMiddle with { Y = (BedTop + Base) / 2 })
            .SolidBox(new(Wide, Post, Post), new(0, High - Post / 2, Back))
            .SolidRod(new(2 - Wide / 2, Bar, Back), new(Wide / 2 - 2, Bar, Back), 1);
        foreach (int s in (int[])[-1, 1]) it.SolidBox(new(Post, High - 1, Post), new(s * (Wide - Post) / 2, High / 2, Back));

        var holder = it.AddLock("spool peg", peg + new Vector3(0, 0.25f, 0), reach: 5.5f, MagneticObjectType.Filament,
            "event:/game/objects/plug_in");
        // A spool that slides or is carried near the peg hops onto it, whichever way it lies. A pull from a few steps away takes it off, a
        // thread tied to it doesn't.
        holder.ConfigureMagneticLock(distance: 5, force: 80);
        it.Add<UniqueID>();
        return it.Add<Printer3D>(printer =>
        {
            printer.magneticLockFilament = holder;
            printer.bed = AddBed(it, beside);
            printer.objectPrintTransform = printer.bed.Transform;
            printer.screen = AddConsole(it, color);
            printer.screen.Serve(printer);
            AddHead(it, printer, color);
            // Never seen. With it, the room gets ready for growing toys while it loads, and the first one doesn't make the picture stand
            // still.
            var example = it.Add("example of a print");
            example.Add<MeshRenderer>().Materials = [printer.printingMaterial];
            example.IsActive = false;
        });
    });

    static PrintBed AddBed(SceneObject it, Vector3 beside)
    {
        var place = it.Add("bed", bedMiddle);
        place.Layer = GameLayers.Ground;
        var area = place.Add("room for a print");
        area.Layer = GameLayers.Trigger;
        return place.Add<PrintBed>(bed =>
        {
            bed.solid = place.Add<BoxCollider>(static box => box.IsEnabled = false);
            bed.area = area.Add<BoxCollider>(static box => (box.IsTrigger, box.IsEnabled) = (true, false));
            bed.beside = it.Add("beside", beside).Transform;
        });
    }

    static Printer3DScreen AddConsole(SceneObject it, uint color)
    {
        var console = it.Add("console", new(4.2f, 4.3f, 8.6f), new(-55, 0, 0));
        console.Layer = GameLayers.Ground;
        console.Look($"print console {color:x6}", kit =>
                new Mesh().Add(kit.Box(14, 7.4f, 1.2f, 0.5f).Paint(color, Finish.Gloss), new(0, 0, -0.6f)))
            .MadeOf(Plastic)
            .SolidBox(new(14, 7.4f, 1.2f), new(0, 0, -0.6f));
        // Below it one got stuck between screen and bed, and saw the printer from within.
        var desk = it.Add("console's foot", new(4.2f, Base, 8.3f));
        desk.Layer = GameLayers.Ground;
        desk.Look($"print console's foot {color:x6}", kit => Wedge(kit).Paint(color, Finish.Gloss))
            .MadeOf(Plastic).SolidHull("print console's foot", Wedge);
        return Printer3DScreen.Add(console, new(0, 0, 0.03f), 13);

        static Mesh Wedge(MeshKit kit) =>
            kit.Box(13.4f, 3.8f, 5.6f, 0).Bend(static p => p with { Y = p.Y > 0 && p.Z < 0 ? 3.8f : p.Y > 0 ? 0.2f : 0 });
    }

    static SceneObject LookLikeHead(SceneObject it, uint color) => it.Look($"print head {color:x6}",
        kit => new Mesh()
            .Add(kit.Box(4.6f, 5, 3, 0.7f).Paint(color, Finish.Gloss), new(0, 0, 0.6f))
            .Add(kit.Lathe((0.2f, -4.4f), (0.9f, -3.2f), (1, -2.4f)).Paint(Palette.Brass, Finish.Metal), new(0, 0, 0.6f))
            .Add(kit.Plate(Outline.Circle, 1.4f, 0.5f).Paint(Palette.Cream, Finish.Plastic), new(0, 0.4f, 2.2f)));

    static void AddHead(SceneObject it, Printer3D printer, uint color)
    {
        var head = it.Add("head", new(-5, Bar, -2.6f));
        LookLikeHead(head, color).MadeOf(Plastic).SolidBox(new(4.6f, 5, 2.6f), new(0, 0, 1));
        var sliding = head.MakeLoose(0.6f);
        (sliding.UseGravity, sliding.LinearDamping) = (false, 3);
        var slide = head.Add<ConfigurableJoint>(static slide => slide.X = new AxisLimit(-3, 13));
        head.Add<PrintHead>(busy =>
            (busy.printer, busy.slide, busy.nozzle, busy.comes, busy.goes) =
                (printer, slide, new(0, -4.4f, 0.6f), Strand("thread from the spool", 0.3f), Strand("thread from the nozzle", 0.16f)));

        Transform Strand(string name, float radius)
        {
            var strand = it.Add(name);
            strand.Look($"strand {radius}", kit =>
                kit.Turned((radius, 0), (radius, 1)).Bend(static p => new(p.X, p.Z, p.Y)).Paint(0xffffff, Finish.Thread));
            strand.IsActive = false;
            return strand.Transform;
        }
    }
}
