namespace Skeinvale.Engine;

/// <summary>What stands below it is switched off, and in most visits stays so: its shapes are made once somebody expects it.</summary>
public sealed class Seldom : Component
{
    /// <summary>Has them ready for when it appears in a moment.</summary>
    public void Expect() => Picture.Current.Expect(Object);
}
