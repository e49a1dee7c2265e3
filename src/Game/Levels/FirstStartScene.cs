namespace Skeinvale;

/// <summary>A phone's questions before the first game, in front of the game's name.</summary>
public sealed class FirstStartScene : SceneScript
{
    public override void Build(Stage stage)
    {
        BootScene.AddName(stage.Root);
        stage.Root.Add("online").Add<OnlineBootstrap>();
        stage.Root.Add("first start").Add<MobileInitialization>();
    }
}
