/*
 * Builds a strip of boss cards and keeps them in step with the bosses' health. SetOptions rebuilds
 * the strip from the catalogue's list, in its sort order. After that, a health signal from
 * bossInfoHelper redraws just the matching card. It is found through _cards, which must therefore
 * hold the same cards as the strip.
 */
using Catalogue;

namespace Game;

/// <summary>
/// Cards of all bosses. Shows the health of bosses who have joined the player. The others are locked until the player beats them.
/// </summary>
public sealed class HenchMenWindowBottomWidgetCtrl : BottomScrollWidgetCtrl
{
    readonly List<UnitCardCtrl> _cards = [];

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        RenderHenchMenItems();
    }

    protected override void OnCreate()
    {
        if (SceneController.instance is { } scene) scene.bossInfoHelper.OnBossHealthUpdate += OnHealth;
    }

    void OnHealth(SC_BossInfoHelper.BossInfo boss)
    {
        if (_cards.Find(card => card.Item.itemId == boss.itemConf.itemId) is { } card) Describe(card, card.Item);
    }

    void RenderHenchMenItems()
    {
        _cards.Clear();
        Strip.Clear();
        var items = Items.instance;
        if (items.GetGroupItem("UNITS_LIST", "HENCHMEN_LIST") is not { } list) return;
        foreach (var (id, _) in items.GetItemsListSortByOrder(list.data["C"]?["sci"], list.itemId))
        {
            if (items.GetUnitConfCurrentMasteryLevel(id, User.instance) is not { } boss) continue;
            var card = Templates.UnitCard.Create(Strip.Cards);
            Describe(card, boss);
            _cards.Add(card);
        }
        Fill(_cards, wanted: 0);
    }

    static void Describe(UnitCardCtrl card, Items.ItemConf boss)
    {
        var (info, fight) = (SceneController.instance!.bossInfoHelper.GetBossInfo(boss.itemId), boss.sceneItemInfo.rewardingBossFightConf);
        bool hasJoined = SceneController.instance.unitsHelper.GetUnitCount(boss.itemId) > 0;
        string? tired = hasJoined && info.GetHealthPercentage() is < 100 and var health ? $"{health}%" : null;
        // Mastery levels count from 0, so level 2 is shown as 3, and with 5 masteries level 4 is
        // the last. The lock text is null once the boss has joined, and empty if no fight is known
        // that wins him.
        card.Show(boss, boss, $"{boss.masteryLevel + 1}", tired,
            hasJoined ? null : fight is null ? "" : $"WIN ROUND {fight.masteryLevel + 1}", boss.masteryLevel >= boss.masteries.Count - 1);
        card.Count.Color = info.GetColor();
    }
}
