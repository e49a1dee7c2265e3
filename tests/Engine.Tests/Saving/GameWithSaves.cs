using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Skeinvale.Engine.Tests;

struct Cup
{
    public string? id;
    public Vector3 at;
    public Quaternion turned;
    public Color paint;
}

[JsonSerializable(typeof(List<Cup>))]
[JsonSerializable(typeof(Cup[]))]
sealed partial class CupTypes : JsonSerializerContext;

sealed class GameWithSaves : GameScript
{
    public override string FirstScene => "empty";
    public override IJsonTypeInfoResolver SavedTypes => CupTypes.Default;
    public override void BeforeObjects() => Scenes.Register("empty", () => new ScriptedScene(_ => { }));
}
