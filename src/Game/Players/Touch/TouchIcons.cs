using static Skeinvale.Engine.Icons;

namespace Skeinvale;

/// <summary>The pictures on the touch controls. Texts show the same ones: each is named after what it does.</summary>
static class TouchIcons
{
    const string Glass = "M17 10 A7 7 0 1 1 3 10 A7 7 0 1 1 17 10 Z M15.2 15.2 L21 21 M7 10 H13", Finger =
        "M9.2 13.6 V4.9 Q9.2 3 10.8 3 Q12.4 3 12.4 4.9 V10.8 Q14 9.4 15.2 11.2 Q17 10.4 17.9 12.2 Q20 11.8 20 14 V16 Q20 21.4 14.6 21.4 "
        + "Q11 21.4 9 18.4 L5.6 14.2 Q5.4 11.8 7.6 12.2 Z";

    public static void Prepare()
    {
        Add("touch-move", lines: "M9 5 L12 2 L15 5 M9 19 L12 22 L15 19 M5 9 L2 12 L5 15 M19 9 L22 12 L19 15 M12 12 h0.01", pen: 3);
        Add("touch-jump", lines: "M12 17.5 V4 M5.5 10 L12 3.5 L18.5 10 M5 21.5 H19", pen: 3.2f);
        Add("touch-shootWeb", lines: "M3 21 L13.2 10.8 M21 7.5 A4.5 4.5 0 1 1 12 7.5 A4.5 4.5 0 1 1 21 7.5 Z", pen: 2.8f);
        Add("touch-buildWeb", "M7.5 19 A2.8 2.8 0 1 1 1.9 19 A2.8 2.8 0 1 1 7.5 19 Z", "M5 19 L13 11 M17 3 V11.6 M12.7 7.3 H21.3", 2.8f);
        Add("touch-toggleWeb", "M16.8 17 A4.8 4.8 0 1 1 7.2 17 A4.8 4.8 0 1 1 16.8 17 Z", "M5 2.5 H19 M12 3 V13", 2.8f);
        Add("touch-quickBuild",
            "M7.6 18 A3.2 3.2 0 1 1 1.2 18 A3.2 3.2 0 1 1 7.6 18 Z M22.8 6 A3.2 3.2 0 1 1 16.4 6 A3.2 3.2 0 1 1 22.8 6 Z",
            "M5 17.5 L19 6.5", 2.6f);
        Add("touch-attachMovingAnchor",
            "M5.6 17.5 A2.6 2.6 0 1 1 0.4 17.5 A2.6 2.6 0 1 1 5.6 17.5 Z",
            "M3 17.5 L9 6.5 L15 17.5 L21 6.5", 2.6f);
        Add("touch-attachFixedAnchor", "M15 20 A3 3 0 1 1 9 20 A3 3 0 1 1 15 20 Z", "M12 20 L2.5 7 M12 20 V2.5 M12 20 L21.5 7", 2.6f);
        Add("touch-deleteWeb",
            lines: "M9.3 18.5 A2.8 2.8 0 1 1 3.7 18.5 A2.8 2.8 0 1 1 9.3 18.5 Z M20.3 18.5 A2.8 2.8 0 1 1 14.7 18.5 A2.8 2.8 0 1 1 20.3 "
                + "18.5 Z M8 16.2 L16.5 3 M16 16.2 L7.5 3",
            pen: 2.6f);
        Add("touch-interact",
            lines: "M5 4 H19 Q21.5 4 21.5 6.5 V13.5 Q21.5 16 19 16 H12 L7 20.5 V16 H5 Q2.5 16 2.5 13.5 V6.5 Q2.5 4 5 4 Z M7.8 10 h0.01 "
                + "M12 10 h0.01 M16.2 10 h0.01",
            pen: 2.6f);
        Add("touch-emoteWheel1",
            lines: "M21.5 12 A9.5 9.5 0 1 1 2.5 12 A9.5 9.5 0 1 1 21.5 12 Z M8.6 9.6 h0.01 M15.4 9.6 h0.01 M7.8 14 Q12 18.4 16.2 14",
            pen: 2.6f);
        Add("touch-emoteWheel4",
            lines: "M21 11 A9 9 0 1 1 3 11 A9 9 0 1 1 21 11 Z M5 6 Q13 7 16.5 18.5 M9 2.8 Q18 5 20 14 M3.4 12 Q9 12.5 12 19.6 "
                + "M12 20 Q18 23 22.5 20",
            pen: 2.4f);
        Add("touch-toggleToDoList",
            lines: "M5 2.8 H19 V21.2 H5 Z M8.2 8.4 L9.4 9.6 L11.2 7 M13.6 8.6 H16 M8.2 15 L9.4 16.2 L11.2 13.6 M13.6 15.2 H16",
            pen: 2.2f);
        Add("touch-zoom", lines: Glass, pen: 2.6f);
        Add("touch-zoomIn", lines: Glass + " M10 7 V13", pen: 2.6f);
        Add("touch-pause", "M5.5 4.5 H10 V19.5 H5.5 Z M14 4.5 H18.5 V19.5 H14 Z");
        foreach (var tap in (ReadOnlySpan<string>)["selectEmote", "mousePosition", "submit", "navigate", "continueDialogue"])
            Add($"touch-{tap}", lines: Finger, pen: 2.2f);
        Add("touch-cancel", lines: "M11 5 L4 12 L11 19 M5 12 H21");
    }
}
