namespace Skeinvale;

/// <summary>A <see cref="Blender"/> makes a spray of this colour of it.</summary>
public sealed class BlendableObject : Component
{
    public Color particleColor = Color.White;
}

static class Blending
{
    public static SceneObject Blends(this SceneObject it, uint color)
    {
        it.Add<BlendableObject>(fruit => fruit.particleColor = Color.Hex(color));
        return it;
    }
}
