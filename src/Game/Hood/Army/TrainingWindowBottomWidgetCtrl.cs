/*
 * Fills the strip at the bottom of the training page with one card for each unit in the building's
 * training list. SetOptions and research updates rebuild the strip through RenderTrainingUnits,
 * while queue updates only rewrite the existing cards through Describe. Describe works out the
 * count, the limit and the missing building level that a card shows.
 */
using Catalogue;
using static Catalogue.Items;

namespace Game;

/// <summary>Cards of all units that a building can train.</summary>
public sealed class TrainingWindowBottomWidgetCtrl : BottomScrollWidgetCtrl
{
    readonly List<UnitCardCtrl> _cards = [];
    SceneItemBaseCtrl? _parent;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not BottomScrollWidgetOptions { parent: { } parent }) return;
        _parent = parent;
        RenderTrainingUnits(wanted: 0);
    }

    protected override void OnCreate()
    {
        if (SceneController.instance is not { } scene) return;
        scene.researchHelper.OnResearchUpdate += OnResearch;
        scene.trainingHelper.OnTrainingQueueUpdate += OnTraining;
    }

    /// <summary>Creates the cards again, because the research has changed the level of a unit.</summary>
    void OnResearch(ItemConf research) => RenderTrainingUnits(Selected?.Item.itemId ?? 0);

    /// <summary>Updates the numbers on the cards.</summary>
    void OnTraining(string instanceId)
    {
        foreach (var card in _cards) Describe(card, card.Item);
    }

    void RenderTrainingUnits(int wanted)
    {
        _cards.Clear();
        Strip.Clear();
        // Checked after clearing, so a building that is gone leaves an empty strip. GetUnits and
        // Describe rely on this check when they use _parent.
        if (_parent.OrNull() is null) return;
        foreach (var unit in GetUnits())
        {
            var card = Templates.UnitCard.Create(Strip.Cards);
            Describe(card, unit);
            _cards.Add(card);
        }
        Fill(_cards, wanted);
    }

    /// <summary>Returns the units at the player's current research level.</summary>
    IEnumerable<ItemConf> GetUnits()
    {
        var items = Catalogue.Items.instance;
        // A building without a training list yields no units, and units without a configuration at
        // the player's level are left out.
        if (items.GetItem(_parent!.itemConf!.sceneItemInfo.linkedTrainingListId) is not { } list) yield break;
        foreach (var (id, _) in items.GetItemsListSortByOrder(list.data["C"]?["sci"], list.itemId))
            if (items.GetUnitConfCurrentMasteryLevel(id, User.instance) is { } unit) yield return unit;
    }

    void Describe(UnitCardCtrl card, ItemConf unit)
    {
        var (scene, items) = (SceneController.instance!, Catalogue.Items.instance);
        int owned = scene.unitsHelper.GetAllUnitCounts(null, ignoreClanBuilding: true).GetValueOrDefault(unit.itemId);
        // -1 means that no limit is known because the player has no mansion; the count is then
        // shown without one.
        int limit = ((IPlayerFacts)User.instance).GetInstance("tc") is { } mansion
            ? items.GetTownCenterLimit(mansion.Conf.masteryLevel, unit.itemId) : -1;
        int ready = scene.trainingHelper.GetUnitTotalTrainingCountReady(unit.itemId);
        // With a limit, the number includes units in training, but the colour depends on owned
        // units only: 3 owned, 2 in training and a limit of 5 give "5/5" in the Free colour.
        // Without a limit, finished units are appended, as in "3 +2".
        string count = limit >= 0
            ? $"<color={(owned < limit ? Free : Full)}>{scene.trainingHelper.GetUnitTotalTrainingCount(unit.itemId) + owned}/{limit}</color>"
            : ready > 0 ? $"{owned} <color={Free}>+{ready}</color>" : $"{owned}";
        // Levels count from 0 but are shown from 1: a required level of 7 reads "PUB 8" and locks
        // the card while this building is at level 6 or lower.
        string? why = unit.info.requireTrainingCentre is { } centre && _parent!.itemConf!.masteryLevel < centre.masteryLevel
            ? $"{NameOf(centre)} {centre.masteryLevel + 1}" : null;
        card.Show(unit, unit, $"{unit.masteryLevel + 1}", why is null ? count : null, why, unit.masteryLevel >= unit.masteries.Count - 1);
    }

    /// <summary>Returns the short name of a building without its owner: "ZOVOR'S PUB" becomes "PUB".</summary>
    static string NameOf(ItemConf building)
    {
        // In "ZOVOR'S PUB" the match is at 5, so the name starts at 8. Without a match the whole
        // name is kept.
        string name = building.locale.name.ToUpperInvariant();
        return name[(name.IndexOf("'S ", StringComparison.Ordinal) is >= 0 and var end ? end + 3 : 0)..];
    }

    const string Free = "#B9F59A", Full = "#FF8A70";
}
