namespace Skeinvale;

/// <summary>Shreds whatever can be shredded and gets into it: a slot with teeth. Everything else comes out as it was.</summary>
public sealed class KillColliderBlendableObject : Component
{
    public readonly Signal<BlendableObject> onShredded = new();

    protected override void Created() => Listen(BodiesInside.Of(this).onEntered, body =>
    {
        if (body.Object.GetAbove<BlendableObject>() is not { } food) return;
        onShredded.Raise(food);
        food.Object.Get<MovableObject>()!.DestroySafely();
    });
}
