namespace Skeinvale;

/// <summary>Shows each player the buttons of the device in that player's hands.</summary>
static class MultiplayerInputGlyphs
{
    public static void Initialise()
    {
        // Who plays alone may take up any device at any time. Until a button is pressed, a pad that is plugged in is meant to be played
        // with.
        Device? inHand = Devices.Gamepads.FirstOrDefault();
        Glyphs.Actions = PlayerActions.Shared;
        PlayerActions.Shared.MakeRoomForChosen();       // an older game may have kept choices from before these keys did anything
        MultiplayerRegistry.OnRosterChanged.Add(Sync);
        MultiplayerRegistry.OnPlayerDevicesChanged.Add(Sync);
        MultiplayerRegistry.OnConnectionChanged.Add(Sync);
        SceneController.OnSceneLoaded.Add(Sync);        // in the story one plays alone, also while friends are still there
        Devices.OnAdded.Add(device =>
        {
            if (device is not Gamepad || MultiplayerRegistry.Count > 0) return;
            inHand = device;
            Sync();
        });
        Devices.OnRemoved.Add(device =>
        {
            if (device == inHand) inHand = null;
        });
        Devices.OnUsed.Add(device =>
        {
            // What a friend plays with is not in the first player's hands, also when the friend goes.
            if (MultiplayerRegistry.IsMultiplayer && !MultiplayerRegistry.Get(0)!.Devices.Contains(device)
                || MultiplayerRegistry.PadsLeftBehind.Contains(device))
                return;
            inHand = device;
            if (!MultiplayerRegistry.IsMultiplayer) Glyphs.Assign(0, device);
        });
        Sync();

        void Sync()
        {
            for (int slot = 0; slot < MultiplayerRegistry.MaxPlayers; slot++)
            {
                var player = MultiplayerRegistry.Get(slot);
                bool isFree = slot == 0 && !MultiplayerRegistry.IsMultiplayer
                    && player is null or { UsesKeyboardAndMouse: true } or { Devices.Count: 0 };
                if (isFree && inHand != null) Glyphs.Assign(slot, inHand);
                else Glyphs.Assign(slot, player == null ? null : PrimaryDevice(player), player?.ControlScheme ?? "");
            }
        }
    }

    static Device? PrimaryDevice(RegisteredPlayer player) =>
        player.Devices.FirstOrDefault(static device => device is Keyboard) ?? player.Devices.FirstOrDefault();
}
