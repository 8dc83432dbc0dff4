/*
 * Holds plain records of the session, the player's balances, his identity and his local settings.
 * The first three are filled from server data that may be partial: each update passes the present
 * value as the fallback, so a field that was not sent stays as it is. The settings are read from
 * local storage instead. Properties can be set only from within their own class, so changes go
 * through these methods.
 */
namespace Game;

public sealed partial class User
{
    /// <summary>The session, as the server sees it.</summary>
    public sealed class Config
    {
        /// <summary>Goes with every signed call.</summary>
        public string token { get; private set; } = "";

        /// <summary>Seconds that this device is ahead of the server. Measured once, when the player is loaded.</summary>
        public double serverTimeOffset { get; private set; }

        public void UpdateData(Json data)
        {
            token = Util.GetStr(data, ["_auth", "t"], token) ?? "";
            // Positive if the device is ahead: with a device time of 1005 and a server time of
            // 1000, the offset is 5, and subtracting it from the device time gives server time.
            // Without "now" in the data, the previous offset stays.
            if (data["now"]?.Whole is { } now) serverTimeOffset = Util.GetCurrentTimeStamp() - now;
        }
    }

    /// <summary>What he has.</summary>
    public sealed class Stats
    {
        public long level { get; private set; }
        public long xp { get; private set; }
        public long cash { get; private set; }
        public long specialCash { get; private set; }
        public long product { get; private set; }
        public long purchaseCount { get; private set; }
        public long lifeTimePurchaseValue { get; private set; }

        /// <summary>
        /// Values are absolute amounts, not differences. With 500 cash and 20 product, data that
        /// contains only "c" = 300 leaves 300 cash and 20 product.
        /// </summary>
        public void UpdateData(Json? data)
        {
            level = Util.GetLong(data, ["l"], level);
            xp = Util.GetLong(data, ["xp"], xp);
            cash = Util.GetLong(data, ["c"], cash);
            specialCash = Util.GetLong(data, ["sc"], specialCash);
            product = Util.GetLong(data, ["p"], product);
            purchaseCount = Util.GetLong(data, ["prc"], purchaseCount);
            lifeTimePurchaseValue = Util.GetLong(data, ["prv"], lifeTimePurchaseValue);
        }

        /// <summary>
        /// Takes the short keys of the server's data. Any other name, "xp" included, gives 0, which
        /// a caller cannot tell from an empty balance.
        /// </summary>
        public long GetStatsByName(string name) => name switch { "l" => level, "c" => cash, "sc" => specialCash, "p" => product, _ => 0 };
    }

    /// <summary>Who he is.</summary>
    public sealed class Info
    {
        public long timeJoined { get; private set; }
        public long blockStatus { get; private set; }
        public string countryCode { get; private set; } = "";

        /// <summary>His hood in a few numbers.</summary>
        public Json? sceneSummary { get; private set; }

        public void UpdateData(Json? data)
        {
            timeJoined = Util.GetLong(data, ["tj"], timeJoined);
            blockStatus = Util.GetLong(data, ["blk"], blockStatus);
            // The fallback to an empty string keeps the property from becoming null.
            countryCode = Util.GetStr(data, ["cc"], countryCode) ?? "";
            sceneSummary = Util.GetJSONObject(data, ["scsm"], sceneSummary);
        }
    }

    /// <summary>What he has chosen on this device.</summary>
    public sealed class Settings
    {
        public bool enableUISounds { get; private set; } = true;
        public bool enableSceneSounds { get; private set; } = true;
        public bool enableBackgroundMusic { get; private set; } = true;
        public bool enableFoulLanguageFilter { get; private set; } = true;
        public bool textureAssetsBundleDisabled { get; private set; }

        /// <summary>
        /// Replaces the initial values above with the stored ones, so the local store must be ready
        /// before this is called.
        /// </summary>
        public void LoadLocalSettings()
        {
            enableUISounds = IsOn("stuis");
            enableSceneSounds = IsOn("stscs");
            enableBackgroundMusic = IsOn("stbgs");
            enableFoulLanguageFilter = IsOn("stdfl");
            textureAssetsBundleDisabled = IsOn("stasb");

            // A setting that has never been stored counts as "1", thus as on. Any stored text
            // other than "1" means off.
            static bool IsOn(string key) => LocalStore.instance.GetLocalSetting(key, "1") == "1";
        }
    }
}
