using System.Globalization;

namespace Doors.Store;

/// <summary>A friend of the player in the store.</summary>
/// <param name="thumbUrl">Address of the avatar; empty until the game's server has sent it.</param>
public sealed record SteamProfile(ulong steamId, string username, bool isOnline, string thumbUrl = "");

public sealed partial class Steam
{
    Dictionary<string, SteamProfile> _steamProfilesMap = [];

    public IReadOnlyDictionary<string, SteamProfile> GetSteamProfileMap() => _steamProfilesMap;

    /// <summary>Number of all friends, online or not.</summary>
    public int GetOnlineFriendsCount() => _steamProfilesMap.Count;

    public void ClearSteamProfilesMap() => _steamProfilesMap.Clear();

    /// <param name="callback">Called once, even if the avatars could not be loaded.</param>
    public void GetSteamFriendsDetails(Action callback)
    {
        // a separate map for each call, because the map can be cleared before the server answers
        var friends = _client.Friends.ToDictionary(static friend => Key(friend.Id), static friend =>
            new SteamProfile(friend.Id, friend.Name, friend.State is PersonaState.Online or PersonaState.LookingToPlay));
        FetchProfileInfosFromServer([.. friends.Keys], players =>
        {
            for (int i = 0; players?[i] is { } player; i++)
                if (player["steamid"]?.Text is { } id && friends.TryGetValue(id, out var friend))
                    friends[id] = friend with { thumbUrl = player["avatarfull"]?.Text ?? "" };
            _steamProfilesMap = friends;
            callback();
        });
    }

    static string Key(ulong id) => id.ToString(CultureInfo.InvariantCulture);
}
