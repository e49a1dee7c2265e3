namespace Skeinvale;

/// <summary>What a spider, and what it pulls at, need to know of the tool with which its player shoots webs.</summary>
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
    /// <summary>Lets go of a thing that is about to vanish, if it was held.</summary>
    void ReleaseWebTargetingObject(SceneObject thing, bool playAnimation) { }
    /// <summary>Gives up a thread that was begun at a thing that is about to vanish.</summary>
    void ResetModeAnchoredToObject(SceneObject thing) { }
    /// <summary>The joint on the spider from which its lines start.</summary>
    WebJoint? PlayerWebJoint => null;
    /// <summary>Whether the player's marker sits on this joint.</summary>
    bool IsReticleJoint(WebJoint joint) => false;
    /// <summary>The spider no longer pulls at either end of this thread.</summary>
    void DestroyPlayerSpringJoint(WebThread thread) { }
}
