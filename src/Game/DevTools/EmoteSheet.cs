namespace Skeinvale;

/// <summary>
/// Every feeling at once, again and again: each must be known without its name. The first of them also on a wall and under a table.
/// </summary>
public sealed class EmoteSheet : SceneScript
{
    const int Columns = 8;
    const float Apart = 4;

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
        string[] names = [.. EmoteActs.Names];
        for (int row = 0; row * Columns < names.Length; row++)
            AddRow(stage.Root.Add($"step {row + 1}", new(0, -row * 3, -row * 8)), names[(row * Columns)..((row + 1) * Columns)]);
        stage.Add(Shell.Wall(60, 40), "wall", new(0, -3, 4), turn: 180);
        Viewpoint.Mark(stage, "all", new(0, 14, -66), new(0, -1.8f, -8), 21);

        AddRow(stage.Root.Add("on a wall", new(100, 0, 0), new(-90, 0, 0)), names[..Columns]);
        Viewpoint.Mark(stage, "wall", new(100, -3, -40), new(100, 0, 0), 28);
        AddRow(stage.Root.Add("under a table", new(200, 0, 0), new(0, 0, 180)), names[..Columns]);
        Viewpoint.Mark(stage, "table", new(200, -4, -40), new(200, -1.5f, 0), 28);
    }

    static void AddRow(SceneObject at, string[] emotes)
    {
        at.Add(Shell.Floor(60, 8), "board");
        for (int i = 0; i < emotes.Length; i++)
        {
            var spider = at.Add(SpiderTemplate.Resident(SpiderLook.OfPlayer(i % 4)),
                emotes[i],
                new Vector3(((Columns - 1) / 2f - i) * -Apart, 0, 0),
                new Vector3(0, 180, 0));
            string emote = emotes[i];
            at.Add($"{emote}'s director").Add<Director>(director => (director.emotes, director.emote) = (spider.emotes, emote));
        }
    }
}
