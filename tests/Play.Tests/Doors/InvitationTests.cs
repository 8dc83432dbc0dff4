/*
 * Checks how FBInviteHandler invites friends, loads their list and thanks those who sent a
 * request. Network plays the social network: it answers at once from Replies and records what it
 * is asked. Known is a login that succeeds immediately and counts its uses. The handler is created
 * once the hood is loaded, and only steps that involve the game's server or windows need play.
 */
using Doors.Network;

namespace Play.Tests;

/// <summary>Invitations to friends in a social network, who are loaded in pages and invited in groups.</summary>
public sealed class InvitationTests : IDisposable
{
    readonly Home _home = new(start: "day3");
    readonly Network _network = new();
    readonly Known _known = new();
    readonly FBInviteHandler _friends;

    public InvitationTests()
    {
        _home.PlayToHood();
        _friends = new(_network, _known);
    }

    public void Dispose() => _home.Dispose();

    /// <summary>
    /// 120 friends make groups of 50, 50 and 20, and the total so far is reported after each. With
    /// a patience of 1 the second group is cancelled: it was asked for but is not counted. An empty
    /// list still leads to one request with no recipients.
    /// </summary>
    [Theory]
    [InlineData(120, 9, "50 50 20", "50 100 120 done")]
    [InlineData(120, 1, "50 50", "50 broken off")]
    [InlineData(0, 9, "0", "0 done")]
    public void Friends_are_invited_in_groups_until_the_player_cancels(int friends, int patience, string asked, string told)
    {
        List<string> heard = [];
        _network.Patience = patience;
        _friends.SubmitAppInvite("", "", [.. Enumerable.Range(0, friends).Select(static id => $"{id}")], new(),
            isCancelled => heard.Add(isCancelled ? "broken off" : "done"), count => heard.Add($"{count}"));
        _home.Play(3);
        Assert.Equal((asked, told), (string.Join(' ', _network.Asked), string.Join(' ', heard)));
    }

    [Theory, InlineData(9, true), InlineData(0, false)]
    public void Cancelled_invitations_are_reported_as_not_sent(int patience, bool isDone)
    {
        List<bool> told = [];
        _network.Patience = patience;
        _friends.Invite(told.Add);
        Assert.Equal([isDone], told);
    }

    [Fact]
    public void All_pages_of_the_friend_list_are_loaded()
    {
        // The text under "next" is used as the path of the following page, and a page without it
        // is the last. The second friend has no name and no picture, which must not stop the
        // loading.
        _network.Replies["/me/invitable_friends?limit=100"] = """{"data":[{"id":"a","name":"Ada","picture":{"data":{"url":"x"}}}],"paging":{"next":"2"}}""";
        _network.Replies["2"] = """{"data":[{"id":"b"}]}""";
        List<FBFriend>? all = null;
        _friends.GetInvitableFriends(friends => all = friends);
        Assert.Equal([("a", "Ada", "x"), ("b", "", null)], all!.Select(static friend => (friend.id, friend.name, friend.picture)));
    }

    /// <summary>Ignores repeated requests, the player's own request, invalid ones and those from unknown players.</summary>
    [Fact]
    public void Each_friend_who_sent_a_valid_request_is_thanked_once()
    {
        string[] friends = ["500007", "500008"];
        IO.Api("user/get_shared", new() { ["uids"] = string.Join(',', friends) }, static _ => { }, IORequestOptions.Signed);
        // Requests name their sender only by mob code, so the friends' codes have to be known
        // before any can be matched.
        _home.PlayUntil(() => friends.All(static friend => UserStore.instance.GetUser(friend)?.info.mobCode > 0), "the friends");
        _network.Replies["/0?access_token=t"] = Request("123456789");
        _network.Replies["/1?access_token=t"] = Request(CodeOf(User.instance));
        _network.Replies["/2?access_token=t"] = Request(CodeOf(UserStore.instance.GetUser(friends[0])!));
        _network.Replies["/3?access_token=t"] = "what?";
        // The same request from the same friend under another number: it is deleted like the
        // first, but brings no second reward.
        _network.Replies["/4?access_token=t"] = _network.Replies["/2?access_token=t"];
        _network.Replies["/5?access_token=t"] = Request(CodeOf(UserStore.instance.GetUser(friends[1])!));
        Login.instance.loginHandler = _known;
        _friends.CheckAppLinkAndSendFriendRequest();
        // Without request numbers in the address, the player must not be bothered with a login.
        Assert.Equal(0, _known.Asked);
        Util.ParseUpdateUrlParams("vornhaven://join?request_ids=0,1,2,3,4,5");
        _friends.CheckAppLinkAndSendFriendRequest();
        _home.Do("until COLLECT; wait 1; click COLLECT; until OK; click OK; until COLLECT; wait 1; click COLLECT; wait 8");
        // The requests are dealt with by now, so a further call must neither ask for a login nor
        // delete anything again.
        _friends.CheckAppLinkAndSendFriendRequest();
        _home.Play(1);
        Assert.Equal(1, _known.Asked);
        // The path joins the request's number and the player's own id, 7, from the token. Requests
        // 0, 1 and 3 are ignored and stay undeleted.
        Assert.Equal(["/2_7?access_token=t", "/4_7?access_token=t", "/5_7?access_token=t"], _network.Deleted);
        Assert.False(_home.Shows("already your mob member"));

        static string CodeOf(UserBase user) => $"{user.info.mobCode}";

        // The inner data is JSON written as text, hence the escaped quotes. With two dollar signs
        // only double braces insert a value: code 12 gives {"data":"{\"mobCode\":\"12\"}"}.
        static string Request(string code) => $$"""{"data":"{\"mobCode\":\"{{code}}\"}"}""";
    }

    sealed class Known() : LoginHandler("fb", "Facebook")
    {
        public int Asked { get; private set; }

        protected override void Begin()
        {
            Asked++;
            End(true);
        }
    }

    sealed class Network : ISocialNetwork
    {
        /// <summary>
        /// The number of invitations the player accepts before cancelling one.
        /// </summary>
        public int Patience { get; set; } = 9;
        public List<int> Asked { get; } = [];
        public List<string> Deleted { get; } = [];
        public Dictionary<string, string> Replies { get; } = [];

        public bool IsInitialized => true;
        public bool IsLoggedIn => true;
        public NetworkToken? Token { get; } = new("t", "7");

        public void Init(Action then) => then();
        public void LogIn(string[] permissions, Action<NetworkResult> then) => then(new("{}"));
        public void LogOut() { }

        public void Graph(string path, string method, Action<NetworkResult> then)
        {
            if (method == "DELETE") Deleted.Add(path);
            // A path without a prepared reply gets an empty object, and so do deletions.
            then(new(Replies.GetValueOrDefault(path, "{}")));
        }

        public void AppRequest(string message, IReadOnlyList<string> recipients, string data, string title, Action<NetworkResult> then)
        {
            Asked.Add(recipients.Count);
            // Compares first and then counts down: with 1, the first request passes and the second
            // is cancelled. Below 0 nothing is cancelled any more.
            then(new(IsCancelled: Patience-- == 0));
        }

        public void ShareLink(string url, string title, string description, string photoUrl, Action<NetworkResult, string> then) => then(new(), "1");
        public void Pay(string product, string requestId, Action<NetworkResult> then) => then(new());
        public void GetAppLink(Action<string?> then) => then(null);
        public void AllowTracking(bool isAllowed) { }
        public void ActivateApp() { }
        public void LogEvent(string name, Json parameters) { }
    }
}
