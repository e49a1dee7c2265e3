namespace Skeinvale;

/// <summary>What a spider needs to know of the tool with which its player shoots webs.</summary>
public interface IWebTool
{
    /// <summary>A line is out and holds.</summary>
    bool WebActive { get; }
    float WebColliderRadius { get; }
    /// <summary>Whether this is a thread from which the player's own spider hangs.</summary>
    bool IsHangingFrom(Collider thread);
    /// <summary>The spider left the ground or stands on something new: the line pulls on another body now.</summary>
    void RecalculateSpringJoint();
    void ActivateDefaultMode();
    /// <summary>Lets go of everything before the spider comes back elsewhere.</summary>
    void Respawn();
}
