using System.Text.Json;
using System.Text.Json.Serialization;

namespace Skeinvale.Engine;

// A number that is not finite would spread through whatever loads it, so it neither gets into a file nor out of one.

internal sealed class FiniteFloat : JsonConverter<float>
{
    public override float Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => Next(ref reader);
    public override void Write(Utf8JsonWriter writer, float value, JsonSerializerOptions options) =>
        writer.WriteNumberValue(Checked(value));

    public static float Next(ref Utf8JsonReader reader)
    {
        if (reader.TokenType != JsonTokenType.Number || !reader.TryGetSingle(out float value) || !float.IsFinite(value))
            throw new JsonException();
        return value;
    }

    public static float Checked(float value) => float.IsFinite(value) ? value : throw new NotFiniteNumberException(value);
}

internal sealed class FiniteDouble : JsonConverter<double>
{
    public override double Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
        reader.TokenType == JsonTokenType.Number && reader.TryGetDouble(out double value) && double.IsFinite(value)
            ? value
            : throw new JsonException();

    public override void Write(Utf8JsonWriter writer, double value, JsonSerializerOptions options) =>
        writer.WriteNumberValue(double.IsFinite(value) ? value : throw new NotFiniteNumberException(value));
}

/// <summary>Writes vectors and their like as a list of numbers: <c>[1,2.5,0]</c>.</summary>
internal sealed class FloatsConverter<T>(int count, Func<T, float[]> take, Func<float[], T> make) : JsonConverter<T> where T : struct
{
    public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        if (reader.TokenType != JsonTokenType.StartArray) throw new JsonException();
        var parts = new float[count];
        for (int i = 0; i < count; i++)
        {
            reader.Read();
            parts[i] = FiniteFloat.Next(ref reader);
        }
        reader.Read();
        return reader.TokenType == JsonTokenType.EndArray ? make(parts) : throw new JsonException();
    }

    public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options)
    {
        writer.WriteStartArray();
        foreach (float part in take(value)) writer.WriteNumberValue(FiniteFloat.Checked(part));
        writer.WriteEndArray();
    }
}
