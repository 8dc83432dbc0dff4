/*
 * Mirrors the server's list of liked profiles, so that a profile can be checked without a call.
 * The list is filled from the login data. After that, a like or unlike goes to the server first,
 * and the list changes only when the reply is accepted.
 */
using Catalogue;

namespace Game;

public sealed partial class User
{
    /// <summary>Other players whose profile the player has liked.</summary>
    public sealed class ProfileLikes
    {
        readonly List<string> _list = [];

        public IReadOnlyList<string> list => _list;

        public void UpdateData(Json? data)
        {
            foreach (string user in data?.Keys ?? []) Add(user);
        }

        public void Add(string userId)
        {
            // Keeps ids unique. Remove deletes just the first match, so with a duplicate the
            // profile would still count as liked after an unlike.
            if (!IsLiked(userId)) _list.Add(userId);
        }

        public void Remove(string userId) => _list.Remove(userId);

        public bool IsLiked(string userId) => _list.Contains(userId);

        /// <param name="callback">Receives true if this was successful. If not, the player has been notified.</param>
        public void Like(string userId, Action<bool>? callback = null) => Send("profilelikes/like", userId, Add, callback);

        /// <inheritdoc cref="Like"/>
        public void Unlike(string userId, Action<bool>? callback = null) => Send("profilelikes/unlike", userId, Remove, callback);

        static void Send(string path, string userId, Action<string> change, Action<bool>? callback) =>
            IO.Api(path, new() { ["ouid"] = userId }, reply =>
        {
            // The list is changed before the callback runs, so the callback already sees the new
            // state in IsLiked.
            if (reply.IsAccepted) change(userId);
            else if (IOErrors.Find(reply.json?[Refused.Code]?.Text) is { } message) UIController.instance?.ShowError(message);
            callback?.Invoke(reply.IsAccepted);
        }, IORequestOptions.Signed);
    }
}
