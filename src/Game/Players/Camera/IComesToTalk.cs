namespace Skeinvale;

/// <summary>Somebody who does not stay where a talk begins: who flies comes eye to eye first, and who calls from afar comes near.</summary>
public interface IComesToTalk
{
    /// <summary>Where they will be in their talk; nowhere else without one.</summary>
    Vector3? TalksAt { get; }
}
