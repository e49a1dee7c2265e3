namespace Skeinvale.Engine;

/// <summary>A part of the engine that takes its turn in every frame; the methods stand in the order of a frame.</summary>
internal abstract class Service : IDisposable
{
    /// <summary>Device events become input.</summary>
    public virtual void FrameBegins() { }
    /// <summary>Before the frame's first physics step; only in frames that have one.</summary>
    public virtual void StepsBegin() { }
    /// <summary>The physics step itself, after every <see cref="IPhysicsStep"/>.</summary>
    public virtual void Solve() { }
    /// <summary>After the physics steps of every frame, also when there were none: drawn poses.</summary>
    public virtual void StepsEnd() { }
    /// <summary>After <see cref="IFrame"/> and routines: tweens.</summary>
    public virtual void Animate() { }
    /// <summary>After every <see cref="ILateFrame"/>: cameras take their final places.</summary>
    public virtual void PlaceCameras() { }
    /// <summary>After <see cref="ICamerasPlaced"/>: canvases.</summary>
    public virtual void LayOut() { }
    public virtual void Draw() { }
    public virtual void FrameEnds() { }

    /// <summary>
    /// A scene is being described on another thread: what any scene needs can be made meanwhile, a few milliseconds a call.
    /// </summary>
    public virtual void Expect() { }
    /// <summary>This will soon be seen: what only it needs can be made meanwhile.</summary>
    public virtual void Expect(SceneObject part) { }
    /// <summary>The old scene is about to be destroyed.</summary>
    public virtual void SceneEnds() { }
    /// <summary>The old scene is gone, nothing of the new one was created yet.</summary>
    public virtual void SceneBegins() { }
    /// <summary>
    /// Everything in the new scene was created and enabled, and may move unseen until it lies well, a few milliseconds a call. True = it
    /// does.
    /// </summary>
    public virtual bool FindRest() => true;
    /// <summary>The new scene runs from the next frame on.</summary>
    public virtual void SceneStarted() { }

    public virtual void Dispose() { }
}
