using System.Globalization;
using Catalogue;

namespace Game;

public sealed partial class User
{
    /// <summary>What the player has chosen: on this device, or on the server for all of his devices.</summary>
    public sealed class Settings
    {
        const string On = "1";

        /// <summary>How far he has been shown round.</summary>
        public int tutorialStatus { get; private set; }

        // On the server
        public bool enablePushNotifications { get; private set; } = true;
        public bool enableAttackNotifications { get; private set; } = true;
        public bool enableMobNotifications { get; private set; } = true;
        public bool enableProfileCommentNotifications { get; private set; } = true;
        public bool enableShowUnitsToClanMember { get; private set; }

        // On this device
        public bool enableBackgroundMusic { get; private set; } = true;
        public bool enableSceneSounds { get; private set; } = true;
        public bool enableUISounds { get; private set; } = true;
        public bool enableMuteButtonInAttack { get; private set; } = true;
        public bool enableVibrationAlerts { get; private set; } = true;

        /// <summary>The light of the hood follows the hour.</summary>
        public bool enableAutoDayNightMode { get; private set; } = true;
        public bool enableGraphicsHDMode { get; private set; } = true;
        public bool enableFoulLanguageFilter { get; private set; } = true;
        public bool textureAssetsBundleDisabled { get; private set; }
        public bool fxStats { get; private set; } = true;

        /// <summary>What the server keeps.</summary>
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

        /// <summary>Once, at the start.</summary>
        public void LoadLocalSettings()
        {
            foreach (string key in (string[])["stbgs", "stscs", "stuis", "sthmbtn",
                "stuiv", "stadnm", "hdgraphics", "stdfl", "stasb", "fxs"])
                Take(key, LocalStore.instance.GetLocalSetting(key, On) == On);
        }

        /// <summary>Keeps a choice on this device, and follows it at once.</summary>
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
                // pictures are loaded in another way from the next start on
                case "stasb": Util.LazyExec("clear_application_cache", 0.5f,
                    static () => UpdateManager.ClearApplicationCache(shouldQuit: true)); break;
            }
        }

        /// <summary>Keeps a choice on the server. It counts at once; the server hears of it as soon as it can.</summary>
        public void UpdateViewerServerSettings(string key, string value)
        {
            Json data = new() { [key] = value };
            UpdateData(data);
            IO.Api("settings/set", new() { ["data"] = data.ToString() }, null, IORequestOptions.Signed with { waitTillSuccess = true });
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
