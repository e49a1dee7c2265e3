namespace Skeinvale.Engine;

/// <summary>How layers and parts of the music are tied to parameters.</summary>
public static class Following
{
    /// <summary>Lets an aspect follow a parameter of the event.</summary>
    public static T Follow<T>(this T layer, string parameter, Aspect aspect, params (float At, float Value)[] points) where T : Followed
    {
        layer.Links.Add(new ParameterLink(parameter, aspect, new Ramp(points)));
        return layer;
    }

    /// <summary>Heard only while the parameter has this value; between two values both are heard.</summary>
    public static T When<T>(this T layer, string parameter, float value) where T : Followed =>
        layer.Follow(parameter, Aspect.Volume, (value - 1, 0), (value, 1), (value + 1, 0));
}
