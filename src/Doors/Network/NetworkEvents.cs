/*
 * Passes analytics events on a fixed list to the social network. The constructor subscribes to
 * Analytics and to the app's pauses, then has Begin start the network. Until that is ready, Track
 * collects events in a list, which Activate sends in their order.
 */
using Doors.Phone;

namespace Doors.Network;

/// <summary>Reports selected analytics events to the social network.</summary>
public sealed class NetworkEvents
{
    static readonly HashSet<string> ReportedEvents =
    [
        "user_data_load", "new_user_install", "user_data_load_daily_unique", "in_app_purchase_pack", "new_app_install", "user_level_up",
        "user_session_start", "login_window", "app_load_finish", "app_load_items_init", "tutorial_start", "tutorial_end",
    ];

    readonly ISocialNetwork _network;
    readonly TrackingConsent _consent;
    readonly List<(string Name, Json Parameters)> _waiting = []; // until the network is ready

    public NetworkEvents(ISocialNetwork network, TrackingConsent consent)
    {
        (_network, _consent) = (network, consent);
        Analytics.instance.Tracked += Track;
        App.Current.Paused += isPaused =>
        {
            if (!isPaused) Begin();
        };
        Begin();
        consent.Check(() =>
        {
            // If the network is not ready yet, nothing is lost: Activate passes on the consent
            // itself.
            if (network.IsInitialized) network.AllowTracking(consent.IsAuthorized);
        });
    }

    /// <summary>Called at the start and each time the player returns to the game, because the network counts both.</summary>
    void Begin()
    {
        if (_network.IsInitialized) Activate();
        else _network.Init(Activate);
    }

    void Activate()
    {
        // Consent comes first, so that the network knows it before it receives any events.
        _network.AllowTracking(_consent.IsAuthorized);
        _network.ActivateApp();
        foreach (var (name, parameters) in _waiting) _network.LogEvent(name, parameters);
        // Activate runs again whenever the player returns; without this, the same events would be
        // reported twice.
        _waiting.Clear();
    }

    void Track(string name, Json parameters)
    {
        if (!ReportedEvents.Contains(name)) return;
        if (_network.IsInitialized) _network.LogEvent(name, parameters);
        else _waiting.Add((name, parameters));
    }
}
