namespace Skeinvale.Engine;

internal static class EngineServices
{
    /// <summary>The parts of the engine in the order in which they take their turn at each point of a frame.</summary>
    public static Service[] Create(Session session) =>
    [
        new SaveKeeper(),
        new InputService(session),
        new TweenService(session.Clock),
        new PhysicsWorld(session),
        new DialogueService(session),
        new Picture(session),
        new SoundDesk(session),
        new InterfaceService(session),
    ];
}
