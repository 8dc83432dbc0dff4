using Catalogue;

namespace Game;

/// <summary>How the player stands to a gang: one of it, welcome, or why he can't join.</summary>
/// <param name="Words">Null where there is nothing to explain.</param>
/// <param name="IsOpen">He may come in.</param>
/// <param name="IsHome">He is one of them.</param>
/// <param name="IsTooSoon">He may come in later: he has only just left another one.</param>
public sealed record GangDoors(string? Words, bool IsOpen, bool IsHome = false, bool IsTooSoon = false)
{
    const string PauseEnd = "gang_pause_end";

    /// <summary>Seconds in which no gang takes the player in, as far as this game has heard.</summary>
    static long Pause
    {
        get => LocalStore.instance.GetUserData(PauseEnd, 0L) - (long)User.instance.Now();
        set => LocalStore.instance.SetUserData(PauseEnd, (long)User.instance.Now() + value);
    }

    public static GangDoors Of(ClanBase gang)
    {
        var user = User.instance;
        if (user.info.clanId == gang.clanId) return new(null, IsOpen: false, IsHome: true);
        if (gang.info.isDisbanded) return new("They have split up. It was about a parasol.", IsOpen: false);
        if (user.info.clan is { } own)
            return new($"You belong to <b>{Texts.Plain(own.info.name)}</b>. Nobody serves two gangs.", IsOpen: false);
        if (!Items.instance.CanJoinGang(user))
            return new($"Gangs take nobody below <b>level {Items.instance.GetGameConfig("CLMML", 0)}</b>.", IsOpen: false);
        if (!gang.info.IsOpenRecruitModeEnabled()) return new("Their doors are closed today.", IsOpen: false);
        if (Pause is > 0 and var pause)
            return new($"No gang will take you in for another <b>{Texts.Time(pause)}</b>.", IsOpen: true, IsTooSoon: true);
        long left = gang.info.timeRecruitModeStart + gang.info.clanRecruitModeDuration - (long)user.Now();
        return new($"Doors are open for another <color=#B9F59A>{Texts.Time(left)}</color>", IsOpen: true);
    }

    /// <summary>He has left a gang, or has been told to wait.</summary>
    public static void OnAnswered(IOResponse reply, bool isLeaving)
    {
        if (isLeaving && reply.IsAccepted) Pause = Items.GangPause;
        else if (reply.json?[Refused.Code]?.Text == Refused.GangTooSoon) Pause = Util.GetLong(reply.json, [Refused.TimeLeft]);
    }
}
