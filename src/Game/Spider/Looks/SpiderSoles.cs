namespace Skeinvale;

/// <summary>Holds shoes under a spider's feet: flat on what it stands on, in line with the leg in the air.</summary>
public sealed class SpiderSoles : Component, ILateFrame
{
    public MasterLegController legs = null!;
    /// <summary>Of each leg: what its foot stands on, its shin and the place for its shoe.</summary>
    public Transform[] targets = [], shins = [], soles = [];
    public float lean = 0.25f;          // share of the leg's own slant that a standing shoe takes up
    public float splay = 0.8f;          // how far toes point away from the body: 0 ahead, more to the side

    float standing = 1, change;

    /// <summary>Once the legs are bent.</summary>
    protected override int Order => 60;

    public void LateFrame()
    {
        standing = Smoothing.Approach(standing, legs.State == MasterLegController.LegState.Jumping ? 0 : 1, ref change, 0.08f, Time.Delta);
        for (int i = 0; i < soles.Length; i++)
        {
            var (target, along) = (targets[i], -shins[i].Forward);
            var up = Turn.Unit(Vector3.Lerp(along, target.Up, standing * (1 - lean)));
            var outward = Turn.Unit((target.Position - Transform.Position).OnPlane(up));
            var foot = soles[i].Parent!.Position - target.Up * legs.tipHeight * Transform.WorldScale.Y;
            soles[i].SetWorld(foot, Turn.Look((target.Forward + outward * splay).OnPlane(up), up));
        }
    }
}
