using System.Text;
using Silk.NET.OpenGL;

namespace Skeinvale.Engine;

/// <summary>Puts shaders together from their parts and keeps them.</summary>
internal sealed class ShaderShelf(GL gl, bool embedded, GlobalValues globals, Tally tally)
{
    readonly Dictionary<(ShaderSource, MeshPass, bool), ShaderProgram?> meshes = [];
    readonly Dictionary<string, ShaderProgram> screens = [];
    readonly Dictionary<(string, bool), ShaderProgram> strips = [];
    readonly Dictionary<(string, ShaderSource), ShaderProgram?> filled = [];
    readonly Dictionary<string, string> parts = [];

    /// <summary>
    /// Lists what has to be compiled for a material, so that its first sight costs nothing. One thing at a time: each takes a while.
    /// </summary>
    /// <param name="later">What hardly any room begins with: worn things, and those that a camera looks through.</param>
    public void WarmUp(ShaderSource source, List<Action> chores, List<Action> later)
    {
        bool wears = source.Wearing.Length > 0;
        Add(source.Pass);
        if (source.Pass != MeshPass.Solid) return;
        Add(MeshPass.Depth);
        Add(MeshPass.Carry);
        if (source.Cutting.Length > 0)      // cameras look through anything in their way
        {
            later.Add(() => Mesh(source, MeshPass.CutDepth, wears));
            later.Add(() => Mesh(source, MeshPass.CutCarry, wears));
        }
        if (!wears) return;     // a sign or a picture: only what things are made of can have hair or glass
        Add(MeshPass.Glass);
        Add(MeshPass.Hair);

        void Add(MeshPass pass)
        {
            chores.Add(() => Mesh(source, pass, isWorn: false));
            if (wears) later.Add(() => Mesh(source, pass, isWorn: true));
        }
    }

    /// <summary>The same for what can appear in any room.</summary>
    public void WarmUp(List<Action> chores, List<Action> later)
    {
        // Players and guests come after their room: what was drawn before will be drawn again.
        foreach (var source in meshes.Keys.Select(static known => known.Item1).Append(ShaderSource.Get("lit")).Distinct().ToList())
            WarmUp(source, chores, later);
        chores.AddRange([
            () => Strip("thread"),
            () => Strip("thread", depth: true),
            () => Strip("particle"),
            () => Screen("develop", ShaderSource.Get("unfiltered"))
        ]);
        foreach (string name in (string[])["focus", "open", "calm", "glow", "shafts"]) chores.Add(() => Screen(name));
    }

    /// <summary>The shader of a material, for one way of drawing meshes. Null when it has a fault, which is logged once.</summary>
    public ShaderProgram? Mesh(ShaderSource source, MeshPass pass, bool isWorn)
    {
        bool hasSurface = pass is not (MeshPass.Depth or MeshPass.Carry);
        bool isBare = !hasSurface && !source.IsDyed;     // the material has no say
        if (isBare) isWorn = false;
        if (meshes.TryGetValue((source, pass, isWorn), out var known)) return known;
        if (isBare && Alike(source, pass) is { } alike) return meshes[(source, pass, isWorn)] = alike;
        string way = pass switch
        {
            MeshPass.Depth => "#define DEPTH\n",
            MeshPass.CutDepth => "#define DEPTH\n#define CUT\n",
            MeshPass.Carry => "#define DEPTH\n#define CARRY\n",
            MeshPass.CutCarry => "#define DEPTH\n#define CARRY\n#define CUT\n",
            MeshPass.Solid => "#define SOLID\n",
            MeshPass.Hair => "#define HAIR\n",
            MeshPass.Glass => "#define SEE_THROUGH\n",
            MeshPass.Water => "#define WATER\n",
            _ => "",
        };
        if (isWorn) way += "#define WORN\n";
        if (pass == MeshPass.Solid && source.Cutting.Length > 0 && (isWorn || source.Wearing.Length == 0)) way += "#define CUT\n";
        if (source.IsFur && !isBare) way += "#define FUR_SHADER\n";
        if (source.IsDyed && !isBare) way += "#define DYED\n";
        string shared = Part("blocks") + Part("noise") + Globals(source);
        var giving = new StringBuilder("#define VERTEX\n#define SHARED out\n" + way + shared);
        var taking = new StringBuilder("#define FRAGMENT\n#define SHARED in\n" + way + shared);
        int values = isBare ? 0 : source.Defaults.Length;
        for (int i = 0; i < values; i++)
        {
            giving.Append(
                $"#define aValue{i} {(source.AreColors[i] ? "linear" : "")}(uThings[THING + {DrawPlan.PlaceRows + i}])\n"
                + $"flat out vec4 vValue{i};\n");
            if (hasSurface) taking.Append($"flat in vec4 vValue{i};\n");
        }
        giving.Append($"#define THING_SIZE {DrawPlan.PlaceRows + source.Defaults.Length}\n#define passValues()");
        for (int i = 0; i < values; i++) giving.Append($" vValue{i} = aValue{i};");
        giving.Append('\n');
        if (!isBare) giving.Append(source.Names.Replace("VALUE", "aValue"));
        if (hasSurface) taking.Append(source.Names.Replace("VALUE", "vValue")).Append(Part("finish"));
        // How far away something is needs no light, which is most of the text.
        if (pass is MeshPass.Carry or MeshPass.CutCarry) taking.Append(Part("carry"));
        else if (pass is not (MeshPass.Depth or MeshPass.CutDepth)) taking.Append(Part("shadow")).Append(Part("light"));

        // The shader's own function stands between what it may use and the main program that calls it.
        var (before, after) = Split(Part("mesh"));
        string own = hasSurface ? source.Text : "";
        return meshes[(source, pass, isWorn)] = Own(source, giving + before + after, taking + before + own + after);
    }

    /// <summary>Of materials without a say only the number of their values is left in the text.</summary>
    ShaderProgram? Alike(ShaderSource source, MeshPass pass)
    {
        foreach (var ((other, way, _), program) in meshes)
            if (way == pass && !other.IsDyed && other.Defaults.Length == source.Defaults.Length) return program;
        return null;
    }

    /// <summary>A shader that covers a part of the picture.</summary>
    public ShaderProgram Screen(string name)
    {
        if (screens.TryGetValue(name, out var known)) return known;
        string shared = Part("blocks");
        return screens[name] = Make(shared + Part("cover"), shared + Part("shadow") + Part(name), name, [], []);
    }

    ShaderProgram Make(string vertex, string fragment, string name, ReadOnlySpan<string> pictures, string[] globalPictures)
    {
        tally.Compiled++;
        return new ShaderProgram(gl, embedded, vertex, fragment, name, pictures, globalPictures);
    }

    ShaderProgram? Own(ShaderSource source, string vertex, string fragment)
    {
        try { return Make(vertex, fragment, source.Name, source.Pictures, [.. source.GlobalPictures]); }
        catch (InvalidOperationException fault)
        {
            Log.Error(fault.Message);
            return null;
        }
    }

    /// <summary>The same around a function of a material's own: skies and filters. Null when it has a fault.</summary>
    public ShaderProgram? Screen(string name, ShaderSource own)
    {
        if (filled.TryGetValue((name, own), out var known)) return known;
        string shared = Part("blocks"),
            text = shared + Part("noise") + Globals(own) + ValuesAsUniforms(own) + Part(name) + own.Text + Part(name + "-main");
        return filled[(name, own)] = Own(own, shared + Part("cover"), text);
    }

    /// <summary>A shader with its own corners: threads and particles.</summary>
    public ShaderProgram Strip(string name, bool depth = false)
    {
        if (strips.TryGetValue((name, depth), out var known)) return known;
        string shared = (depth ? "#define DEPTH\n" : "") + Part("blocks") + Part("noise"), text = Part(name);
        return strips[(name, depth)] = Make("#define VERTEX\n#define SHARED out\n" + shared + text,
            "#define FRAGMENT\n#define SHARED in\n" + shared + Part("finish") + Part("shadow") + Part("light") + text, name, [], []);
    }

    static string ValuesAsUniforms(ShaderSource source) =>
        (source.Defaults.Length > 0 ? $"uniform vec4 uValue[{source.Defaults.Length}];\n" : "") +
        System.Text.RegularExpressions.Regex.Replace(source.Names, @"VALUE(\d+)", value =>
        {
            string index = value.Groups[1].Value;
            return source.AreColors[int.Parse(index)] ? $"linear(uValue[{index}])" : $"uValue[{index}]";
        });

    string Globals(ShaderSource source)
    {
        var text = new StringBuilder();
        foreach (var name in source.Globals) text.Append($"#define {name} uGlobal[{globals.PlaceOf(name)}]\n");
        foreach (var name in source.GlobalPictures) text.Append($"uniform sampler2D {name};\n");
        return text.ToString();
    }

    static (string, string) Split(string mesh)
    {
        int at = mesh.IndexOf("#ifdef FRAGMENT", StringComparison.Ordinal);
        return (mesh[..at], mesh[at..]);
    }

    string Part(string name)
    {
        if (!parts.TryGetValue(name, out var text)) parts[name] = text = ShaderSource.Load(name);
        return text;
    }
}
