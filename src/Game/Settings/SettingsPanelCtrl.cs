/*
 * Builds the main part of the settings window: groups of switches, the graphics widget, the name
 * of the current login, and the buttons for profile, logout and exit. SetOptions fills all of it
 * from the current user, login and scene. Groups decides which switches this player sees, and the
 * rows it describes save their changes themselves.
 */
using Catalogue;

namespace Game;

public sealed class SettingsPanelOptions : WidgetItemOptions;

/// <summary>The settings of the game, and the current login.</summary>
public sealed class SettingsPanelCtrl : WidgetItemCtrl
{
    /// <summary>
    /// Length limit given to Util.ShortString for the user name in the login line.
    /// </summary>
    const int LongestName = 15;

    [Part] public DataListCtrl List;
    [Part] public Label LoginInfo;
    [Part] public Button LogoutButton, CloseAppButton;

    /// <summary>Container for settings that can only be changed in the player's own hood.</summary>
    [Part] public Box ExtraWidgets;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        List.RenderItems(new() { items = [.. Groups()], componentPrefab = Templates.SettingsGroup });
        // Emptied first, so that a repeated SetOptions call does not leave a second graphics
        // widget, or one from a scene mode in which it must not appear.
        ExtraWidgets.DestroyChildren();
        if (SceneController.instance?.sceneMode == SceneModes.Play)
            Templates.SettingsGraphicsWidget.Create(ExtraWidgets).SetOptions(new SettingsWidgetGraphicsOptions());
        CloseAppButton.Active = IHostPage.instance is null; // in a browser, the player closes the page instead
        var handler = Login.instance.loginHandler;
        // A missing handler and an empty user name both lead to "Guest".
        string name = handler?.GetUserName() is { Length: > 0 } known ? known : "Guest";
        // The name is shortened before it is escaped. The other way round, the cut could split an
        // escape sequence, and the added characters would count towards the limit.
        LoginInfo.Text =
            "Current Login\n"
            + $"<color=#00AAFFFF>{Texts.EscapeMarkup(Util.ShortString(name, LongestName, "...")!)}</color> ({handler?.GetAuthName()})";
    }

    public void OnClickLogoutButton() =>
        UIController.instance?.Confirm("Log Out?",
            "Your hood stays as it is until you sign in again.", ["Cancel", "Yes, Log Out"], answer =>
    {
        // Answer 1 is the index of "Yes, Log Out". If the panel has been closed while the question
        // was open, the logout is dropped, because the button below no longer exists.
        if (answer != 1 || IsGone) return;
        LogoutButton.Interactable = false;
        LogoutButton.Text = "Please Wait...";
        Login.instance.LogOut();
    }, ends: true);

    public void OnClickProfileButton() => UIController.instance?.ShowProfileEditWindow();

    public void OnClickCloseButton() => Login.instance.ExitApp();

    /// <summary>
    /// Yields the groups in display order. The values are read when SetOptions spreads the sequence
    /// into an array, so they are a snapshot until the panel is rendered again. An entry without
    /// localSetting is stored on the device; those with false go to the account. Each key must
    /// match the one under which the settings store the value.
    /// </summary>
    static IEnumerable<SettingsGroupOptions> Groups()
    {
        var user = User.instance;
        var settings = user.settings;
        yield return new()
        {
            groupName = "Sounds",
            groupItems =
            [
                new() { label = "Background Music", key = "stbgs", value = settings.enableBackgroundMusic },
                new() { label = "Scene Sounds", key = "stscs", value = settings.enableSceneSounds },
                new() { label = "UI Sounds", key = "stuis", value = settings.enableUISounds },
                new() { label = "Show Mute Button In Attack", key = "sthmbtn", value = settings.enableMuteButtonInAttack },
            ],
        };
        // On other platforms the whole group is left out, not just disabled.
        if (__Config.platform is ConfigPlatforms.Android or ConfigPlatforms.iOS) yield return new()
        {
            groupName = "Notifications",
            groupItems =
            [
                new() { label = "Push Notifications", key = "stpn", value = settings.enablePushNotifications, localSetting = false },
                new() { label = "Attack Notifications", key = "statn", value = settings.enableAttackNotifications, localSetting = false },
                new() { label = "Mob Notifications", key = "stmbn", value = settings.enableMobNotifications, localSetting = false },
                new() { label = "Profile Comments Notifications", key = "stpcn",
                    value = settings.enableProfileCommentNotifications, localSetting = false },
            ],
        };
        // An empty clanId means that the player is in no gang, so there is nobody to show the
        // formation to.
        if (user.info.clanId != "") yield return new()
        {
            groupName = "Gang",
            groupItems = [new() { label = "Show Unit Formation to\nGang Members on Dova Visit", key = HoodField.ShowsUnits,
                value = settings.enableShowUnitsToClanMember, localSetting = false }],
        };
        yield return new()
        {
            groupName = "Filters",
            groupItems = [new() { label = "Profanity Filter", key = "stdfl", value = settings.enableFoulLanguageFilter }]
        };
    }
}
