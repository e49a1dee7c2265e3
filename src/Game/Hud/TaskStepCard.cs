namespace Skeinvale;

/// <summary>After each deed of several, done or undone, it says how many are done.</summary>
public sealed class TaskStepCard : Component
{
    const float Height = 68, Edge = 40, Padding = 34, Gap = 22;
    const float Shown = 2.8f, FadeTime = 0.3f;      // seconds

    Area card = null!;
    Label task = null!, count = null!;
    Group group = null!;
    Tween? fade;
    Routine? reading;

    public bool IsRead => group.Alpha > 0;

    protected override void Created()
    {
        card = Object.AddCanvas("steps", sorting: 19).Area
            .AddCard("card", 100, Height, Theme.Current.SmallCardStyle).Place(Corner.Top, 0, Edge, 100, Height);
        (task, count) = (Words(FontWeight.Bold), Words(FontWeight.Heavy));
        count.Color = Theme.Current.Done;
        group = card.Object.Add<Group>(static group => group.Alpha = 0);

        Label Words(FontWeight weight)
        {
            var words = card.AddText("", 32, weight);
            words.FitsText = true;
            return words;
        }
    }

    protected override void FirstFrame()
    {
        if (LevelTasks.Instance is not { } tasks) return;
        Listen(tasks.OnStepsChanged, Show);
        Listen(tasks.OnTaskCompleted, _ => Fade(0));
    }

    void Show(TaskDataSo counted)
    {
        (task.Key, count.Text) = (counted.Text, counted.Count);
        card.LayOutNow();
        float width = task.Area.Extent.X;
        task.Area.Place(Corner.Left, Padding, 0, width, Height);
        count.Area.Place(Corner.Left, Padding + width + Gap, 0, count.Area.Extent.X, Height);
        card.Place(MinigameHud.IsAbove ? Corner.Bottom : Corner.Top, 0, Edge, width + Gap + count.Area.Extent.X + 2 * Padding, Height);
        Fade(1);
        reading?.Stop();
        reading = After(Shown, () => Fade(0));
    }

    void Fade(float alpha)
    {
        fade?.Stop();
        fade = Tween.Fade(group, alpha, FadeTime);
    }
}
