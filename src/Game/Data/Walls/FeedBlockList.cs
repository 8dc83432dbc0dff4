using Catalogue;

namespace Game;

/// <summary>Who may not write on a wall.</summary>
public sealed class FeedBlockList
{
    readonly List<string> _list = [];

    /// <summary>Somebody may not write any more, or may again.</summary>
    public Signal OnChange;

    /// <summary><see cref="FeedType.Wall"/> for a player's own wall, "clan_comments" for that of a gang.</summary>
    public string feedType { get; private set; } = "";

    /// <summary>The player or the gang whose wall it is.</summary>
    public string feedId { get; private set; } = "";

    public IReadOnlyList<string> list => _list;

    public void SetOptions(string feedType, string feedId) => (this.feedType, this.feedId) = (feedType, feedId);

    /// <summary>The server has told of all of them.</summary>
    public void UpdateData(Json? data)
    {
        if (data is null) return;
        _list.Clear();
        for (int i = 0; data[i] is { } user; i++) if (user.Text is { } id) Add(id);
    }

    public void Add(string userId) => _list.Add(userId);

    public void Remove(string userId) => _list.Remove(userId);

    public bool IsUserBlocked(string userId) => _list.Contains(userId);

    /// <param name="callback">Told whether it has worked, and the server's reason if not. The player has read it.</param>
    public void BlockUser(string userId, Action<bool, string?>? callback) => Send("feed/block_user", userId, Add, callback);

    /// <inheritdoc cref="BlockUser"/>
    public void UnblockUser(string userId, Action<bool, string?>? callback) => Send("feed/unblock_user", userId, Remove, callback);

    void Send(string path, string userId, Action<string> change, Action<bool, string?>? callback) =>
        IO.Api(path, new() { ["type"] = feedType, ["touid"] = feedId, ["ouid"] = userId }, reply =>
        {
            if (reply.IsAccepted)
            {
                change(userId);
                OnChange.Raise();
            }
            else IOErrors.ShowError(reply.json);
            callback?.Invoke(reply.IsAccepted, reply.IsAccepted ? null : reply.json?[Refused.Code]?.Text);
        }, IORequestOptions.Signed);
}
