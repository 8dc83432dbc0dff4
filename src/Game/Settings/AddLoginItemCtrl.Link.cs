using Catalogue;

namespace Game;

/// <summary>Links another login to the player's account: the player signs in there, and the server stores the link.</summary>
public sealed partial class AddLoginItemCtrl
{
    /// <param name="callback">Receives whether the login is linked now. If the login already belongs to another account, the
    /// callback first receives false. It is called again with the result if the player decides to overwrite that link.</param>
    public static void LinkAccount(ILoginHandler loginHandler, Action<bool> callback)
    {
        string way = loginHandler.GetAuthName();
        Say($"Connecting to {way}");
        loginHandler.Authorize(isSignedIn =>
        {
            if (!isSignedIn)
            {
                UIController.instance?.ShowError($"Unable to connect to {way}\n{Texts.EscapeMarkup(loginHandler.GetFailure())}".TrimEnd());
                callback(false);
                return;
            }
            Say($"Connected to {way}");
            Say($"Linking {way}");
            Link(loginHandler, loginHandler.GetSessionData(), otherUser: "", callback);
        });
    }

    /// <param name="session">Session data of this sign-in. The handler's own may
    /// belong to another account by the time the player has answered.</param>
    /// <param name="otherUser">Id of the account that loses the login; empty for none.</param>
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
                    UIController.instance?.ShowError("Link Account Fail", IOErrors.Find(error) ?? "Unknown Error.");
            }
        }, IORequestOptions.Signed);
    }

    static void AskToOverwrite(string way, string label, UserBase? other, Action link)
    {
        var (his, mine) = (Texts.EscapeMarkup(other?.info.name ?? ""), Texts.EscapeMarkup(User.instance.info.name));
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
