namespace Game;

/// <summary>Lets developers record the state of a fight, in order to examine errors later.</summary>
public sealed partial class SC_AttackHelper
{
    /// <summary>Sends the position, health and target of all units and buildings to the server's error log.</summary>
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
