using System.Diagnostics;

namespace Skeinvale.Bench;

/// <summary>
/// How long the longest frame takes while a page opens, what an open page costs at rest, and what one and four breaks do. With
/// GALLIUM_NOOP=1 and GALLIUM_THREAD=0 in the environment the driver draws nothing, and what remains is our own side.
/// </summary>
static class MenuFigures
{
    const int Rest = 600;   // frames

    public static void Print()
    {
        Play(LevelList.MainMenu.SceneName, players: 1, static menu =>
        {
            menu.Turn("note", 0, "south");
            menu.Turn("home", 0, "south");
            menu.Press(0, "dpad/down");
            menu.Turn("rooms", 0, "south");
            menu.Turn("what was kept of one", 0, "south");
            menu.Press(0, "east");
            menu.Turn("home again", 0, "east");
            menu.Press(0, "dpad/down");
            menu.Turn("profiles", 0, "south");
            menu.Turn("home again", 0, "east");
            menu.Press(0, "dpad/down");
            menu.Turn("settings", 0, "south");
            for (int page = 2; page <= 9; page++) menu.Turn($"settings, page {page}", 0, "rightShoulder");
            menu.Turn("home again", 0, "east");
            menu.Turn("leave?", 0, "east");
        });
        Play(LevelList.Kitchen.SceneName, players: 1, static room =>
        {
            SceneController.Instance!.OverwriteIsStoryLevel(true);
            room.AtRest("the kitchen");
            room.Turn("the list of tasks", 0, "east");
            room.AtRest("the list open");
            foreach (var task in TaskList.Kitchen.tasks[..3])
                room.Turn("a task done, paid, saved", () => Quests.Set(task.QuestName, QuestState.Success));
            room.Turn("a room opens", () =>
                Array.ForEach(TaskList.Kitchen.tasks[3..8], static task => Quests.Set(task.QuestName, QuestState.Success)));
            for (int i = 0; i < 90; i++) CoinController.Instance!.AddCollectibleCoin(i, 1);
            var detector = CoinDetector.Instance!;
            detector.slider.Transform.LocalPosition = new Vector3(4, 0, 0);
            room.Wait(3000);     // until all of it was told
            room.AtRest("the detector on");
            long start = Stopwatch.GetTimestamp();
            for (int i = 0; i < 10_000; i++) detector.Frame();
            Console.WriteLine($"{"nearest of 100 buttons",-24} {Stopwatch.GetElapsedTime(start).TotalMilliseconds / 10_000:0.0000} ms");
        });
        Play(LevelList.Kitchen.SceneName, players: 1, static room =>
        {
            room.Press(0, "start");
            room.Press(0, "dpad/down");
            room.Press(0, "dpad/down");
            room.Turn("where friends join", 0, "south");
            for (int friend = 1; friend < 4; friend++) room.Turn($"friend {friend} joins", friend, "south");
            for (int player = 0; player < 4; player++) room.Turn($"player {player + 1} is ready", player, "south");
            PrintSigns(room);
        });
        Play(LevelList.Kitchen.SceneName, players: 1, static room =>
        {
            foreach (var item in Catalogue.All) CosmeticItemsController.Instance!.UnlockItem(item);
            room.Press(0, "start");
            room.AtRest("a break");
            room.Press(0, "dpad/down");
            room.Turn("dressing room", 0, "south");
            room.AtRest("dressing room open");
            room.Turn("all hats", 0, "south");
            room.AtRest("all hats open");
            room.Turn("another hat is tried", 0, "dpad/down");
            room.Turn("and chosen", 0, "south");
            room.Turn("its page", 0, "south");
            room.Press(0, "dpad/down");
            room.Turn("its colours", 0, "south");
            room.AtRest("colours open");
            room.Turn("another one is tried", 0, "dpad/right");
            room.Turn("back", 0, "east");
            room.Press(0, "east");
            for (int i = 0; i < 4; i++) room.Press(0, "dpad/down");
            room.Turn("body", 0, "south");
            room.Press(0, "east");
            room.Press(0, "dpad/down");
            room.Turn("legs", 0, "south");
            room.Press(0, "east");
            room.Press(0, "dpad/down");
            room.Turn("surprise", 0, "south");
            room.Turn("surprised", 0, "south");
        });
        Play("TestRoom", players: 4, static room =>
        {
            foreach (var player in PlayerManager.Instance!.Contexts)
                foreach (int thing in (int[])[28, 31, 41, 47]) player.Player!.spiderCustomization.Wear(Catalogue.All[thing]);
            room.AtRest("siren, lamps, fire");
            WornMotion[] worn =
            [
                .. PlayerManager.Instance.Contexts.SelectMany(static player => player.Player!.Object.GetAllBelow<WornMotion>())
            ];
            const int times = 20_000;
            long start = Stopwatch.GetTimestamp();
            for (int i = 0; i < times; i++)
                foreach (var it in worn) it.Frame();
            Console.WriteLine(
                $"{"their own work",-24} {Stopwatch.GetElapsedTime(start).TotalMilliseconds / times:0.0000} ms for {worn.Length}");
        });
        Play("TestRoom", players: 4, static menu =>
        {
            menu.AtRest("four players, no break");
            for (int player = 0; player < 4; player++)
            {
                menu.Turn($"break {player + 1}", player, "start");
                if (player is 0 or 3) menu.AtRest(player == 0 ? "one break" : "four breaks");
            }
        });
    }

    /// <summary>What lies over the views of those who play together: friends' names, the aim, and a wheel each.</summary>
    static void PrintSigns(Hands room)
    {
        var players = PlayerManager.Instance!.Contexts;
        room.AtRest("four play");
        for (int player = 0; player < players.Count; player++)
        {
            room.Press(player, "select");
            if (player == 0) room.AtRest("names for one");
            room.Hold(player, "dpad/up");
            if (player is 0 or 3) room.AtRest(player == 0 ? "names and wheel of one" : "names and wheels of four");
        }
        Console.WriteLine($"{"their own work",-24} {Took(1):0.0000} ms for one, {Took(players.Count):0.0000} ms for {players.Count}");

        double Took(int those)
        {
            const int times = 20_000;
            long start = Stopwatch.GetTimestamp();
            for (int i = 0; i < times; i++)
                for (int player = 0; player < those; player++)
                {
                    var ui = players[player].GameplayUI!;
                    ui.Frame();
                    ui.signs.Object.Get<PlayerNameplates>()!.CamerasPlaced();
                    players[player].Emote!.Frame();
                    players[player].Emote!.OpenEmoteWheel?.Frame();
                }
            return Stopwatch.GetElapsedTime(start).TotalMilliseconds / times;
        }
    }

    static void Play(string scene, int players, Action<Hands> what)
    {
        var options = new LaunchOptions { Offscreen = true, Scene = scene, Players = players };
        using var window = Window.Open("menus", options, out var problem);
        if (window == null)
        {
            Console.Error.WriteLine(problem);
            return;
        }
        using var session = new Session(new SkeinvaleGame(), new SessionOptions(Draws: true, Window: window, Launch: options));
        var input = session.Service<InputService>();
        var pads = new TestPad[MultiplayerRegistry.MaxPlayers];
        for (int i = 0; i < pads.Length; i++) pads[i] = new TestPad(input, i + 1);
        input.FrameBegins();
        session.Start(null);
        var hands = new Hands(session, window, pads);
        // As long as one looks at the title before pressing anything.
        for (var watch = Stopwatch.StartNew(); watch.Elapsed.TotalSeconds < 4;) hands.Wait(10);
        what(hands);
    }

    sealed class Hands : IOverlay
    {
        readonly Session session;
        readonly Window window;
        readonly TestPad[] pads;
        readonly InterfaceService screens;
        readonly IOverlay pass;
        Painter painter = null!;

        public Hands(Session session, Window window, TestPad[] pads)
        {
            (this.session, this.window, this.pads) = (session, window, pads);
            screens = session.Service<InterfaceService>();
            pass = session.Service<Picture>().Overlays[0];
            session.Service<Picture>().Overlays.Add(this);
        }

        void IOverlay.Draw(Painter painter, int width, int height) => this.painter = painter;

        public double Wait(int frames)
        {
            double longest = 0;
            for (int i = 0; i < frames; i++) longest = Math.Max(longest, Time(() => session.Frame(1 / 60.0)));
            return longest;
        }

        public void Hold(int pad, string button)
        {
            pads[pad].Press(button);
            Wait(30);
        }

        public void Press(int pad, string button) => Turn("", pad, button);

        public void Turn(string page, int pad, string button)
        {
            pads[pad].Press(button);
            double longest = Wait(2);
            pads[pad].Release(button);
            longest = Math.Max(longest, Wait(30));
            if (page != "") Console.WriteLine($"{page,-24} longest frame {longest,6:0.0} ms");
        }

        public void Turn(string news, Action deed)
        {
            deed();
            Console.WriteLine($"{news,-24} longest frame {Wait(60),6:0.0} ms");
        }

        public void AtRest(string what)
        {
            Wait(100);
            long before = GC.GetAllocatedBytesForCurrentThread();
            for (int i = 0; i < Rest; i++) session.Frame(1 / 60.0);
            long allocated = (GC.GetAllocatedBytesForCurrentThread() - before) / Rest;
            var times = new double[Rest];
            for (int i = 0; i < Rest; i++) times[i] = Time(() =>
            {
                screens.LayOut();
                pass.Draw(painter, (int)Screen.Size.X, (int)Screen.Size.Y);
            });
            Array.Sort(times);
            Console.WriteLine($"{what,-24} all screens take {times[Rest / 2],6:0.000} ms a frame; {allocated} bytes allocated");
        }

        double Time(Action what)
        {
            long start = Stopwatch.GetTimestamp();
            what();
            double took = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            window.Show();
            return took;
        }
    }
}
