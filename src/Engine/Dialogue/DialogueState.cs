using System.Text.Json;
using System.Text.Json.Nodes;

namespace Skeinvale.Engine;

/// <summary>The variables and quests of a game as one text, and back.</summary>
internal static class DialogueState
{
    const string Variables = "variables", Quests = "quests";

    public static string Write(DialogueService dialogue)
    {
        var variables = new JsonObject();
        foreach (var (name, value) in dialogue.Memory.Variables)
            variables[name] = value switch { bool truth => truth, double number => number, _ => (string)value };
        var quests = new JsonObject();
        foreach (var name in dialogue.Quests.Names)
            quests[name] = new JsonArray([.. dialogue.Quests.StatesOf(name).Select(static state => (JsonNode)state.ToString())]);
        return new JsonObject { [Variables] = variables, [Quests] = quests }.ToJsonString();
    }

    /// <summary>Begins anew and then takes what the text holds; what cannot be read stays as at the beginning.</summary>
    public static void Read(DialogueService dialogue, string text)
    {
        dialogue.Begin();
        if (string.IsNullOrWhiteSpace(text)) return;
        try
        {
            using var state = JsonDocument.Parse(text);
            if (state.RootElement.TryGetProperty(Variables, out var variables))
                foreach (var variable in variables.EnumerateObject()) dialogue.Memory.Set(variable.Name, ValueOf(variable.Value));
            if (state.RootElement.TryGetProperty(Quests, out var quests))
                foreach (var quest in quests.EnumerateObject())
                    for (int entry = 0; entry < quest.Value.GetArrayLength(); entry++)
                        if (Enum.TryParse(quest.Value[entry].GetString(), out QuestState at)) dialogue.Quests.Set(quest.Name, at, entry);
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException)
        {
            Log.Warn($"The saved state of the conversations is damaged: {error.Message}");
        }
    }

    static object ValueOf(JsonElement value) => value.ValueKind switch
    {
        JsonValueKind.True => true,
        JsonValueKind.False => false,
        JsonValueKind.Number => value.GetDouble(),
        _ => value.GetString() ?? "",
    };
}
