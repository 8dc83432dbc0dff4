namespace Game;

public sealed class MetroButtonsPanelOptions : WidgetItemOptions;

/// <summary>Content of the menu: large tiles for places, and small buttons for rarely used functions.</summary>
public sealed class MetroButtonsPanelCtrl : WidgetItemCtrl
{
    /// <param name="IsInHood">True for tiles that only work in the player's own
    /// hood. They are hidden elsewhere, and close the menu when clicked.</param>
    /// <param name="IsForDevelopers">True for tiles that only developer builds show.</param>
    sealed record MenuItem(string Icon, string Caption, Func<Style> Look,
        Action<UIController> Open, bool IsInHood = false, bool IsForDevelopers = false);

    /// <summary>Maximum number of tiles in two columns. If there are more, the menu uses three columns.</summary>
    const int MaxTilesInTwoColumns = 6;

    static readonly MenuItem[] Ways =
    [
        new("icon_wall", "EDIT HOOD", static () => Styles.PackCardGold, static hub => hub.AskToEditHood(), IsInHood: true),
        new("icon_road", "STREETS", static () => Styles.PackCardSky, static hub => hub.ShowEditModeRoadWindow(), IsInHood: true),
        new("icon_chat", "WORLD", static () => Styles.PackCardSky, static hub => hub.ShowWorldChatWindow()),
        new("icon_trophy", "RANKINGS", static () => Styles.PackCardGold, static hub => hub.ShowLeaderboardWindow("level")),
        new("mob_friends_icon", "GANGS", static () => Styles.PackCardHot, static hub => hub.ShowClanProfile()),
        new("icon_attack_button", "REPLAYS", static () => Styles.PackCard, static hub => hub.ShowGameReplays()),
        new("icon_build", "DEVELOPERS", static () => Styles.PackCard, static hub => hub.ShowUnitTestWindow(), IsForDevelopers: true),
    ];

    [Part] public ProfileButtonCtrl Profile;
    [Part] public Label PlayerName;
    [Part] public Grid Tiles;
    [Part] public Box FaqButton, TermsButton, PrivacyButton;
    [Part] public Button FullScreenButton;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        Profile.SetUser(User.instance);
        PlayerName.Text = Texts.EscapeMarkup(User.instance.info.name).ToUpperInvariant();
        ShowTiles();
        UpdateFullScreenButton();
        FullScreenButton.Active = __Config.platform is not (ConfigPlatforms.Android or ConfigPlatforms.iOS); // always on for phones
        (FaqButton.Active, TermsButton.Active, PrivacyButton.Active) =
            (__Config.faqUrl != "", __Config.TermsOfServiceUrl != "", __Config.PrivacyPolicyUrl != "");
    }

    public void OnClickMetroButton(string buttonId)
    {
        if (UIController.instance is not { } hub) return;
        switch (buttonId)
        {
            case "profile": hub.ShowProfile(User.instance); break;
            case "settings": hub.ShowSettingsWindow(); break;
            case "devs": hub.ShowDevsWindow(); break;
            case "faq": hub.ShowFAQWindow(); break;
            case "terms": Util.OpenTermsOfService(); break;
            case "privacy": Util.OpenPrivacyPolicy(); break;
            case "fullscreen":
                AutoScale.instance?.ToggleFullScreen();
                Close();
                break;
        }
    }

    protected override void OnCreate()
    {
        if (AutoScale.instance is { } scale) scale.OnScreenSizeUpdate += UpdateFullScreenButton;
    }

    /// <summary>
    /// Creates the tiles. During the tutorial, those for players are omitted, because the guide could not follow to these places.
    /// </summary>
    void ShowTiles()
    {
        Tiles.DestroyChildren();
        foreach (var way in Ways)
        {
            bool isDeveloper = __Config.IS_DEV_BUILD || __Config.IS_DEV_BUILD_LOGIN;
            if (way.IsForDevelopers ? !isDeveloper : TutorialManager.instance.tutorialActive) continue;
            if (way.IsInHood && SceneController.instance is { sceneMode: not SceneModes.Play }) continue;
            var tile = Templates.MenuTile.Create(Tiles);
            (tile.Icon, tile.Text, tile.Node.Style) = (Sprite.Named(way.Icon), way.Caption, way.Look());
            tile.Node.Click += () =>
            {
                if (way.IsInHood) Close();
                way.Open(UIController.instance!);
            };
        }
        Tiles.Active = Tiles.Children.Length > 0;
        Tiles.Columns = Tiles.Children.Length > MaxTilesInTwoColumns ? 3 : 2;
    }

    void UpdateFullScreenButton()
    {
        bool isFull = App.Display.IsFull;
        FullScreenButton.Icon = Sprite.Named(isFull ? "arrows-in-bold" : "arrows-out-bold");
        FullScreenButton.Text = isFull ? "Exit Full Screen" : "Enter Full Screen";
    }
}
