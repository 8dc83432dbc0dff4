using System.Globalization;

namespace Doors.Network;

/// <summary>Invitations through the social network: finds friends, invites them, and handles their requests.</summary>
/// <param name="signIn">Signs the player in to the network, which everything here requires.</param>
public sealed class FBInviteHandler(ISocialNetwork network, ILoginHandler signIn) : IInvitations
{
    const string FriendsPermission = "user_friends", Inviter = "mobCode", Get = "GET", Requests = "request_ids";

    /// <summary>
    /// Maximum number of recipients per dialog. It is lower in developer builds, so that a few friends are enough to test several dialogs.
    /// </summary>
    static int BatchSize => __Config.MODE == ConfigModes.Local ? 5 : 50;

    /// <summary>Friends' requests with which the game was opened and which have been handled.</summary>
    string _answered = "";

    /// <summary>Codes of friends who have been thanked. Some friends send several requests.</summary>
    readonly HashSet<string> _thanked = [];

    public void Invite(Action<bool> callback) => signIn.Authorize(isSignedIn =>
    {
        if (!isSignedIn)
        {
            UIController.instance?.Alert("Error", "Unable to connect to Facebook !");
            callback(false);
            return;
        }
        string message = Texts.UnescapeLineBreaks(Catalogue.Items.instance.GetLanguage("FB_APP_INVITE_MSG", ""));
        SubmitAppInvite(message, "Vornhaven", [], new() { [Inviter] = OwnCode }, isBrokenOff => callback(!isBrokenOff), null);
    });

    public void Share(string subject, string message, string link) => ShareInFacebook(link, subject, message, "");

    public void ShareInFacebook(string url, string contentTitle, string contentDescription, string photoURL) => signIn.Authorize(isSignedIn =>
    {
        if (isSignedIn) network.ShareLink(url, contentTitle, contentDescription, photoURL, (result, post) =>
        {
            if (result is { IsCancelled: false, Error: "" } && post != "") UIController.instance?.Flier("Post Shared On Facebook!");
        });
    });

    /// <param name="onComplete">True if the player has granted the permission, now or earlier.</param>
    public void EnsurePermission(Action<bool> onComplete) => FetchPermissionStatus(isGranted =>
    {
        if (isGranted) onComplete(true);
        else network.LogIn([FriendsPermission], _ => FetchPermissionStatus(onComplete, FriendsPermission));
    }, FriendsPermission);

    public void FetchPermissionStatus(Action<bool> onComplete, string requiredPermission) => signIn.Authorize(isSignedIn =>
    {
        if (!isSignedIn) onComplete(false);
        else network.Graph("/me/permissions", Get, result => onComplete(Entries(Json.Parse(result.Raw)).Any(
            entry => entry["permission"]?.Text == requiredPermission && entry["status"]?.Text == "granted")));
    });

    /// <param name="onComplete">Receives all friends at once; null if the player has cancelled.</param>
    public void GetInvitableFriends(Action<List<FBFriend>?> onComplete)
    {
        List<FBFriend> all = [];
        FetchFriends(100, (friends, _, isLast) =>
        {
            if (friends is not null) all.AddRange(friends);
            if (isLast) onComplete(friends is null ? null : all);
        });
    }

    /// <param name="onBatchComplete">Receives each page with its number, starting at
    /// 0, and whether it is the last one. Null if the player has cancelled.</param>
    public void GetInvitableFriendsBatched(Action<List<FBFriend>?, int, bool> onBatchComplete) => FetchFriends(50, onBatchComplete);

    /// <summary>Shows one dialog after the other until all friends have been invited or the player cancels.</summary>
    /// <param name="inviteTokens">Recipients. If the list is empty, the player chooses them.</param>
    /// <param name="data">Data for the friends' game.</param>
    /// <param name="onComplete">True if the player has cancelled.</param>
    /// <param name="onProgress">Receives the number of friends who have been invited.</param>
    /// <param name="batchOffset">Number of recipients who have already been invited.</param>
    public void SubmitAppInvite(
        string message, string title, List<string> inviteTokens, Json data, Action<bool>? onComplete, Action<int>? onProgress, int batchOffset = 0)
    {
        int next = batchOffset + BatchSize;
        network.AppRequest(message, [.. inviteTokens.Skip(batchOffset).Take(BatchSize)], data.ToString(), title, result =>
        {
            if (result.IsCancelled || result.Error != "")
            {
                onComplete?.Invoke(true);
                return;
            }
            onProgress?.Invoke(Math.Min(next, inviteTokens.Count));
            if (next >= inviteTokens.Count) onComplete?.Invoke(false);
            else Main.instance?.After(1, () => SubmitAppInvite(message, title, inviteTokens, data, onComplete, onProgress, next));
        });
    }

    /// <summary>
    /// If the game was opened from a friend's request, thanks the friend, who joins
    /// the player's mob. Does nothing for players who have signed in another way.
    /// </summary>
    public void CheckAppLinkAndSendFriendRequest()
    {
        if (Login.instance.loginHandler?.GetAuthType() != "fb") return;
        if (__Config.platform == ConfigPlatforms.Android)
            network.GetAppLink(address => HandleRequests(Util.ParseUrlParams(address).GetValueOrDefault(Requests, "")));
        else HandleRequests(Util.GetUrlParam(Requests, ""));
    }

    public void DeleteInviteRequest(string requestID)
    {
        if (network.Token is { } token) network.Graph($"/{Uri.EscapeDataString(requestID)}_{token.UserId}?access_token={token.Text}", "DELETE", static _ => { });
    }

    static string OwnCode => User.instance.info.mobCode.ToString(CultureInfo.InvariantCulture);

    static IEnumerable<Json> Entries(Json? reply)
    {
        for (int i = 0; reply?["data"]?[i] is { } entry; i++) yield return entry;
    }

    void FetchFriends(int limit, Action<List<FBFriend>?, int, bool> told) => signIn.Authorize(isSignedIn =>
    {
        if (isSignedIn) FetchPage($"/me/invitable_friends?limit={limit}", 0, told);
    });

    void FetchPage(string path, int page, Action<List<FBFriend>?, int, bool> told) => network.Graph(path, Get, result =>
    {
        if (result.IsCancelled)
        {
            told(null, 0, true);
            return;
        }
        var reply = Json.Parse(result.Raw);
        string? next = reply?["paging"]?["next"]?.Text;
        told([.. Entries(reply).Select(static entry => new FBFriend(entry))], page, next is null);
        if (next is not null) FetchPage(next, page + 1, told);
    });

    /// <param name="requests">Ids, separated by commas. They are part of the game's
    /// address, which stays the same, so this is called again with the same ids.</param>
    void HandleRequests(string requests)
    {
        if (requests == "" || requests == _answered) return;
        _answered = requests;
        signIn.Authorize(isSignedIn =>
        {
            if (!isSignedIn) return;
            Util.UnSetUrlParam(Requests);
            AnswerNext(new(requests.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)));
        });
    }

    /// <summary>
    /// Handles one request after the other. The player is rewarded only for the first friend, and the next request must know that.
    /// </summary>
    void AnswerNext(Queue<string> requests)
    {
        if (!requests.TryDequeue(out string? request)) return;
        network.Graph($"/{Uri.EscapeDataString(request)}?access_token={network.Token?.Text}", Get, result =>
        {
            string data = Json.Parse(result.Raw)?["data"]?.Text ?? "";
            if (Json.Parse(data)?[Inviter]?.Text is not { Length: > 0 } inviter || inviter == OwnCode) AnswerNext(requests);
            else if (_thanked.Add(inviter)) DynamicLinksManager.AcceptInvitation(inviter, Finish, _ => AnswerNext(requests));
            else Finish();
        });

        void Finish()
        {
            DeleteInviteRequest(request);
            AnswerNext(requests);
        }
    }
}

/// <summary>A friend whom the player can invite.</summary>
public sealed class FBFriend(Json data)
{
    public Json data { get; } = data;

    /// <summary>Valid for one invitation.</summary>
    public string id => data["id"]?.Text ?? "";

    public string name => data["name"]?.Text ?? "";

    /// <summary>Address; null for none.</summary>
    public string? picture => data["picture"]?["data"]?["url"]?.Text;
}
