namespace Skeinvale.Engine;

internal static class EngineServices
{
    /// <summary>The parts of the engine in the order in which they take their turn at each point of a frame.</summary>
    public static Service[] Create(Session session) =>
    [
        new InputService(session),
        new TweenService(session.Clock),
        new PhysicsWorld(session),
        new DialogueService(session),
        new Picture(session),
        new SoundDesk(session),
        new InterfaceService(session),
        new SaveKeeper(session, session.Options.SaveTrouble),   // last: what others save in their turn goes along
    ];
}
