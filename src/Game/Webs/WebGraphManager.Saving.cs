namespace Skeinvale;

// What a saved room remembers of its webs: first the joints, then the threads between them.
public sealed partial class WebGraphManager
{
    // What no web of ours exceeds: a file may have been written by somebody else.
    const float Strongest = 2000, Thickest = 5;

    Dictionary<string, WebJoint> generatedWebJointDict = [];
    /// <summary>How the threads of the last restored room pull, until they are made.</summary>
    readonly Dictionary<(WebJoint From, WebJoint To), SpringJointSaveData> savedSprings = [];

    int lastId;

    public string NewId() => $"{++lastId}";

    /// <summary>
    /// Those of webs, and those that came with the room, on a fly for one. Nothing ends at some: a room's own web is just made anew when
    /// the saved one comes back. Kept, they would be more at each visit.
    /// </summary>
    public List<WebJointSaveData> GetWebJointSaveDataList() =>
        [.. webJointList.Where(static joint => joint.AttachedWebThreads.Count > 0)
            .Concat(Scenes.FindAll<WebJoint>().Where(static joint => joint.Object.Get<UniqueID>() != null))
            .Select(GenerateWebJointSaveData)
        ];

    static WebJointSaveData GenerateWebJointSaveData(WebJoint joint)
    {
        var threads = joint.AttachedWebThreads;
        var body = joint.Knot.Body.OrNull()?.Object.Get<UniqueID>();
        return new()
        {
            id = joint.ID,
            position = joint.Knot.Position,
            isKinematic = joint.IsKinematic || (joint.HasFixedJoint && body == null),   // a lift is found where it was
            connectedWebJointIDs = [.. joint.ConnectedWebJoints.Select(static other => other.ID)],
            attachedWebThreadIDs = [.. threads.Select(static thread => thread.ID)],
            hasFixedJoint = joint.HasFixedJoint,
            fixedJointConnectedBodyID = body?.ID,
            springJointSaveDataList = [
                .. threads.Where(thread => thread.WebJoints[0] == joint && thread.Strand.Spring > 0)
                    .Select(static thread => new SpringJointSaveData
                    {
                        connectedBodyID = thread.WebJoints[1].ID, damper = thread.Strand.Damper, spring = thread.Strand.Spring,
                        minDistance = thread.Strand.MaxDistance, maxDistance = thread.Strand.MaxDistance,
                    })],
        };
    }

    /// <summary>All but those that players hang from.</summary>
    public List<WebThreadSaveData> GetWebThreadSaveDataList()
    {
        var list = new List<WebThreadSaveData>(webThreadList.Count);
        foreach (var thread in webThreadList)
        {
            if (thread.IsBeingDeleted || WebTools.IsAnyPlayerHangingFrom(thread)) continue;
            list.Add(new()
            {
                id = thread.ID, webJoints = [thread.WebJoints[0].ID, thread.WebJoints[1].ID],
                webColor = thread.WebColor, webThickness = thread.WebThickness, webIndex = thread.WebIndex,
            });
        }
        return list;
    }

    public void InitializedSavedWebJoints(List<WebJointSaveData> records)
    {
        generatedWebJointDict = [];
        savedSprings.Clear();
        foreach (var record in records)
            if (record.id != null && Restore(record) is { } joint) generatedWebJointDict.TryAdd(record.id, joint);
        foreach (var record in records)
        {
            if (record.id == null || !generatedWebJointDict.TryGetValue(record.id, out var joint)) continue;
            foreach (var spring in record.springJointSaveDataList ?? [])
                if (generatedWebJointDict.TryGetValue(spring.connectedBodyID ?? "", out var other)) savedSprings[(joint, other)] = spring;
        }
    }

    WebJoint? Restore(in WebJointSaveData record)
    {
        // Those that came with the room are there already.
        if (LevelSavingController.TryGetUniqueObjectById(record.id, out var own)) return own.Get<WebJoint>();
        if (!Measures.IsPossible(record.position)) return null;
        SceneObject? on = null;
        if (record.isKinematic) on = Object;
        else if (record.hasFixedJoint) LevelSavingController.TryGetUniqueObjectById(record.fixedJointConnectedBodyID ?? "", out on);
        return CreateWebJoint(on, record.position);
    }

    public void InitializeWebThreads(List<WebThreadSaveData> records)
    {
        foreach (var record in records)
        {
            if (record.webJoints is not [{ } from, { } to]) continue;
            if (!generatedWebJointDict.TryGetValue(from, out var joint1) || !generatedWebJointDict.TryGetValue(to, out var joint2))
            {
                Log.Info($"No WebJoint found for Unique ID {(generatedWebJointDict.ContainsKey(from) ? to : from)}. "
                    + $"It was most likely a web connected to the player. It is skipped for now.");
                continue;
            }
            var loadout = new WebLoadout(record.webColor,
                Math.Clamp(record.webThickness, 0.01f, Thickest),
                CosmeticItemsController.GetWeb(record.webIndex).webSo.webThread);
            if (ConnectWebJoints(joint1, joint2, playAnimation: false, record.webIndex, loadout) is not { } thread) continue;
            var strand = thread.Strand;
            if (savedSprings.TryGetValue((joint1, joint2), out var spring))
                (strand.Spring, strand.Damper, strand.MaxDistance) =
                    (Math.Clamp(spring.spring, 0, Strongest), Math.Clamp(spring.damper, 0, Strongest), MathF.Max(spring.maxDistance, 0));
            else strand.Spring = strand.Damper = 0;
        }
        savedSprings.Clear();
    }
}
