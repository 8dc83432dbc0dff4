using System.Globalization;
using Catalogue;

namespace Game;

public sealed partial class User
{
    /// <summary>The player's settings, which are stored on this device or on the server.</summary>
    public sealed class Settings
    {
        const string On = "1";

        /// <summary>Latest value of each setting that was sent to the server since the start.</summary>
        readonly Dictionary<string, string> _sent = [];

        /// <summary>Number of requests for each setting that the server has not answered yet.</summary>
        readonly Dictionary<string, int> _unanswered = [];

        /// <summary>Settings of which the server may have stored an older value last.</summary>
        readonly HashSet<string> _uncertain = [];

        /// <summary>Progress in the tutorial, which is complete at <see cref="Items.TutorialOver"/>.</summary>
        public int tutorialStatus { get; private set; }

        // Stored on the server
        public bool enablePushNotifications { get; private set; } = true;
        public bool enableAttackNotifications { get; private set; } = true;
        public bool enableMobNotifications { get; private set; } = true;
        public bool enableProfileCommentNotifications { get; private set; } = true;
        public bool enableShowUnitsToClanMember { get; private set; }

        // Stored on this device
        public bool enableBackgroundMusic { get; private set; } = true;
        public bool enableSceneSounds { get; private set; } = true;
        public bool enableUISounds { get; private set; } = true;
        public bool enableMuteButtonInAttack { get; private set; } = true;
        public bool enableVibrationAlerts { get; private set; } = true;

        /// <summary>Changes the light in the hood with the time of day.</summary>
        public bool enableAutoDayNightMode { get; private set; } = true;
        public bool enableGraphicsHDMode { get; private set; } = true;
        public bool enableFoulLanguageFilter { get; private set; } = true;
        public bool textureAssetsBundleDisabled { get; private set; }
        public bool fxStats { get; private set; } = true;

        /// <summary>Updates the settings that are stored on the server.</summary>
        public void UpdateData(Json? data)
        {
            enablePushNotifications = Read("stpn", enablePushNotifications);
            enableAttackNotifications = Read("statn", enableAttackNotifications);
            enableMobNotifications = Read("stmbn", enableMobNotifications);
            enableProfileCommentNotifications = Read("stpcn", enableProfileCommentNotifications);
            enableShowUnitsToClanMember = Read(HoodField.ShowsUnits, enableShowUnitsToClanMember);
            if (int.TryParse(data?["tuts"]?.Text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int step)) tutorialStatus = step;

            bool Read(string key, bool old) => data?[key]?.Text is { } told ? told == On : old;
        }

        /// <summary>Called once, at the start.</summary>
        public void LoadLocalSettings()
        {
            foreach (string key in (string[])["stbgs", "stscs", "stuis", "sthmbtn",
                "stuiv", "stadnm", "hdgraphics", "stdfl", "stasb", "fxs"])
                Take(key, LocalStore.instance.GetLocalSetting(key, On) == On);
        }

        /// <summary>Stores a setting on this device and applies it immediately.</summary>
        public void UpdateLocalSettings(string key, string newVal)
        {
            LocalStore.instance.SetLocalSetting(key, newVal, defferedCommit: key != "stasb");
            bool isOn = newVal == On;
            Take(key, isOn);
            var sound = SoundController.instance;
            switch (key)
            {
                case "stbgs" when isOn: sound.ResumeBackgroundMusic(); break;
                case "stbgs": sound.StopBackgroundSounds(); break;
                case "stscs" or "stuis": sound.ApplySettings(); break;
                case "stadnm": SceneController.instance?.dayNightHelper.ApplyCurrentHourSettings(toggle: true); break;
                case "fxs":
                    foreach (var item in SceneController.instance?.itemsHelper.GetSceneItems() ?? []) item.renderHelper.RenewParticles();
                    break;
                // The game quits, because pictures are loaded differently from the next start on.
                case "stasb": Util.LazyExec("clear_application_cache", 0.5f,
                    static () => UpdateManager.ClearApplicationCache(shouldQuit: true)); break;
            }
        }

        /// <summary>Stores a setting on the server. It takes effect immediately, and is sent as soon as possible.</summary>
        public void UpdateViewerServerSettings(string key, string value)
        {
            Json data = new() { [key] = value };
            UpdateData(data);
            _sent[key] = value;
            _unanswered[key] = _unanswered.GetValueOrDefault(key) + 1;
            IO.Api("settings/set", new() { ["data"] = data.ToString() }, _ =>
            {
                // if this request had to be repeated, it may have replaced a newer value
                if (_sent[key] != value) _uncertain.Add(key);
                if (--_unanswered[key] == 0 && _uncertain.Remove(key)) UpdateViewerServerSettings(key, _sent[key]);
            }, IORequestOptions.Signed with { waitTillSuccess = true });
        }

        void Take(string key, bool isOn) => _ = key switch
        {
            "stbgs" => enableBackgroundMusic = isOn,
            "stscs" => enableSceneSounds = isOn,
            "stuis" => enableUISounds = isOn,
            "sthmbtn" => enableMuteButtonInAttack = isOn,
            "stuiv" => enableVibrationAlerts = isOn,
            "stadnm" => enableAutoDayNightMode = isOn,
            "hdgraphics" => enableGraphicsHDMode = isOn,
            "stdfl" => enableFoulLanguageFilter = isOn,
            "stasb" => textureAssetsBundleDisabled = isOn,
            "fxs" => fxStats = isOn,
            _ => false,
        };
    }
}
