using System.Globalization;

namespace Game;

/// <summary>
/// Stores small values on this device: its settings, data of each player who has signed in
/// here, and other values by key. Several changes within a short time are written together.
/// </summary>
public sealed class LocalStore : Service<LocalStore>
{
    /// <summary>Seconds from a change until it is written, together with all changes in between.</summary>
    const float WriteDelay = 2;

    const string SettingsKey = "__settings", UserKey = "__user_";

    readonly Store _store = Launch.instance.Store;
    readonly Record _settings, _userData;

    public LocalStore()
    {
        _settings = new(_store) { Key = SettingsKey, Fields = ReadFields(SettingsKey) };
        _userData = new(_store);
    }

    /// <summary>For settings that are needed before the game is created.</summary>
    public static string ReadLocalSetting(Store store, string key, string defVal) => Json.Parse(store[SettingsKey])?[key]?.Text ?? defVal;

    /// <summary>For settings that are changed before the game is created.</summary>
    public static void WriteLocalSetting(Store store, string key, bool val)
    {
        var settings = Json.Parse(store[SettingsKey]) ?? new();
        settings[key + "_b"] = val;
        store[SettingsKey] = settings.ToString();
    }

    /// <summary>Returns a stored value, or a JSON null if it is missing or cannot be read.</summary>
    public Json GetValue(string key) => Json.Parse(_store[key]) ?? new();

    /// <param name="val">Null removes the value.</param>
    public void SetValue(string key, Json? val)
    {
        _store[key] = val?.ToString() ?? "";
        _store.SaveSoon();
    }

    public string GetLocalSetting(string key, string defVal) => _settings.Find(key)?.Text ?? defVal;
    public bool GetLocalSetting(string key, bool defVal) => _settings.Find(key + "_b") is { } found ? found.Flag ?? false : defVal;
    public long GetLocalSetting(string key, long defVal) => _settings.Find(key + "_l")?.Whole ?? defVal;
    public double GetLocalSetting(string key, double defVal) => _settings.Find(key + "_d")?.Number ?? defVal;

    /// <param name="defferedCommit">False writes the change without delay.</param>
    public void SetLocalSetting(string key, string val, bool defferedCommit = true) => _settings.Set(key, new(val), defferedCommit);

    /// <inheritdoc cref="SetLocalSetting(string, string, bool)"/>
    public void SetLocalSetting(string key, bool val, bool defferedCommit = true) => _settings.Set(key + "_b", new(val), defferedCommit);

    /// <inheritdoc cref="SetLocalSetting(string, string, bool)"/>
    public void SetLocalSetting(string key, long val, bool defferedCommit = true) => _settings.Set(key + "_l", new(val), defferedCommit);

    /// <inheritdoc cref="SetLocalSetting(string, string, bool)"/>
    public void SetLocalSetting(string key, double val, bool defferedCommit = true) => _settings.Set(key + "_d", new(val), defferedCommit);

    /// <summary>
    /// Selects the player whose user data is read and written. Before the
    /// first call, all values have their defaults, and changes are ignored.
    /// </summary>
    public void LoadUserLocalData(string userId)
    {
        _userData.Write();
        (_userData.Key, _userData.Fields) = (UserKey + userId, ReadFields(UserKey + userId));
    }

    /// <summary>Deletes the data of all players before a new game, in which another player can receive the same id.</summary>
    public void ForgetUsers()
    {
        _userData.Write();
        (_userData.Key, _userData.Fields) = (null, new());
        _store.Forget(UserKey);
        _store.SaveSoon();
    }

    public string GetUserData(string key, string defVal) => _userData.Find(key)?.Text ?? defVal;
    public long GetUserData(string key, long defVal) => _userData.Find(key)?.Whole ?? defVal;
    public double GetUserData(string key, double defVal) => _userData.Find(key)?.Number ?? defVal;
    public Json GetUserData(string key, Json defVal) => _userData.Find(key) is { IsObject: true } found ? found : defVal;

    /// <inheritdoc cref="SetLocalSetting(string, string, bool)"/>
    public void SetUserData(string key, string val, bool defferedCommit = true) => _userData.Set(key, new(val), defferedCommit);

    /// <inheritdoc cref="SetLocalSetting(string, string, bool)"/>
    public void SetUserData(string key, long val, bool defferedCommit = true) => _userData.Set(key, new(val), defferedCommit);

    /// <inheritdoc cref="SetLocalSetting(string, string, bool)"/>
    public void SetUserData(string key, double val, bool defferedCommit = true) => _userData.Set(key, new(val), defferedCommit);

    /// <inheritdoc cref="SetLocalSetting(string, string, bool)"/>
    public void SetUserData(string key, Json val, bool defferedCommit = true) => _userData.Set(key, val, defferedCommit);

    /// <summary>Adds to a counter of the player and returns the new value.</summary>
    public long IncrCounter(string key, long delta)
    {
        long sum = GetCounter(key) + delta;
        SetUserData(key, sum.ToString(CultureInfo.InvariantCulture));
        return sum;
    }

    public long GetCounter(string key) => long.TryParse(GetUserData(key, ""), CultureInfo.InvariantCulture, out long count) ? count : 0;

    public void ResetCounter(string key) => SetUserData(key, "");

    /// <summary>Writes all pending changes immediately. For moments after which the game may end.</summary>
    /// <returns>True if everything is on the disk.</returns>
    public bool Flush()
    {
        _settings.Write();
        _userData.Write();
        return _store.Save();
    }

    Json ReadFields(string key) => GetValue(key) is { IsObject: true } fields ? fields : new();

    /// <summary>A group of values that are written together.</summary>
    sealed class Record(Store store)
    {
        Routine? _pending;
        bool _changed;

        /// <summary>Null while no player is selected.</summary>
        public string? Key { get; set; }

        public Json Fields { get; set; } = new();

        public Json? Find(string key) => key == "" ? null : Fields[key];

        public void Set(string key, Json value, bool later)
        {
            if (Key is null) return;
            Fields[key] = value;
            _changed = true;
            if (!later || Main.instance is not { } main) Save();
            else if (_pending is not { IsRunning: true }) _pending = main.After(WriteDelay, Save);
        }

        /// <summary>Copies the values into the store, which then has to be saved.</summary>
        public void Write()
        {
            if (!_changed) return;
            _changed = false;
            _pending?.Stop();
            store[Key!] = Fields.ToString();
        }

        void Save()
        {
            Write();
            store.SaveSoon();
        }
    }
}
