/*
 * Builds the rows of a settings panel in OnCreate and connects each to what it changes. Switch
 * rows start from the current value and write back to the static config or a controller, but the
 * texture switch asks first. The click methods and the two number fields go through Go, which
 * closes the panel before it opens a window or loads a scene.
 */
using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>Developer options: switches for debugging, and shortcuts to places that players only reach by playing.</summary>
public sealed class DeveloperOptionsPanelCtrl : WidgetItemCtrl
{
    /// <summary>Key in local storage for the city that was loaded last.</summary>
    const string LastCity = "_test_mission_set_id";

    [Part] public Box Switches;
    [Part] public SliderRowCtrl Hour;
    [Part] public InputRowCtrl City, Replay;
    [Part] public Button EffectsBuilderButton, TestItemsButton, TestSceneButton, ClearCacheButton;

    /// <summary>
    /// Looked up on each use, so a handler reaches the scene controller of that moment.
    /// </summary>
    static SceneController Scene => SceneController.instance!;

    static AutomationController Automation => AutomationController.instance;

    static SceneTestController SceneTest => SceneTestController.instance;

    public void OnClickEffectsBuilder() => Go(UIController.instance!.ShowWorkbench);

    public void OnClickShootingRange() => Go(UIController.instance!.ShowShootingRangeWindow);

    public void OnClickAddTestItems() => Go(UIController.instance!.ShowAddTestItemsWindow);

    public void OnClickTestScene() => Go(UIController.instance!.ShowTestSceneOverlayWindow);

    protected override void OnCreate()
    {
        // True if there is no scene controller or its mode is Play, so only a scene in another
        // mode disables the three buttons.
        EffectsBuilderButton.Interactable = TestItemsButton.Interactable = TestSceneButton.Interactable =
            SceneController.instance is not { sceneMode: not SceneModes.Play }; // these tools start from the player's own hood

        Add("Development Build", __Config.IS_DEV_BUILD, static isOn =>
        {
            __Config.IS_DEV_BUILD = isOn;
            R.EnableFPSView(isOn);
        });
        Add("Analytics", __Config.IS_ANALYTICS_ENABLED, static isOn => __Config.IS_ANALYTICS_ENABLED = isOn);
        Add("God Mode", __Config.IS_GOD_MODE_ENABLED, static isOn => __Config.IS_GOD_MODE_ENABLED = isOn);
        // No handler is passed, because AskForBundles also needs the returned switch, to turn it
        // back after the answer No.
        var bundles = Add("No Texture Bundles", __Config.IS_TEXTURE_ASSET_BUNDLE_DISABLED, null);
        bundles.Changed += isOn => AskForBundles(bundles, isOn);
        Add("Automation", Automation.IsRunning, static isOn =>
        {
            if (isOn) Automation.StartAutomation();
            else Automation.StopAutomation();
        });
        Add("Scene Build Mode", SceneTest.sceneBuildMode, static isOn => SceneTest.sceneBuildMode = isOn);
        Add("Add Items Mode", SceneTest.addItemsEnabled, static isOn => SceneTest.addItemsEnabled = isOn);

        // The part runs from 0 to 1 over a day: 0.52 gives hour 12 (12.48) and minute 748 % 60 =
        // 28, so "12:28". The % 24 turns the end of the slider into 00:00 instead of 24:00.
        Hour.Write = static part => $"{(int)(part * 24) % 24:00}:{(int)(part * 24 * 60) % 60:00}";
        (Hour.Text, Hour.Slider.Max, Hour.Slider.Value) = ("Hour", 1, App.Scene.Hour / 24);
        // Subscribed after the start value is set, so filling the row cannot apply an hour to the
        // scene.
        Hour.Slider.Changed += static part => Scene.dayNightHelper.ApplyHourProgress(part, keepWeather: true);
        City.Hint = "Number of a city";
        City.Field.Text = LocalStore.instance.GetLocalSetting(LastCity, "3690");
        City.Sent += LoadCity;
        Replay.Hint = "Number of a fight";
        Replay.Sent += id => Go(() => Scene.sceneLoadHelper.LoadUserSceneForReplay(User.instance, id));
        ClearCacheButton.Click += () =>
        {
            // Nothing here enables the button again, so each opened panel clears the cache at most
            // once.
            ClearCacheButton.Interactable = false;
            UpdateManager.ClearApplicationCache(shouldQuit: false);
        };
    }

    Switch Add(string name, bool isOn, Action<bool>? choose)
    {
        var row = Templates.SwitchRow.Create(Switches);
        (row.Text, row.Switch.On) = (name, isOn);
        // Subscribed after the start value is set, so creating a row cannot call its handler.
        if (choose is not null) row.Switch.Changed += choose;
        return row.Switch;
    }

    /// <summary>
    /// Asks whether to restart the game. Textures that are already loaded
    /// came from the previous source, so the new setting needs a restart.
    /// </summary>
    static void AskForBundles(Switch bundles, bool isOff)
    {
        if (isOff == __Config.IS_TEXTURE_ASSET_BUNDLE_DISABLED) return; // the switch was reset below after the answer No
        UIController.instance!.Confirm("Toggle Texture Asset Bundle", "You need to relaunch the game to apply this setting. Continue?",
            ["No", "Yes"], answer =>
        {
            if (answer == 1)
            {
                // Written only after Yes. Until then the setting keeps its old value, by which the
                // check at the top recognises a switch that was turned back.
                __Config.IS_TEXTURE_ASSET_BUNDLE_DISABLED = isOff;
                User.instance.settings.UpdateLocalSettings("stasb", isOff ? "1" : "0");
            }
            else if (!bundles.IsGone) bundles.On = !isOff;
        });
    }

    /// <summary>Loads a city by its item number. Ignores anything that is not the number of a city.</summary>
    void LoadCity(string text)
    {
        // NumberStyles.None accepts digits only, so "-5" or "12 " is ignored. The panel then stays
        // open without a message.
        if (!int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out int id)
            || Items.instance.GetItem(id) is not { missionSetConf: not null } city) return;
        // Stored only after the checks, so a mistyped number does not replace the last city.
        LocalStore.instance.SetLocalSetting(LastCity, text);
        Go(() => Scene.sceneLoadHelper.LoadMissionSceneForMissions(city, testUserId: User.instance.userId));
    }

    /// <summary>
    /// The load runs after Close, so it must not read this panel's parts; callers capture the
    /// number or city beforehand.
    /// </summary>
    void Go(Action load)
    {
        Close();
        load();
    }
}
