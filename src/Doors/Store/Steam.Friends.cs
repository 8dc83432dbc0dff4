using System.Globalization;

namespace Doors.Store;

/// <summary>A friend of the player in the store.</summary>
/// <param name="thumbUrl">Address of the avatar; empty until the game's server has sent it.</param>
public sealed record SteamProfile(ulong steamId, string username, bool isOnline, string thumbUrl = "");

public sealed partial class Steam
{
    readonly Dictionary<string, SteamProfile> _steamProfilesMap = [];

    public IReadOnlyDictionary<string, SteamProfile> GetSteamProfileMap() => _steamProfilesMap;

    /// <summary>Number of all friends, online or not.</summary>
    public int GetOnlineFriendsCount() => _steamProfilesMap.Count;

    public void ClearSteamProfilesMap() => _steamProfilesMap.Clear();

    /// <param name="callback">Called once, even if the avatars could not be loaded.</param>
    public void GetSteamFriendsDetails(Action callback)
    {
        _steamProfilesMap.Clear();
        foreach (var friend in _client.Friends)
            _steamProfilesMap[Key(friend.Id)] = new(friend.Id, friend.Name,
                friend.State is PersonaState.Online or PersonaState.LookingToPlay);
        FetchProfileInfosFromServer([.. _steamProfilesMap.Keys], players =>
        {
            for (int i = 0; players?[i] is { } player; i++)
                if (player["steamid"]?.Text is { } id && _steamProfilesMap.TryGetValue(id, out var friend))
                    _steamProfilesMap[id] = friend with { thumbUrl = player["avatarfull"]?.Text ?? "" };
            callback();
        });
    }

    static string Key(ulong id) => id.ToString(CultureInfo.InvariantCulture);
}
