using Catalogue;

namespace Game;

/// <summary>A job, how often it has been done, and what it brings each time.</summary>
/// <param name="Kind">Such as "Smash Job".</param>
/// <param name="Target">How that looks, such as "mission-kiosk".</param>
/// <param name="Mastered">Of three times.</param>
/// <param name="Done">How often since then.</param>
/// <param name="Times">How often it must be done to be mastered once more.</param>
/// <param name="Squad">Who has to come along.</param>
/// <param name="Missing">What keeps the player from it; null for nothing.</param>
public sealed record Job(
    string Kind, string Name, string Words, string Target, int Mastered, int Done, int Times,
    long Cash, long Product, long Experience, long Stamina, IReadOnlyList<AttackLogUnitItemOptions> Squad, string? Missing = null)
{
    /// <param name="item">What stands for the job in the city.</param>
    public static Job Of(SceneItemBaseCtrl item) => Of(item.missionHelper!.Job, LookOf(item.itemConf!), User.instance);

    /// <param name="job">At any mastery.</param>
    public static Job Of(Items.ItemConf job, string target, IPlayerFacts player)
    {
        var present = Items.GetPresentJob(job, player);
        var (mission, gains, mastery) = (present.missionConf!, Items.GetJobGains(present, player), player.GetJob(job.itemId));
        return new(
            mission.missionTypeItemConf?.locale.name ?? "", present.locale.name, present.locale.description, target,
            (int)mastery.Mastery, Items.IsMastered(job, player) ? mission.stepsToMastery : (int)mastery.Steps, mission.stepsToMastery,
            Util.GetLong(gains, [Stat.Cash]), Util.GetLong(gains, [Stat.Product]), Util.GetLong(gains, [Stat.Xp]), mission.staminaRequired,
            [.. Items.instance.GetSquad(present).Select(wanted => new AttackLogUnitItemOptions
            {
                itemId = wanted.Unit.itemIdOrg, unitCount = wanted.Count,
                missing = Math.Max(0, wanted.Count - Items.instance.CountAsGoodAs(wanted.Unit, player)),
            })],
            FindMissing(job, present, player));
    }

    /// <summary>As pictures are called: "mission-kiosk", "pawn-shop/2", "mob-1-e".</summary>
    internal static string LookOf(Items.ItemConf target)
    {
        if (target.info.thumbUrl is { } picture) return Assets.GetFileNameFromUrl(picture);
        var sheet = target.spriteLinks?.links[SceneItemState.Idle] is [var first, ..]
            ? Items.instance.GetItem(first.itemId)?.spriteInfo : null;
        return sheet is null ? "" : SceneLooks.Of(sheet.urls[RenderDirection.A0]);
    }

    static string? FindMissing(Items.ItemConf job, Items.ItemConf present, IPlayerFacts player)
    {
        if (Items.FindJobLocks(job, player) is [var first, ..]) return first.Text;
        if (Items.instance.HasSquad(present, player)) return null;
        string levels = Items.instance.GetMissingSquadLevels(present, player);
        return levels != "" ? $"You need to upgrade to {levels}!" : "You don't have enough Thugs to do this mission!";
    }
}
