namespace Skeinvale;

/// <summary>Who sees a spider. Where nobody does it needs no look and no breath, and it never hides what its own player looks at.</summary>
sealed class Onlookers(BodyMovement spider)
{
    const float Beside = 12;    // units; so near, a player could turn to it at once

    /// <summary>Some player has it before their eyes, or nearly.</summary>
    public bool AreThere { get; private set; } = true;

    /// <summary>Its player looks out of its eyes, and would see nothing but itself.</summary>
    public bool IsInTheWay =>
        spider.FirstPersonActive && !spider.OwnControlSettings.ShowSpiderInFirstPerson && spider.View is { } view
        && view.GetCameraDistance() < spider.firstPersonDrawDistance;

    public void Count() => AreThere = spider.IsPlayer || spider.IsWardrobeSpider || Pilot.All.Length == 0 || IsSeen();

    bool IsSeen()
    {
        foreach (var player in Pilot.All)
        {
            if (player.View.OrNull()?.MainCamera.Transform is not { } eye) continue;
            var way = spider.Transform.Position - eye.Position;
            float distance = way.Length();
            if (distance < Beside || Vector3.Dot(way, eye.Forward) > 0.3f * distance) return true;
        }
        return false;
    }

    public void Show()
    {
        if (spider.VisualRoot is not { } visual) return;
        visual.Object.IsActive = !IsInTheWay;
        if (!IsInTheWay) spider.LegController.ResetAllLegs(instant: true);
    }
}
