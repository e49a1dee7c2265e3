namespace Skeinvale;

/// <summary>Every kind of thread, near and far, in sun and shade, beside things whose size is known.</summary>
public sealed class ThreadSheet : SceneScript
{
    public override void Build(Stage stage)
    {
        stage.Root.Add("light").Add<RoomMood>(static mood => mood.light = RoomLight.Noon);
        stage.Add(Shell.Floor(240, 120), "floor");
        stage.Add(Shell.Wall(240, 60), "wall", new(0, 0, 20));
        stage.Add(Crockery.Mug(), "mug", new(-8, 0, 4));
        stage.Root.Add("webs").Add<WebGraphManager>();
        var styles = CosmeticItemsController.Instance!.cosmeticItemsSo.OfType<CosmeticItemWebSo>().ToList();
        for (int i = 0; i < styles.Count; i++)
        {
            float x = i < 6 ? i * 9 - 9 : i * 9 - 145;     // two chairs stand in the way
            Vector3[][] lines =
            [
                [new(x, 0, 6), new(x - 2, 16, 8)],
                [new(x, 0, 6), new(x + 6, 12, 12), new(x + 2, 20, 16)],
                [new(x + 1, 0, 0), new(x + 5, 9, 2)],
                [new(x - 2, 3 + i, -3), new(x + 7, 3.5f + i, -2)]
            ];
            Hang(styles[i], lines, WebConfigSo.Instance.DefaultWebThickness);
            Hang(styles[i],
                [.. lines.Select(line => line.Select(static at => at * new Vector3(0.5f, 1.3f, 1) + new Vector3(-30, 0, 0)).ToArray())],
                0.25f);
        }
        HangHammock(stage);
        Viewpoint.Mark(stage, "hammock", new(60, 36, -9), new(60, 22, 0), 60);
        Viewpoint.Mark(stage, "hammock from far", new(30, 40, -60), new(60, 20, 0), 50);
        Viewpoint.Mark(stage, "fancy", new(-76, 9, -16), new(-76, 8, 4), 70);
        Viewpoint.Mark(stage, "near", new(-2, 6, -12), new(0, 5, 4), 50);
        Viewpoint.Mark(stage, "closest", new(0.5f, 5, -6), new(0, 4, -2), 50);
        Viewpoint.Mark(stage, "far", new(-8, 16, -70), new(-8, 8, 4), 50);

        void Hang(CosmeticItemWebSo style, Vector3[][] lines, float thickness) =>
            stage.Root.Add($"{style} {thickness}").Add<DefaultWeb>(web =>
                (web.lines, web.cosmeticItemWebSo, web.webColor, web.webThickness) = (lines, style, style.webSo.webColor, thickness));
    }

    /// <summary>Thirty threads between two chairs, with cups and a spider to carry.</summary>
    static void HangHammock(Stage stage)
    {
        var middle = new Vector3(60, 0, 0);
        for (int side = -1; side <= 1; side += 2)
            stage.Add(Tables.Chair(), $"chair {side}", middle + new Vector3(side * 18.5f, 0, 0), turn: side * -90);
        Template<RigidBody>[] cups = [Crockery.Mug(), Crockery.EggCup(), Crockery.TeaCup(), Crockery.EggCup(), Crockery.EggCup()];
        for (int i = 0; i < cups.Length; i++)
            stage.Add(cups[i], $"cup {i + 1}", middle + new Vector3(i % 3 * 4.9f - 4.9f, 23.6f, i / 3 * 4.6f - 4.4f), turn: 150);
        stage.Add(SpiderTemplate.Resident(SpiderLook.OfPlayer(1)), "guest", middle + new Vector3(5, 23.4f, 4));
        stage.Root.Add("hammock", middle).Add<Hammock>();
    }

    sealed class Hammock : Component
    {
        protected override void FirstFrame()
        {
            const int wide = 5, deep = 5;
            var graph = WebGraphManager.Instance!;
            var wool = new WebLoadout(Color.Hex(Palette.Marigold), 0.5f, WebStyles.MarigoldWool.webThread);
            var joints = new WebJoint[wide * deep];
            for (int i = 0; i < joints.Length; i++)
            {
                int x = i % wide, z = i / wide;
                var chair = x == 0 ? "chair -1" : x == wide - 1 ? "chair 1" : null;
                joints[i] = graph.CreateWebJoint(chair == null ? null : Scenes.FindNamed(chair),
                    Transform.Position + new Vector3((x - 2) * 4.6f, 23, (z - 2) * 4.2f));
                if (x > 0) graph.ConnectWebJoints(joints[i - 1], joints[i], playAnimation: false, 50, wool);
                if (z > 0 && x is > 0 and < wide - 1) graph.ConnectWebJoints(joints[i - wide], joints[i], playAnimation: false, 50, wool);
            }
        }
    }
}
