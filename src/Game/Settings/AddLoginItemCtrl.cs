using Catalogue;

namespace Game;

/// <summary>A login method in the settings.</summary>
/// <param name="UIDKey">Key of the linked account with this method; empty if there is none.</param>
public sealed record AddLoginItemOptions(ILoginHandler Way, string UIDKey);

public sealed partial class AddLoginItemCtrl : DataListItemCtrl
{
    [Part] public Image Icon;
    [Part] public Label Info;
    [Part] public Button AddButton, RemoveButton;

    ILoginHandler _loginHandler = null!;
    string _UIDKey = "";

    /// <summary>True if the player is signed in with this login.</summary>
    bool _isCurrentLogin;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (GetOptions<DataListItemOptions>()?.item is not AddLoginItemOptions own) return;
        (_loginHandler, _UIDKey) = (own.Way, own.UIDKey);
        var account = User.instance.accounts.list.GetValueOrDefault(_UIDKey);
        _isCurrentLogin = account is not null
            && Login.instance.loginHandler?.GetSessionData().StartsWith(_UIDKey + "::", StringComparison.Ordinal) == true;
        Show(own.Way, account, _isCurrentLogin);
    }

    /// <param name="account">Null if this login method is not linked.</param>
    internal void Show(ILoginHandler way, User.AccountData? account, bool isCurrent)
    {
        Icon.Sprite = LoginIcons.Find(way.GetAuthType());
        (AddButton.Active, RemoveButton.Active) = (account is null, account is not null);
        Info.Text = account is null ? $"Connect to {way.GetAuthName()}"
            : $"{Texts.EscapeMarkup(account.name)} on {account.operatingSystem} via {way.GetAuthName()}";
        if (isCurrent) Info.Text += Line("#aae91a", "Current Login");
        else if (account?.timeLastAccess > 0) Info.Text += Line("#9d8fd0", $"Last Access: {Util.TimeAgo(account.timeLastAccess)}");

        static string Line(string color, string text) => $"\n<size=16><color={color}>({text})</color></size>";
    }

    public void OnClickAddButton()
    {
        const float Patience = 10; // seconds until the player can try again, because the sign-in may never be answered
        if (!AddButton.Interactable) return;
        AddButton.Interactable = false;
        After(Patience, () => AddButton.Interactable = true);
        LinkAccount(_loginHandler, isLinked =>
        {
            if (!IsGone) AddButton.Interactable = true;
            if (isLinked) ShowList();
        });
    }

    public void OnClickRemoveButton()
    {
        RemoveButton.Interactable = false;
        string who = LabelOf(_loginHandler, User.instance.accounts.list.GetValueOrDefault(_UIDKey)?.name ?? "");
        string question = $"Do you really want to unlink this <color=#66FF00>{who}</color> login from your account?";
        UIController.instance?.Confirm("Unlink Account", question, ["Cancel", "Yes"], answer =>
        {
            if (answer == 1) Unlink();
            else if (!IsGone) RemoveButton.Interactable = true;
        }, ends: true);
    }

    /// <summary>Shows the result even if the player has closed the settings meanwhile.</summary>
    void Unlink() => IO.Api("accounts/unlink", new() { ["otherUIDKey"] = _UIDKey }, reply =>
    {
        if (!IsGone) RemoveButton.Interactable = true;
        if (reply.IsAccepted) TellUnlinked(_loginHandler, _isCurrentLogin);
        else if (!reply.isCancelled) UIController.instance?.ShowError("Sorry", reply.json?[Refused.Code]?.Text switch
        {
            Refused.FirstAccount => "You cannot delete a primary login!",
            Refused.NotLinked => "This account was not linked!",
            Refused.AccountNotFound => "Your account was not found!",
            Refused.LastAccount =>
                "You need to have at least one login other than guest login linked to your account for security reasons",
            _ => "Unknown Error.",
        });
    }, IORequestOptions.Signed);

    static void TellUnlinked(ILoginHandler way, bool wasCurrent)
    {
        const string Title = "Remove Login";
        ShowList();
        if (wasCurrent)
        {
            Login.ExpireLoginSession(); // otherwise, the next start would sign in with it and create a new account
            const string Message = "You have unlinked an account that was used to login to the game. Please logout and login again!";
            UIController.instance?.Confirm(Title, Message, ["Logout"], static _ => Login.instance.LogOut());
            return;
        }
        UIController.instance?.Alert(
            Title, $"You have successfully unlinked your account from <color=#66FF00>{way.GetAuthName()}</color> Login");
        if (way != Login.instance.loginHandler) way.LogOut(); // the current session may use the same method with another account
    }

    /// <summary>Updates the list in the settings, which may have been closed and opened again since the player has clicked.</summary>
    static void ShowList() => App.Current.Screen.Down<AddLoginWidgetCtrl>()?.RenderLoginList();

    static string LabelOf(ILoginHandler way, string name) =>
        name == "" ? way.GetAuthName() : $"{way.GetAuthName()} ({Texts.EscapeMarkup(name)})";
}
