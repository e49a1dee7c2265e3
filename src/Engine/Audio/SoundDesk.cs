namespace Skeinvale.Engine;

/// <summary>The game's side of the sound: finds events, buses and banks by name.</summary>
internal sealed class SoundDesk : Service
{
    readonly Dictionary<string, Bus> buses = [];

    public void Play(string path, Vector3? at) { }
    public SoundInstance Create(string path) => new(path);
    public void SetGlobal(string parameter, float value) { }
    public bool Has(string path) => false;
    public Task LoadBank(string name) => Task.CompletedTask;
    public void UnloadBank(string name) { }
    public bool IsBankReady(string name) => true;

    public Bus Bus(string path)
    {
        if (!buses.TryGetValue(path, out var bus)) buses[path] = bus = new Bus(path);
        return bus;
    }
}
