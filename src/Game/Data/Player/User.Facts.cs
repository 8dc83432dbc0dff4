using Catalogue;

namespace Game;

/// <summary>Provides the data of the player that the game rules need. The server provides the same from its own records.</summary>
public sealed partial class User : IPlayerFacts
{
    string IPlayerFacts.Race => info.race;

    bool IPlayerFacts.IsTutorialActive => Items.instance.IsTutorialActive(this, settings.tutorialStatus);

    Json IPlayerFacts.Units => Scene?.unitsHelper.GetUnits() ?? Json.NewObject();
    Json IPlayerFacts.TrainingQueue => Scene?.trainingHelper.GetTrainingQueue() ?? Json.NewObject();
    Json IPlayerFacts.Researches => Scene?.researchHelper.GetResearches() ?? Json.NewObject();

    /// <summary>Returns the gains including the bonus of the player's league.</summary>
    /// <param name="gains">Amounts by property.</param>
    /// <param name="what">One of <see cref="LeagueBonus"/>.</param>
    public Json? Raise(Json? gains, string what) => Items.instance.ApplyLeagueBonus(gains, what, info.tournamentLeague);

    static SceneController? Scene => SceneController.instance;

    /// <summary>The player's own hood as it was last loaded, even if the player is visiting another one.</summary>
    static Json? Hood => Scene?.sceneLoadHelper.UserSceneData;

    long IPlayerFacts.GetStat(string key) => stats[key];

    HoodItem? IPlayerFacts.GetInstance(string instanceId) => FindRecord(instanceId) is { } record ? Describe(instanceId, record) : null;

    IEnumerable<HoodItem> IPlayerFacts.GetInstances(int itemId)
    {
        foreach (var (id, record) in Records(itemId))
            if (Describe(id, record) is { } item && item.Conf.itemId == itemId) yield return item;
    }

    /// <summary>Items of the scene while it shows the player's own hood, with all changes since it was loaded; otherwise null.</summary>
    SC_ItemsHelper? Register =>
        Scene is { sceneMode: not SceneModes.Replay } scene && scene.sceneUser == this && !scene.itemsHelper.isLoadingScene
            ? scene.itemsHelper : null;

    Json? FindRecord(string instanceId) =>
        Register is { } register ? register.GetSceneItem(instanceId)?.data : Hood?[HoodField.Things]?[instanceId];

    /// <summary>Returns the items of this kind. If <see cref="Register"/> is null, returns all items of the hood.</summary>
    IEnumerable<(string Id, Json Record)> Records(int itemId) => Register is { } register
        ? (register.GetGroupedInstances(itemId)?.Values ?? []).Where(static item => item != Scene!.eventsHelper.buyItem)
            .Select(static item => (item.instanceId, item.data))
        : (Hood?[HoodField.Things]?.Keys ?? []).Select(static id => (id, Hood![HoodField.Things]![id]!));

    static HoodItem? Describe(string instanceId, Json record)
    {
        if (SceneItemBaseCtrl.GetMasteryConfig(record) is not { } conf) return null;
        int next = Util.GetInt(record, [ThingField.NextLevel], -1);
        bool isResearching = Util.GetStr(record, [ThingField.Research]) is { Length: > 0 };
        return new(instanceId, conf, Util.GetInt(record, ["x"]), Util.GetInt(record, ["z"]),
            next == 0, next > 0, isResearching, record[ThingField.Guards], record);
    }
}
