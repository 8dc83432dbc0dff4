using Catalogue;

namespace Game;

/// <summary>Every gang that the game has heard of. It fills itself from whatever the server tells.</summary>
public sealed class ClanStore : Service<ClanStore>
{
    readonly Dictionary<string, ClanBase> _clanIndex = [];

    public ClanStore() => IO.instance.OnIOResponse += OnIOResponse;

    static ClanBase? Own => User.instance.info.clan;

    public void AddClan(ClanBase clan) => _clanIndex[clan.clanId] = clan;

    public ClanBase? GetClan(string clanId) => _clanIndex.GetValueOrDefault(clanId);

    /// <summary>One that is only known by its id is filled as soon as the server tells more.</summary>
    public ClanBase GetOrAddClan(string clanId)
    {
        if (GetClan(clanId) is { } known) return known;
        ClanBase clan = new() { clanId = clanId };
        AddClan(clan);
        return clan;
    }

    /// <param name="callback">Not called when there is no such gang, or the server could not be asked: the player has been told.</param>
    /// <param name="forceRefresh">Off: what is known already is good enough.</param>
    public void GetOrFetchclan(string clanId, Action<ClanBase?> callback, bool forceRefresh)
    {
        if (!forceRefresh && GetClan(clanId) is { } known)
        {
            callback(known);
            return;
        }
        IO.Api("clans/get", new() { ["clid"] = clanId }, reply =>
        {
            if (reply.IsAccepted) callback(GetClan(clanId));
        }, IORequestOptions.Signed);
    }

    /// <param name="isFullData">Off: what everybody may know, which is less than the player knows of his own gang.</param>
    public void ProcessSharedClanData(Json? clans, bool isFullData)
    {
        for (int i = 0; clans?[i] is { } told; i++)
        {
            if (told[CardField.Gang]?.Text is not { Length: > 0 } id) continue;
            bool isKnown = GetClan(id) is not null, isOwn = id == User.instance.info.clanId;
            if (isKnown && isOwn && !isFullData) continue;
            GetOrAddClan(id).InitData(told);
            if (isKnown && isOwn) User.instance.TriggerOnClanDataUpdate();
        }
    }

    void OnIOResponse(IOResponse response)
    {
        if (response.json is not { } told) return;
        ProcessSharedClanData(told[ReplySection.Gangs], isFullData: false);
        ProcessSharedClanData(told[ReplySection.WholeGangs], isFullData: true);
        if (Own is not { } own || (told["_cli"], told[ReplySection.GangStats]) is (null, null)) return;
        if (told["_cli"] is { } info) own.info.UpdateData(info);
        if (told[ReplySection.GangStats] is { } stats) own.stats.UpdateData(stats);
        User.instance.TriggerOnClanDataUpdate();
    }
}
