namespace Skeinvale;

/// <summary>The eyes every spider is born with: two large ones and, on a head, a small one beside each.</summary>
static class RoundEyes
{
    static readonly Material material = new("eye");

    public static Template<Eye> Template() => new("round eyes", static it =>
    {
        List<MeshRenderer> left = [], right = [];
        var (head, ball) = (it.Add("on a head"), it.Add("on a ball"));
        foreach (var (side, eyes) in new[] { (-1, left), (1, right) })
        {
            eyes.Add(AddEye(head, 0.245f, new(side * 0.232f, 0.05f, 0.365f), new(0, side * 10, 0)));
            eyes.Add(AddEye(head, 0.088f, new(side * 0.505f, 0.19f, 0.2f), new(-12, side * 48, 0)));
            eyes.Add(AddEye(ball, 0.27f, new(side * 0.27f, 0.12f, 0.7f), new(0, side * 10, 0)));
        }
        return it.Add<Eye>(eye =>
        {
            (eye.normal, eye.arachnophobia) = (head, ball);
            (eye.eyeBaseMeshRenderers, eye.eyeLeftMeshRenderers, eye.eyeRightMeshRenderers) = ([.. left, .. right], [.. left], [.. right]);
            // Their irises are alike; the dark round them can differ.
            eye.dyes = [ShaderValue.Color, Eye.Dark, Eye.Dark];
            eye.balls = [.. eye.eyeBaseMeshRenderers.Select(static ball => ball.Transform)];
            eye.lids = [.. eye.balls.Select(static ball => ball.Parent!)];
        });
    });

    static MeshRenderer AddEye(SceneObject face, float radius, Vector3 at, Vector3 turn)
    {
        var socket = face.Add("socket", at, turn);
        socket.Add("sparkle").Add<MeshRenderer>(r => r.Model = SpiderModel.Sparkle(radius));
        return socket.Add("ball").Add<MeshRenderer>(r => (r.Model, r.Materials) = (SpiderModel.Eye(radius), [material]));
    }
}
