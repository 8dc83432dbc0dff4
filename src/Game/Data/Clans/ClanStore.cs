using Catalogue;

namespace Game;

/// <summary>All gangs that the game knows. Updated by every reply of the server that contains gangs.</summary>
public sealed class ClanStore : Service<ClanStore>
{
    readonly Dictionary<string, ClanBase> _clanIndex = [];

    public ClanStore() => IO.instance.OnIOResponse += OnIOResponse;

    static ClanBase? Own => User.instance.info.clan;

    public void AddClan(ClanBase clan) => _clanIndex[clan.clanId] = clan;

    public ClanBase? GetClan(string clanId) => _clanIndex.GetValueOrDefault(clanId);

    /// <summary>Returns the gang, or adds it if it is unknown. Its data then follows with a later reply of the server.</summary>
    public ClanBase GetOrAddClan(string clanId)
    {
        if (GetClan(clanId) is { } known) return known;
        ClanBase clan = new() { clanId = clanId };
        AddClan(clan);
        return clan;
    }

    /// <param name="callback">Not called if the gang does not exist or the request fails.</param>
    /// <param name="forceRefresh">False accepts data that the game already has.</param>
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

    /// <param name="isFullData">False for public data, which must not replace the more complete data of the player's own gang.</param>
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
