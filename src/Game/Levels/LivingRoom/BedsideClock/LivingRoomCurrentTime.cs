using System.Globalization;
using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>A small clock that shows what time it is where the players sit.</summary>
public sealed class LivingRoomCurrentTime : Component, IFrame
{
    public Label timeText = null!;

    int minuteOld = -1;

    public void Frame()
    {
        var now = DateTime.Now;
        if (now.Minute == minuteOld) return;
        minuteOld = now.Minute;
        timeText.Text = now.ToString("HH:mm", CultureInfo.InvariantCulture);
    }

    public static readonly Template<RigidBody> Template = Prop.Loose("clock with the real time", 0.8f, Plastic, static kit => new Mesh()
        .Add(kit.Box(8.6f, 4.6f, 4, 1.1f).Paint(Palette.Coral, Finish.Plastic), new(0, 2.7f, 0))
        .Add(kit.Box(7.2f, 3.2f, 0.4f, 0.2f).Paint(Palette.Plum, Finish.Gloss), new(0, 2.7f, 1.9f))
        .Add(kit.Turned((0, 0), (1, 0), (0.9f, 0.5f), (0, 0.6f)).Paint(Palette.Marigold, Finish.Plastic), new(0, 4.9f, 0)), static it =>
    {
        it.SolidBlock(8.6f, 5, 4);
        var screen = DeviceScreen.Add(it, new(0, 2.7f, 2.14f), new(6.6f, 2.8f), new(330, 140));
        var text = screen.Area.AddText("", 120, FontWeight.Heavy);
        text.Area.Stretch();
        (text.Across, text.Color) = (Align.Middle, Color.Hex(Palette.Marigold));
        it.Add<LivingRoomCurrentTime>(clock => clock.timeText = text);
    });
}
