namespace Game;

/// <summary>What a developer saw go wrong can be looked at later.</summary>
public sealed partial class SC_AttackHelper
{
    /// <summary>Where everybody is and what he is after, to the errors that the server keeps.</summary>
    public void SendLogsSnapshotToServer()
    {
        if (attackInfo is not { user: { } raider, otherUser: { } defender }) return;
        Json data = new()
        {
            ["instance_logs"] = new Json
            {
                ["dropped_units"] = Describe(_droppedUnits), ["target_buildings"] = Describe(_targetBuildings),
                ["assigned_units"] = Describe(_targetBuildings.SelectMany(static house => house.assignmentHelper?.GetAllUnitsList() ?? [])),
            },
            ["attack_id"] = attackId ?? "",
        };
        ErrorTrace.instance.LogError(
            $"ATTACK SNAPSHOT: {raider.info.name}({raider.userId}) vs {defender.info.name}({defender.userId})",
            "", data, static isLogged => UIController.instance?.Flier(isLogged ? "Snapshot Logged" : "Snapshot Failed"));

        static Json Describe(IEnumerable<SceneItemBaseCtrl> items) => Json.List([.. items.Select(static item => new Json
        {
            ["id"] = item.instanceId, ["iid"] = item.ItemID,
            ["logs"] =
                $"at {item.Node.Position}\nhealth {item.aiHelper.GetHealthPercentage():P0}\nafter {item.aiHelper.GetEngageTarget()?.instanceId ?? "nobody"}",
        })]);
    }
}
