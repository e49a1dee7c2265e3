namespace Skeinvale;

/// <summary>Asks on a phone, a few times at most, whether one would rate the game. Who says yes is never asked again.</summary>
public sealed class MobileReviewPopup : Singleton<MobileReviewPopup>
{
    const string Counter = "NumberOfReviewsRequests";
    const int MostTimes = 5, Answered = 69;

    public float popupDelay = 5;        // seconds of play after the task

    ReviewQuestion question = null!;

    public static void Add(SceneObject level)
    {
        if (App.Edition != BuildInfo.PhoneEdition) return;
        level.Add<InAppReviewManager>();
        level.Add<MobileReviewPopup>(it => it.question = ReviewQuestion.Add(level));
    }

    protected override void FirstFrame()
    {
        question.OnYes = Yes;
        if (LevelTasks.Instance is { } tasks) Listen(tasks.onShowMobileReviewPopup, OpenReviewPopup);
    }

    public void OpenReviewPopup()
    {
        int asked = SaveController.Load(Counter, 0, SaveData.General);
        if (asked < MostTimes)
        {
            Run(Asking());
            asked++;
        }
        SaveController.Save(Counter, asked, SaveData.General);
    }

    /// <summary>Whoever talks, flies past a wheel or takes a break meanwhile is asked afterwards.</summary>
    IEnumerator<Wait> Asking()
    {
        yield return Wait.Seconds(popupDelay);
        yield return Wait.Until(static () => PlayerManager.MainCanControl);
        question.Open();
    }

    void Yes()
    {
        SaveController.Save(Counter, Answered, SaveData.General);
        InAppReviewManager.Instance?.RequestReview();
    }
}

/// <summary>The question itself. The world waits for the answer, and "back" means: not now.</summary>
public sealed class ReviewQuestion : SharedScreen
{
    SceneObject panel = null!;

    public Action OnYes { get; set; } = static () => { };
    protected override SceneObject FirstPanel => panel;

    public static ReviewQuestion Add(SceneObject level) => Add<ReviewQuestion>(level, "rating");

    protected override void Build(Area canvas)
    {
        canvas.Object.Add<CanvasScaleController>(static it => it.tall = it.narrow = it.wide);
        panel = canvas.AddPanel("question").Object;
        var card = panel.Get<Area>()!.AddCard("card", 900, 450);
        card.AddWeb(Corner.TopRight, 110);
        var words = card.AddText("Review_Question", 40, FontWeight.Bold);
        words.Area.Place(Corner.Top, 0, 56, 740, 150);
        (words.Wraps, words.Across) = (true, Align.Middle);
        var answers = card.AddColumn("answers").Place(Corner.Bottom, 0, 50, 700, 172);
        answers.AddButton("Review_Yes", "star", () =>
        {
            Close();
            OnYes();
        });
        answers.AddButton("Review_No", "heart", Close);
    }
}
