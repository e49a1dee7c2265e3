namespace Skeinvale;

/// <summary>The picture over everything while one room gives way to the next: where one is going, and how far it is.</summary>
public sealed class LoadingScreen : Component, IFrame
{
    /// <summary>Nothing is drawn above it but short news.</summary>
    public const int Sorting = 1000;
    const float FadeTime = 1, BarRate = 5;

    Canvas canvas = null!;
    Group group = null!;
    Image picture = null!, bar = null!;
    Label levelName = null!;
    Tween? fade;

    /// <summary>How far the load is; the bar follows smoothly.</summary>
    public float Target { get; set; }
    public bool IsShown => canvas.Object.IsActive;
    public float Alpha => group.Alpha;
    public float Progress => bar.Fill;
    public string Title => levelName.Text;

    protected override void Created()
    {
        canvas = Object.AddCanvas("loading screen", Sorting);
        group = canvas.Object.Add<Group>();
        picture = canvas.Area.AddArea("picture").Object.Add<Image>(static image => image.CatchesPointer = true);
        var card = canvas.Area.AddCard("card", 820, 210).Place(Corner.BottomLeft, 88, 88, 820, 210);
        levelName = card.AddText("", Theme.Current.Title, FontWeight.Heavy);
        levelName.Area.Place(Corner.TopLeft, 48, 36, 724, 80);
        Bar("track", Theme.Current.Track);
        bar = Bar("bar", Theme.Current.Selected);
        bar.Filling = FillKind.Sideways;
        canvas.Object.IsActive = false;

        Image Bar(string name, Color color) => card.AddArea(name).Place(Corner.BottomLeft, 48, 48, 724, 20)
            .Object.Add<Image>(image => (image.Radius, image.Tint) = (10, color));
    }

    /// <summary>Covers the old room. A scene that is no level keeps the picture and name shown last.</summary>
    public Tween Show(LevelData? level)
    {
        Target = 0;
        bar.Fill = 0;
        group.Alpha = 0;
        if (level != null)
        {
            picture.Picture = LevelPictures.Of(level);
            levelName.Key = level.LevelName;
        }
        canvas.Object.IsActive = true;
        return Fade(1);
    }

    /// <summary>Lets the new room be seen.</summary>
    public void Hide()
    {
        if (IsShown) Fade(0).Then(() => canvas.Object.IsActive = false);
    }

    public void Frame()
    {
        if (IsShown) bar.Fill = Utils.ExponentialDecay(bar.Fill, Target, BarRate, Time.RealDelta);
    }

    Tween Fade(float to)
    {
        fade?.Stop();
        return fade = Tween.Fade(group, to, FadeTime).Eased(Ease.OutQuint).RealTime();
    }
}
