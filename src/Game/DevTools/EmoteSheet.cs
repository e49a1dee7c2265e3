namespace Skeinvale;

/// <summary>Every feeling at once, again and again: each must be known without its name.</summary>
public sealed class EmoteSheet : SceneScript
{
    const int Columns = 8;
    const float Apart = 3.9f, BetweenRows = 26;

    /// <summary>Asks its spider to begin anew as soon as it has finished.</summary>
    sealed class Director : Component
    {
        public SpiderEmotes emotes = null!;
        public string emote = "";

        protected override void FirstFrame()
        {
            emotes.OnEmoteFinished.Add(() => After(0.6f, Begin));
            After(0.5f, Begin);
        }

        void Begin() => emotes.PerformEmote(emote, playSound: false);
    }

    public override void Build(Stage stage)
    {
        stage.Root.Add("light").Add<RoomMood>(static mood => mood.light = RoomLight.Noon);
        stage.Add(Shell.Floor(120, 160), "floor");
        int place = 0;
        foreach (var name in EmoteActs.Names)
        {
            var at = new Vector3(((Columns - 1) / 2f - place % Columns) * Apart, 0, place / Columns * BetweenRows);
            var spider = stage.Add(SpiderTemplate.Resident(SpiderLook.OfPlayer(place % 4)), name, at, turn: 180);
            stage.Root.Add($"{name}'s director").Add<Director>(director => (director.emotes, director.emote) = (spider.emotes, name));
            if (place++ % Columns != 0) continue;
            stage.Add(Shell.Wall(60, 30), $"wall {place}", new(0, 0, at.Z + 6));
            Viewpoint.Mark(stage, $"row {place / Columns + 1}", new(0, 4, at.Z - 15), new(0, 1.5f, at.Z), 21);
    }
}
}
