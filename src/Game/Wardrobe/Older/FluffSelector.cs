namespace Skeinvale;

/// <summary>Four measures of fluff, and whether there is a tail.</summary>
public sealed class FluffSelector : OldSheet
{
    protected override void Fill()
    {
        var look = wardrobeController.SpiderCustomizations[0].Look;
        Add("Wardrobe_Body Fluff", look.bodyFluffiness, ChangeBodyFluff);
        Add("Wardrobe_Part Legs", look.legSegmentFluffiness[0], ChangeLegFluff);
        Add("Wardrobe_Part Joints", look.jointSegmentFluffiness[0], ChangeJointFluff);
        Rows.AddToggle("Wardrobe_Abdomen Shown", look.abdomenEnabled, isOn =>
        {
            EnableAbdomen(isOn);
            Refill();
        });
        if (look.abdomenEnabled) Add("Wardrobe_Abdomen Fluff", look.abdomenFluffiness, ChangeAbdomenFluff);

        void Add(string key, float value, Action<float> change) =>
            Rows.AddSlider(key, 0, 1, value, change, whole: false, write: static now => $"{now:0%}");
    }

    void ChangeBodyFluff(float amount) => Fluff(spider => spider.SetBodyFluffiness(amount));
    void ChangeAbdomenFluff(float amount) => Fluff(spider => spider.SetAbdomenFluffiness(amount));
    void ChangeLegFluff(float amount) => Fluff(spider => { for (int i = 0; i < 3; i++) spider.SetLegFluffiness(i, amount); });
    void ChangeJointFluff(float amount) => Fluff(spider => { for (int i = 0; i < 3; i++) spider.SetJointFluffiness(i, amount); });
    void EnableAbdomen(bool isOn) => Change(spider => spider.SetAbdomenEnabled(isOn));

    void Fluff(Action<SpiderCustomization> how)
    {
        Change(how);
        AchievementEvents.FluffinessChanged();
    }

    public void ResetFluffinessAndAbdomen()
    {
        ChangeBodyFluff(CosmeticItemsController.DefaultBodyFluffiness);
        ChangeAbdomenFluff(CosmeticItemsController.DefaultAbdomenFluffiness);
        ChangeLegFluff(CosmeticItemsController.DefaultLegFluffiness);
        ChangeJointFluff(CosmeticItemsController.DefaultJointFluffiness);
        EnableAbdomen(false);
        if (Object.IsActiveInScene) Refill();
    }
}
