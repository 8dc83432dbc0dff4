using Catalogue;

namespace Game;

/// <summary>A second way to the same player: he signs in there, and the server takes note.</summary>
public sealed partial class AddLoginItemCtrl
{
    /// <param name="callback">
    /// Whether it leads to him now. If it leads to another player, told no before he is asked about that one, and yes if he takes it
    /// all the same.
    /// </param>
    public static void LinkAccount(ILoginHandler loginHandler, Action<bool> callback)
    {
        string way = loginHandler.GetAuthName();
        Say($"Connecting to {way}");
        loginHandler.Authorize(isSignedIn =>
        {
            if (!isSignedIn)
            {
                UIController.instance?.Refuse($"Unable to connect to {way}\n{Texts.Plain(loginHandler.GetFailure())}".TrimEnd());
                callback(false);
                return;
            }
            Say($"Connected to {way}");
            Say($"Linking {way}");
            Link(loginHandler, loginHandler.GetSessionData(), otherUser: "", callback);
        });
    }

    /// <param name="session">Of this attempt: the next one may be somebody else's.</param>
    /// <param name="otherUser">From whom it is taken.</param>
    static void Link(ILoginHandler way, string session, string otherUser, Action<bool> callback)
    {
        var known = way.GetUserInfo();
        string label = LabelOf(way, way.GetUserName());
        IO.Api("accounts/link", new() { ["otherUIDKey"] = session, ["ch"] = otherUser }, reply =>
        {
            string? error = reply.json?[Refused.Code]?.Text;
            if (reply.IsAccepted) User.UpdateAccountUserInfo(session, known, () =>
            {
                Say($"You have successfully linked your account to {label} Login");
                callback(true);
            });
            else
            {
                callback(false);
                if (error == Refused.Exists)
                {
                    string other = reply.json!["oauid"]?.Text ?? "";
                    AskToOverwrite(way.GetAuthName(), label, UserStore.instance.GetUser(other), () => Link(way, session, other, callback));
                }
                else if (!reply.isCancelled)
                    UIController.instance?.Refuse("Link Account Fail", IOErrors.Find(error) ?? "Unknown Error.");
            }
        }, IORequestOptions.Signed);
    }

    static void AskToOverwrite(string way, string label, UserBase? other, Action link)
    {
        var (his, mine) = (Texts.Plain(other?.info.name ?? ""), Texts.Plain(User.instance.info.name));
        string message = $"A <b>level {other?.stats.level}</b> account (Username: {his}) is already linked to this {label} login. "
            + $"Do you want to overwrite & link this account <color=#66FF00>(Username: {mine})</color> to <color=#66FF00>{way}</color>? ";
        UIController.instance?.Confirm("User Exists", message, ["Cancel", "Yes, Continue"], answer =>
        {
            if (answer == 1) link();
            else Say("Linking cancelled!");
        }, ends: true);
    }

    static void Say(string message) => UIController.instance?.Flier(message);
}
