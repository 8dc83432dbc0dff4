/*
 * Measures sessions and playing time. InitUserIdentity tracks the loading of the player's data and
 * then starts two endless routines on Main: CountSessions reports a ping every two minutes, and
 * CountPlayTime adds to _gamePlayTime every 30 seconds. Both keep their progress in LocalStore, so
 * they continue after a restart. Other parts of the class read _gamePlayTime for their events.
 */
using Catalogue;

namespace Game;

public sealed partial class Analytics
{
    const int PingSeconds = 120, SessionEnds = 1800, PlayTimeStep = 30, SecondsOfDay = 86400; // all in seconds

    /// <summary>
    /// Prevents a second pair of routines, which would count the same time twice.
    /// </summary>
    bool _hasInitUserIdentity;
    /// <summary>
    /// In seconds; 0 until CountPlayTime has loaded the stored total.
    /// </summary>
    long _gamePlayTime;

    /// <summary>Total number of seconds that the player has played on this device.</summary>
    public long GetGamePlayTime() => _gamePlayTime;

    /// <summary>Starts the tracking of sessions and playing time. Called when the player's data has been loaded.</summary>
    public void InitUserIdentity(bool isNewUserInstall)
    {
        // The check for developers also sets _isDevUser, on which all tracking depends. Without
        // Main the flag stays false, so a later call can try again.
        if (_hasInitUserIdentity || CheckIfDevUser() || Main.instance is not { } main) return;
        if (isNewUserInstall) TrackCustom("new_user_install", includePlatform: true, includeLocalisaion: true, includeUserdata: true);
        IHostPage.instance?.SendAnalytics("SetIdentity", null, new() { ["uid"] = User.instance.userId });
        // The normalized time leaves out the login: 9 seconds since the load with 4 for the login
        // give 5.
        double sinceLoad = GetTimeSinceAppLoad(), login = Login.instance.GetTotalLoginTime();
        TrackCustom(
            "user_data_load",
            eventParametersNumeric: new()
            {
                ["time_since_app_load"] = sinceLoad, ["time_for_login"] = login, ["time_since_app_load_normalized"] = sinceLoad - login
            },
            includeVersion: true, includePlatform: true, includeLocalisaion: true, includeMonetisation: true,
            includeUserdata: true, includeLoginType: true, includeGamePlayTime: true);
        TrackFirstLoadOfDay();
        _hasInitUserIdentity = true;
        main.Run(CountSessions());
        main.Run(CountPlayTime());
    }

    /// <summary>Checks whether this is the account of a developer. Nothing is tracked for developers.</summary>
    bool CheckIfDevUser() => _isDevUser = Items.instance.GetGameConfig("DEVUIDS", "").Split(',').Contains(User.instance.userId);

    void TrackFirstLoadOfDay()
    {
        const string Key = "_a_data_load_daily_unique_time";
        // Whole days since the zero point of the player's clock, so the day changes at a multiple
        // of 86400 seconds.
        long day = (long)User.instance.Now() / SecondsOfDay;
        // Also returns if the stored day is later than today, so a clock that has gone back causes
        // no second event.
        if (LocalStore.instance.GetUserData(Key, 0L) >= day) return;
        var pixels = App.Current.Screen.Pixels;
        TrackCustom(
            "user_data_load_daily_unique", new() { ["screen_resolution"] = $"{(int)pixels.X}X{(int)pixels.Y}" },
            includeVersion: true, includePlatform: true, includeMonetisation: true,
            includeUserdata: true, includeLoginType: true, includeGamePlayTime: true);
        LocalStore.instance.SetUserData(Key, day);
    }

    /// <summary>Tracks the length of sessions. Continues the previous session if it started less than half an hour ago.</summary>
    IEnumerator<Wait> CountSessions()
    {
        const string StartKey = "_a_session_start_time", LastKey = "_a_last_session_ping_time", CountKey = "_a_session_ping_count";
        var (store, user) = (LocalStore.instance, User.instance);
        // Taken before the wait, so that a new session starts now and not two minutes later.
        long now = (long)user.Now(), start = store.GetUserData(StartKey, 0L), count = store.GetUserData(CountKey, 0L);
        // A visit shorter than this tracks no session and stores nothing.
        yield return Wait.Seconds(PingSeconds);
        // A start exactly 1800 seconds ago still continues the session; 1801 begins a new one.
        if (now - start > SessionEnds)
        {
            (start, count) = (now, 0);
            store.SetUserData(StartKey, start);
            TrackCustom("user_session_start", includeVersion: true, includePlatform: true);
            // The pause runs from the last ping to this start. It has to be read before the loop
            // overwrites the ping, and is skipped if there was none.
            if (store.GetUserData(LastKey, 0L) is > 0 and var last) TrackSession("user_session_idle", new() { ["duration"] = now - last });
        }
        while (true)
        {
            // Continues the stored count, so the third ping of a session reports a total of 360
            // seconds even after a restart.
            count++;
            TrackSession("user_session_duration", new() { ["duration"] = PingSeconds, ["duration_total"] = PingSeconds * count });
            store.SetUserData(LastKey, (long)user.Now());
            store.SetUserData(CountKey, count);
            yield return Wait.Seconds(PingSeconds);
        }

        // Uses the current value of start, so a continued session keeps its id and a new one gets
        // another.
        void TrackSession(string name, Dictionary<string, double> numbers) =>
            TrackCustom(name, new() { ["session_id"] = $"{user.userId}_{start}" }, numbers, includeVersion: true, includePlatform: true);
    }

    /// <summary>
    /// Stores the total after each full step; a step cut short by the end of the game is not
    /// counted.
    /// </summary>
    IEnumerator<Wait> CountPlayTime()
    {
        const string Key = "_game_play_time";
        _gamePlayTime = LocalStore.instance.GetUserData(Key, 0L);
        while (true)
        {
            yield return Wait.Seconds(PlayTimeStep);
            _gamePlayTime += PlayTimeStep;
            LocalStore.instance.SetUserData(Key, _gamePlayTime);
        }
    }
}
