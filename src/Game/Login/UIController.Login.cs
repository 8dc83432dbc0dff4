namespace Game;

public sealed partial class UIController
{
    bool _multiLoginAlertShown;

    /// <summary>Only shown once per run, because each later reply reports the same.</summary>
    public void ShowMultiLoginAlert()
    {
        if (_multiLoginAlertShown) return;
        _multiLoginAlertShown = true;
        Confirm(
            "Multi Login Detected",
            "It seems like you have opened this account in another device. Please click \"Reload\" to continue playing.",
            ["Logout", "Reload"],
            static answer =>
            {
                if (answer == 0) Login.instance.LogOut();
                else Util.ReloadApplication();
            }, closableOnExitButton: false);
    }

    /// <param name="callback">Called when the player accepts the terms.</param>
    public void ShowPrivacyPolicyPopup(Action<bool> callback) => Show<WindowOverlayManager>(
        Templates.PrivacyPolicyPopupWindow, new PrivacyPolicyPopupWindowOptions
        {
            title = "TERMS AND PRIVACY", hasMask = false, noQueue = true, closableOnExitButton = true, callBack = callback,
        });

    /// <summary>Opens above the two windows from which players can sign in: the login window and the settings.</summary>
    /// <inheritdoc cref="BrowserLoginWindowOptions"/>
    public void ShowBrowserLoginWindow(string loginType, string loginName, string key, Action<string, string> onReceiveAccessToken) =>
        Show<PopupOverlayManager>(Templates.BrowserLoginWindow, new BrowserLoginWindowOptions
        {
            title = "LOGIN",
            noQueue = true,
            closableOnExitButton = true,
            showLoader = false,
            loginType = loginType,
            loginName = loginName,
            key = key,
            onReceiveAccessToken = onReceiveAccessToken,
        });
}
