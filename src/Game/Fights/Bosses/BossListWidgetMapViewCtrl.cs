using Catalogue;

namespace Game;

public sealed class BossListWidgetMapViewOptions : WidgetItemOptions;

/// <summary>A row of cards with all bosses.</summary>
public sealed class BossListWidgetMapViewCtrl : MapListCtrl
{
    /// <summary>Names of the large pictures, in the order of the list.</summary>
    public static IEnumerable<string> Looks => GetBosses().Select(static boss => boss.Look);

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not BossListWidgetMapViewOptions) return;
        BossRound[] bosses = [.. GetBosses()];
        Show(bosses);
        var last = SceneController.instance?.attackHelper.attackInfo.otherUser?.bossFightConf;
        // -1 after a victory: the next round has begun, or the boss has to rest after the last one
        int again = Array.FindIndex(bosses, boss => boss.Fight == last && boss.Locked is null);
        if (again >= 0) Select(Cards.Children[again].Get<MapCardCtrl>()!);
    }

    public void Show(IReadOnlyList<BossRound> bosses) =>
        ShowCards(Templates.BossListWidgetMapViewItem, bosses, static (card, boss) => card.Show(boss));

    static IEnumerable<BossRound> GetBosses() => Fights().Select(BossRound.Of).OrderBy(SortKeyOf);

    /// <summary>Returns the player's progress with all bosses, in the order of the story.</summary>
    static IEnumerable<User.BossFightInfo> Fights() => (Items.instance.GetGroup("BOSS_FIGHTS")?.AllItems() ?? [])
        .Where(static round => round.masteryLevel == 0).Select(static first => User.instance.bossFights.GetBossFightInfo(first.itemId));

    /// <summary>Sort key: available bosses come first, then locked ones, unknown ones, and those that are beaten for good.</summary>
    static int SortKeyOf(BossRound boss) => boss switch
    {
        { IsKnown: false } => 2,
        { Won: var won, Rounds: var rounds } when won >= rounds => 3,
        { Locked: null } => 0,
        _ => 1,
    };
}
