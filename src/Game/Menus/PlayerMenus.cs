namespace Skeinvale;

/// <summary>Gives everybody who comes to play menus of their own. They go with the player.</summary>
public sealed class PlayerMenus : Component
{
    protected override void Enabled()
    {
        Listen(PlayerManager.OnLocalPlayersChanged, Complete);
        Complete();
    }

    static void Complete()
    {
        if (PlayerManager.Instance is not { } players) return;
        foreach (var context in players.Contexts)
        {
            if (context.Actions == null || PlayerRoot.For(context.CameraRig)?.Object is not { } player
                || player.GetBelow<PlayerMenuRoot>(inactive: true) != null)
                continue;
            var menus = player.Add("menus");
            menus.Add<PlayerMenuRoot>(root => root.owner = context);
            menus.Add<PanelManager>();
            menus.Add<PauseMenu>();
        }
    }
}
