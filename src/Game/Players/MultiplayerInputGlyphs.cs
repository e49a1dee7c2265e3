namespace Skeinvale;

/// <summary>Shows each player the buttons of the device in that player's hands.</summary>
static class MultiplayerInputGlyphs
{
    public static void Initialise()
    {
        Glyphs.Actions = PlayerManager.SharedActions.Value;
        MultiplayerRegistry.OnRosterChanged.Add(Sync);
        MultiplayerRegistry.OnPlayerDevicesChanged.Add(Sync);
        MultiplayerRegistry.OnConnectionChanged.Add(Sync);
        Sync();
        // Who plays alone may take up any device at any time.
        Devices.OnButton.Add(static device =>
        {
            if (MultiplayerRegistry.Count < 2) Glyphs.Assign(0, device);
        });
    }

    static void Sync()
    {
        for (int slot = 0; slot < MultiplayerRegistry.MaxPlayers; slot++)
        {
            var player = MultiplayerRegistry.Get(slot);
            Glyphs.Assign(slot, player == null ? null : PrimaryDevice(player), player?.ControlScheme ?? "");
        }
    }

    static Device? PrimaryDevice(RegisteredPlayer player) =>
        player.Devices.FirstOrDefault(static device => device is Keyboard) ?? player.Devices.FirstOrDefault();
}
