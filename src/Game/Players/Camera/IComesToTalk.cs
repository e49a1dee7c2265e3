namespace Skeinvale;

/// <summary>Somebody who does not stay where they are called: who flies comes eye to eye first.</summary>
public interface IComesToTalk
{
    /// <summary>Where they will be in their talk; nowhere else without one.</summary>
    Vector3? TalksAt { get; }
}
