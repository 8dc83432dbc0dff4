using Catalogue;

namespace Game;

/// <summary>What the rules ask about the player. The server answers the same from its own records.</summary>
public sealed partial class User : IPlayerFacts
{
    string IPlayerFacts.Race => info.race;

    bool IPlayerFacts.IsTutorialActive => Items.instance.IsTutorialActive(this, settings.tutorialStatus);

    Json IPlayerFacts.Units => Scene?.unitsHelper.GetUnits() ?? Json.NewObject();
    Json IPlayerFacts.TrainingQueue => Scene?.trainingHelper.GetTrainingQueue() ?? Json.NewObject();
    Json IPlayerFacts.Researches => Scene?.researchHelper.GetResearches() ?? Json.NewObject();

    /// <summary>What he really gets where his league brings more.</summary>
    /// <inheritdoc cref="Items.Raise"/>
    public Json? Raise(Json? gains, string what) => Items.instance.Raise(gains, what, info.tournamentLeague);

    static SceneController? Scene => SceneController.instance;

    /// <summary>His own hood as it was loaded last, wherever he is at the moment.</summary>
    static Json? Hood => Scene?.sceneLoadHelper.UserSceneData;

    long IPlayerFacts.GetStat(string key) => stats[key];

    HoodItem? IPlayerFacts.GetInstance(string instanceId) => FindRecord(instanceId) is { } record ? Describe(instanceId, record) : null;

    IEnumerable<HoodItem> IPlayerFacts.GetInstances(int itemId)
    {
        foreach (var (id, record) in Records(itemId))
            if (Describe(id, record) is { } item && item.Conf.itemId == itemId) yield return item;
    }

    /// <summary>While he is at home, the scene knows what has come and gone since.</summary>
    SC_ItemsHelper? Register =>
        Scene is { sceneMode: not SceneModes.Replay } scene && scene.sceneUser == this && !scene.itemsHelper.isLoadingScene
            ? scene.itemsHelper : null;

    Json? FindRecord(string instanceId) =>
        Register is { } register ? register.GetSceneItem(instanceId)?.data : Hood?[HoodField.Things]?[instanceId];

    /// <summary>Those of this kind, and of others where there is no register of kinds.</summary>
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
