using static Catalogue.Items;

namespace Game;

/// <summary>Cards of all units that a workshop can improve, each with its next level.</summary>
public sealed class ResearchWindowBottomWidgetCtrl : BottomScrollWidgetCtrl
{
    SceneItemBaseCtrl? _parent;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not BottomScrollWidgetOptions { parent: { } parent }) return;
        _parent = parent;
        RenderResearchItems(parent.researchHelper?.GetActiveResearchConfig()?.itemId ?? 0);
    }

    protected override void OnCreate()
    {
        // Selects the same card again, so that the whole window is up to date.
        if (SceneController.instance is { } scene)
            scene.researchHelper.OnResearchUpdate += _ => RenderResearchItems(Selected?.Item.itemId ?? 0);
    }

    void RenderResearchItems(int wanted)
    {
        Strip.Clear();
        if (_parent.OrNull() is not { itemConf: { } workshop }) return;
        List<UnitCardCtrl> cards = [];
        foreach (var research in GetResearches(workshop))
        {
            var unit = research.researchInfo!.linkedUnitConf!;
            bool isMaxed = SceneController.instance!.researchHelper.IsReasearchMaxed(research.itemId);
            int needed = research.researchInfo.requireResearchCentre?.masteryLevel ?? 0;
            var card = Templates.UnitCard.Create(Strip.Cards);
            card.Show(research, unit, isMaxed ? $"{unit.masteryLevel + 1}" : $"{unit.masteryLevel} > {unit.masteryLevel + 1}", count: null,
                why: !isMaxed && workshop.masteryLevel < needed ? $"LEVEL {needed + 1}" : null, isMaxed);
            cards.Add(card);
        }
        Fill(cards, wanted);
    }

    /// <summary>
    /// Returns the researches of a workshop, each at the level that can be
    /// started next. Bosses are included once they have joined the player.
    /// </summary>
    internal static IEnumerable<ItemConf> GetResearches(ItemConf workshop)
    {
        var (scene, items) = (SceneController.instance!, Catalogue.Items.instance);
        if (items.GetItem(workshop.sceneItemInfo.linkedResearchListId) is not { } list) yield break;
        foreach (var (id, _) in items.GetItemsListSortByOrder(list.data["C"]?["rchl"], list.itemId))
        {
            if (scene.researchHelper.GetResearchMasteryConfig(id) is not { researchInfo.linkedUnitConf: { } unit } research) continue;
            if (workshop.sceneItemInfo.classType != SceneItemInfoClassTypes.BossResearch || scene.unitsHelper.GetUnitCount(unit.itemId) > 0)
                yield return research;
        }
    }
}
