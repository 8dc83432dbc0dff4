using Catalogue;

namespace Game;

/// <summary>Players who may not post on a wall.</summary>
public sealed class FeedBlockList
{
    readonly List<string> _list = [];

    /// <summary>Raised when a player has been blocked or unblocked.</summary>
    public Signal OnChange;

    /// <summary><see cref="FeedType.Wall"/> for the player's own wall, "clan_comments" for the wall of a gang.</summary>
    public string feedType { get; private set; } = "";

    /// <summary>Id of the player or gang to whom the wall belongs.</summary>
    public string feedId { get; private set; } = "";

    public IReadOnlyList<string> list => _list;

    public void SetOptions(string feedType, string feedId) => (this.feedType, this.feedId) = (feedType, feedId);

    /// <summary>Replaces the list, because the server always sends all entries.</summary>
    public void UpdateData(Json? data)
    {
        if (data is null) return;
        _list.Clear();
        for (int i = 0; data[i] is { } user; i++) if (user.Text is { } id) Add(id);
    }

    public void Add(string userId)
    {
        if (!IsUserBlocked(userId)) _list.Add(userId);
    }

    public void Remove(string userId) => _list.Remove(userId);

    public bool IsUserBlocked(string userId) => _list.Contains(userId);

    /// <param name="callback">Receives true if this was successful. If not,
    /// receives the error code, and the player has been notified.</param>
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
