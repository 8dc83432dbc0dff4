using System.Globalization;
using Catalogue;

namespace Game;

public sealed partial class User
{
    const string EditPath = "edit_profile/edit_profile";

    /// <summary>True until the server has answered the last change of the profile, even if its window was closed meanwhile.</summary>
    internal static bool IsEditing => !IO.instance.HasArrived(EditPath);

    static ILoginHandler? Handler => Login.instance.loginHandler;

    /// <summary>Loads the player's data from the server.</summary>
    /// <param name="UIDKey">Identifies the account and proves that the player has signed in.</param>
    /// <param name="callback">Called when the data has been loaded. If the server rejects
    /// the login, the player is asked to sign in again or to reload instead.</param>
    public void Init(string UIDKey, Action callback)
    {
        double now = Util.GetCurrentTimeStamp();
        session_id = string.Create(CultureInfo.InvariantCulture, $"{__Config.versionCode}:{now}_{App.Current.Dice.Below(99_999_999)}");
        Dictionary<string, string?> fields = new()
        {
            ["UIDKey"] = UIDKey,
            ["__s"] = session_id,
            ["_p"] = __Config.platform,
            ["_tz"] = ((long)now).ToString(CultureInfo.InvariantCulture),
        };
        bool isGuestOfLink = Util.GetUrlParam("_uid", "") != "";
        if (isGuestOfLink) fields["_s"] = Util.GetUrlParam("_s", "");
        if (Handler is { } handler) (fields["n"], fields["_acc"]) = (handler.GetUserName(), GetUpdateAccountUserInfo(handler).ToString());
        isSimulated = isGuestOfLink || Handler is SimLoginHandler;
        IO.Api("user/get", fields, reply =>
        {
            if (reply.IsAccepted) Begin(reply.json!, callback);
            else Refuse(reply.json?[Refused.Code]?.Text);
        }, IORequestOptions.Signed with { retryTillSuccess = true });
    }

    public override void InitData(Json response)
    {
        base.InitData(response);
        config.UpdateData(response);
        settings.UpdateData(response);
        infoExtended.UpdateData(response[CardField.Info]);
        offers.UpdateData(response["offers"]);
        bossFights.UpdateData(response["bossfights"]);
        missions.UpdateData(response["missions"], response["mission_set"]);
        mobs.UpdateData(response["mobs"]);
        settings.UpdateData(response["settings"]);
        blocked.UpdateData(response["blocked"]);
        accounts.UpdateData(response["accounts"]);
        profileLikes.UpdateData(response["likes"]);
    }

    /// <summary>Returns the data of the account with which the player has signed in, for the list of accounts.</summary>
    public static Json GetUpdateAccountUserInfo(ILoginHandler loginHandler)
    {
        Json told = new()
        {
            ["uk"] = loginHandler.GetSessionData(), ["os"] = Util.GetOperatingSystem(), ["n"] = loginHandler.GetUserName()
        };
        if (loginHandler.GetUserInfo()["email"] is { } email) told["e"] = email;
        return told;
    }

    /// <summary>Sends the data of an account to the server, which shows it in the list of accounts.</summary>
    /// <param name="callback">Called after any response, and also if there is none. Never called if there is no data to send.</param>
    public static void UpdateAccountUserInfo(string UIDKey, Json? userInfo, Action? callback = null)
    {
        if (userInfo is null) return;
        Json told = new() { ["uk"] = UIDKey, ["os"] = Util.GetOperatingSystem() };
        string kind = UIDKey.Split(':')[0];
        if (kind == "uu") told["n"] = "Guest";
        else if (userInfo["name"] is { } name) told["n"] = name;
        if (kind == "fb" && userInfo["email"] is { } email) told["e"] = email;
        IO.Api("accounts/update_info", new() { ["data"] = told.ToString() },
            _ => callback?.Invoke(), IORequestOptions.Signed);
    }

    void Begin(Json reply, Action callback)
    {
        userId = Util.GetStr(reply, [ReplySection.Session, "u"]) ?? "";
        blocked.SetOptions(FeedType.Wall, userId);
        InitData(reply);
        UserStore.instance.AddUser(this);
        LocalStore.instance.LoadUserLocalData(userId);
        TriggerOnStatsUpdate();
        OnInfoUpdate.Raise();
        IO.instance.OnIOResponse += OnIOResponse;
        if (Main.instance is { } main) main.OnTimerTick += CheckRegainTimers;
        if (UncelebratedLevel > 0) OnLevelUp.Raise(new() { [Stat.Level] = UncelebratedLevel });
        ProcessServerResponse(reply);
        if (reply[ReplySection.GainedXp] is null && GetLevelProgress() >= 1) CheckLevel(); // the game was closed before it could ask
        MissedFight = reply[ReplySection.AttackMissed];
        SetAvatarOfAccount();
        SocketController.instance.OnUserUpdate += OnUserUpdateSocket;
        Analytics.instance.InitUserIdentity(reply["new_install"] is not null);
        callback();
    }

    /// <summary>If the player has no avatar yet, sets the picture of the account that was used to sign in.</summary>
    void SetAvatarOfAccount()
    {
        if (Handler?.GetUserInfo() is not { } account) return;
        const string Games = "gpg:";
        string picture = account["image"]?.Text ?? "";
        string? hash = Handler.GetAuthType() switch
        {
            "fb" when info.avatarHash == "" => "fb:" + account["id"]?.Text,
            "gpg" when picture != ""
                && (info.avatarHash == ""
                    || info.avatarHash.StartsWith(Games, StringComparison.Ordinal)
                        && info.avatarHash != Games + picture) => Games + picture,
            "st" when info.avatarHash == "" => "st:" + account["shortthumb"]?.Text,
            _ => null,
        };
        if (hash is not null && Items.instance.GetGroupItem("USER_ACTIONS", "SET_AVATAR") is { } action) Edit(action, hash);
    }

    /// <summary>Changes a part of the player's profile. The result is in the reply.</summary>
    /// <param name="option">Selected option, if the action has several.</param>
    internal static void Edit(Items.ItemConf action, string text, string? option = null, Action<IOResponse>? callback = null)
    {
        Dictionary<string, string?> fields = new() { ["iid"] = action.itemId.ToString(CultureInfo.InvariantCulture), ["t"] = text };
        if (option is not null) fields["o"] = option;
        IO.Api(EditPath, fields, callback, IORequestOptions.Signed);
    }

    /// <summary>Price of a change in diamonds. The first name and the first talent are free nevertheless.</summary>
    internal static long GetEditPrice(Items.ItemConf? action) => -Util.GetLong(action?.data, ["OB", Trade.Costs, Stat.SpecialCash]);

    static void Refuse(string? error)
    {
        if (error == Refused.BadSignature)
        {
            Login.ExpireLoginSession();
            UIController.instance?.Confirm(
                "Session Expired", "Please re-login to your account.", ["OK"], static _ => Login.instance.LogOut(),
                closableOnExitButton: false, hideCloseButton: true);
        }
        else if (error == "ipblk") ShowAccessBlocked();
        else UIController.instance?.Confirm("Oops!", "The server could not load your player.", ["Logout", "Reload"], answer =>
        {
            if (answer == 0) Login.instance.LogOut();
            else Util.ReloadApplication();
        }, closableOnExitButton: false, hideCloseButton: true);
    }

    static void ShowAccessBlocked() => UIController.instance?.Confirm(
        "Access Blocked!", "Access permanently blocked because of repeated violation of Terms Of Service.", ["Email Devs"], static _ =>
        {
            Util.EmailDev("AccessBlocked");
            ShowAccessBlocked();
        }, closableOnExitButton: false, hideCloseButton: true);
}
