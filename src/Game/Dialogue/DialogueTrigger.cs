namespace Skeinvale;

/// <summary>Starts a conversation with its object when a player comes near, or when something calls it.</summary>
public sealed class DialogueTrigger : Component, ITriggers
{
    public string conversation = "";
    /// <summary>Who the players talk to; the object itself when nobody is named.</summary>
    public SceneObject? partner;
    /// <summary>Otherwise it keeps quiet.</summary>
    public Func<bool>? condition;

    /// <summary>The story talks to one spider: several play on.</summary>
    public void Use()
    {
        if (!Dialogue.IsRunning && condition?.Invoke() != false && PlayerManager.Instance is not { DialogueAllowed: false })
            Dialogue.Start(conversation, partner ?? Object);
    }

    void ITriggers.TriggerEntered(in Touch touch)
    {
        if (touch.Other.IsPlayer()) Use();
    }

    /// <summary>Lets a thing talk to players who come this near.</summary>
    public static DialogueTrigger Add(SceneObject to, string conversation, float reach)
    {
        var ear = to.Add("ear");
        ear.Layer = GameLayers.Trigger;
        ear.Add<SphereCollider>(sphere => (sphere.IsTrigger, sphere.Radius) = (true, reach));
        return ear.Add<DialogueTrigger>(trigger => (trigger.conversation, trigger.partner) = (conversation, to));
    }
}
