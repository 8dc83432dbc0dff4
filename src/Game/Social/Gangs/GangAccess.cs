using Catalogue;

namespace Game;

/// <summary>Tells whether the player can join a gang, or is already a member.</summary>
/// <param name="Explanation">Explanation for the player; null if none is needed.</param>
/// <param name="CanJoin">True if the player can join, now or after a waiting time.</param>
/// <param name="IsMember">True if the player is a member.</param>
/// <param name="IsTooSoon">True if the player has to wait before joining, because of having left another gang recently.</param>
public sealed record GangAccess(string? Explanation, bool CanJoin, bool IsMember = false, bool IsTooSoon = false)
{
    const string PauseEnd = "gang_pause_end";

    /// <summary>
    /// Seconds until the player can join a gang again, as far as this device knows; 0 or less if there is no waiting time.
    /// </summary>
    static long Pause
    {
        get => LocalStore.instance.GetUserData(PauseEnd, 0L) - (long)User.instance.Now();
        set => LocalStore.instance.SetUserData(PauseEnd, (long)User.instance.Now() + value);
    }

    public static GangAccess Of(ClanBase gang)
    {
        var user = User.instance;
        if (user.info.clanId == gang.clanId) return new(null, CanJoin: false, IsMember: true);
        if (gang.info.isDisbanded) return new("They have split up. It was about a parasol.", CanJoin: false);
        if (user.info.clan is { } own)
            return new($"You belong to <b>{Texts.EscapeMarkup(own.info.name)}</b>. Nobody serves two gangs.", CanJoin: false);
        if (!Items.instance.CanJoinGang(user))
            return new($"Gangs take nobody below <b>level {Items.instance.GetGameConfig("CLMML", 0)}</b>.", CanJoin: false);
        if (!gang.info.IsOpenRecruitModeEnabled()) return new("Their doors are closed today.", CanJoin: false);
        if (Pause is > 0 and var pause)
            return new($"No gang will take you in for another <b>{Texts.Time(pause)}</b>.", CanJoin: true, IsTooSoon: true);
        long left = gang.info.timeRecruitModeStart + gang.info.clanRecruitModeDuration - (long)user.Now();
        return new($"Doors are open for another <color=#B9F59A>{Texts.Time(left)}</color>", CanJoin: true);
    }

    /// <summary>
    /// Updates the waiting time after the player has left a gang, or after the server has reported how long the player has to wait.
    /// </summary>
    public static void OnAnswered(IOResponse reply, bool isLeaving)
    {
        if (isLeaving && reply.IsAccepted) Pause = Items.GangJoinCooldown;
        else if (reply.json?[Refused.Code]?.Text == Refused.GangTooSoon) Pause = Util.GetLong(reply.json, [Refused.TimeLeft]);
    }
}
