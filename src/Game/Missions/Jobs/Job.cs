using Catalogue;

namespace Game;

/// <summary>A job with the player's progress, its rewards and its requirements.</summary>
/// <param name="Kind">Such as "Smash Job".</param>
/// <param name="Target">Name of the target's picture, such as "mission-kiosk".</param>
/// <param name="Mastered">Number of times that the job has been mastered, from 0 to 3.</param>
/// <param name="Done">Number of successful runs since the last mastery.</param>
/// <param name="Times">Number of successful runs that each mastery needs.</param>
/// <param name="Squad">The units that are needed.</param>
/// <param name="Missing">Reason why the player cannot do the job; null for none.</param>
public sealed record Job(
    string Kind, string Name, string Words, string Target, int Mastered, int Done, int Times,
    long Cash, long Product, long Experience, long Stamina, IReadOnlyList<AttackLogUnitItemOptions> Squad, string? Missing = null)
{
    /// <param name="item">The target of the job in the city.</param>
    public static Job Of(SceneItemBaseCtrl item) => Of(item.missionHelper!.Job, LookOf(item.itemConf!), User.instance);

    /// <param name="job">The job at any level.</param>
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

    /// <summary>Returns the name of the target's picture, such as "mission-kiosk", "pawn-shop/2" or "mob-1-e".</summary>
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
