namespace Skeinvale;

/// <summary>Has keys that a thread presses where it ends.</summary>
interface IPressedByThread
{
    bool HasKeyAt(Vector3 place);
}
