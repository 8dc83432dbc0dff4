using Catalogue;

namespace Game;

/// <summary>
/// All players and characters that the game knows, so that all windows show
/// the same data. Updated by every reply of the server that contains players.
/// </summary>
public sealed class UserStore : Service<UserStore>
{
    /// <summary>Seconds after which a profile is loaded again.</summary>
    const double ProfileAge = 300;

    readonly Dictionary<string, UserBase> _userIndex = [];
    readonly Dictionary<string, double> _lastProfileFetchTime = [];

    public UserStore() => IO.instance.OnIOResponse += OnIOResponse;

    public void AddUser(UserBase user) => _userIndex[user.userId] = user;

    public void AddNPCUser(Items.ItemConf npc) => AddUser(UserBase.Generate(npc, isBossFight: false));

    public void AddBossFightUser(Items.ItemConf bossFight) => AddUser(UserBase.Generate(bossFight, isBossFight: true));

    /// <summary>Adds the characters of the configuration.</summary>
    public void AddCharacters(Items items)
    {
        foreach (var npc in items.GetGroup("NPCS")?.AllItems() ?? []) AddNPCUser(npc);
        foreach (var bossFight in items.GetGroup("BOSS_FIGHTS")?.AllItems() ?? []) AddBossFightUser(bossFight);
    }

    /// <summary>Returns null for players whose data the game does not have.</summary>
    public UserBase? GetUser(string userId) =>
        _userIndex.GetValueOrDefault(userId) is { isPlaceholder: false } user ? user : null;

    /// <summary>
    /// Returns the player, who can also be the signed-in one. Adds an unknown
    /// player, whose data then follows with a later reply of the server.
    /// </summary>
    public UserBase GetOrAddUser(string userId)
    {
        if (userId == User.instance.userId) return User.instance;
        if (_userIndex.GetValueOrDefault(userId) is { } known) return known;
        var user = UserBase.FindCharacter(userId) ?? new() { userId = userId, isPlaceholder = true };
        AddUser(user);
        return user;
    }

    /// <param name="callback">Receives null if the player does not exist or the request fails.</param>
    public void GetOrFetchUser(string userId, Action<UserBase?> callback)
    {
        if (GetUser(userId) is { } known) callback(known);
        else RequestUserData([userId], () => callback(GetUser(userId)));
    }

    /// <param name="callback">Called after any response. Players who are still unknown then could not be loaded.</param>
    public static void RequestUserData(IEnumerable<string> userIds, Action callback) =>
        Ask("user/get_shared", "uids", string.Join(',', userIds), callback);

    /// <summary>Loads the current profile of a player, unless this has just been done.</summary>
    public void GetOrFetchProfileData(string userId, Action callback)
    {
        var user = User.instance;
        if (userId != user.userId && _lastProfileFetchTime.TryGetValue(userId, out double last) && user.Now() - last < ProfileAge)
        {
            callback();
            return;
        }
        Ask("user/get_profile_data", "uid", userId, () =>
        {
            _lastProfileFetchTime[userId] = user.Now();
            callback();
        });
    }

    public void CancelLastProfileFetchTime(string userId) => _lastProfileFetchTime.Remove(userId);

    /// <summary>Returns the names of players for use in a sentence; null for unknown players.</summary>
    /// <param name="color">For example "#FFC845"; empty for the colour of the sentence.</param>
    public string?[] GetUserNamesFromUserIds(Json userIds, bool userBold, string color)
    {
        var names = new string?[userIds.Count];
        for (int i = 0; i < names.Length; i++)
        {
            if (GetUser(userIds[i]?.Text ?? "") is not { } user) continue;
            string name = Texts.EscapeMarkup(user.info.name);
            if (userBold) name = $"<b>{name}</b>";
            names[i] = color == "" ? name : $"<color={color}>{name}</color>";
        }
        return names;
    }

    /// <summary>Updates players from complete records. Ignores the signed-in player, who is updated by <see cref="User"/>.</summary>
    public void ProcessSharedUserData(Json? users)
    {
        for (int i = 0; users?[i] is { } told; i++)
        {
            if (told[CardField.Player]?.Text is not { Length: > 0 } id || id == User.instance.userId) continue;
            GetOrAddUser(id).InitData(told);
        }
    }

    /// <summary>Applies changes to players, by user id.</summary>
    public void ProcessUserUpdates(Json? updates)
    {
        foreach (string id in updates?.Keys ?? [])
        {
            var told = updates![id]!;
            if (id == User.instance.userId) User.instance.ProcessServerResponse(told);
            else if (GetUser(id) is { } user)
            {
                user.info.UpdateData(told[ReplySection.Info]);
                user.stats.UpdateData(told[ReplySection.Stats]);
                user.achievements.UpdateData(told[ReplySection.Achievements]);
            }
        }
    }

    void OnIOResponse(IOResponse response)
    {
        ProcessSharedUserData(response.json?[ReplySection.Players]);
        ProcessUserUpdates(response.json?["_lupdates"]);
    }

    static void Ask(string path, string field, string value, Action callback) =>
        IO.Api(path, new() { [field] = value }, _ => callback(), IORequestOptions.Signed);
}
