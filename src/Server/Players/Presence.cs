using Catalogue;

namespace Server;

/// <summary>Stores when players were last online. At the next sign-in, everything that has happened since then is processed.</summary>
sealed class Presence(Players players, Rooms rooms) : IPeriodicTask
{
    /// <summary>
    /// Minimum number of seconds between two updates, and the time that clients have to reconnect after the computer has woken up.
    /// </summary>
    const int Often = 300, Waking = 120;

    long _wokeAt;

    public void OnTimer(long since, long now)
    {
        if (now - since > Often) _wokeAt = now;
        if (now - _wokeAt < Waking) return;
        foreach (string user in rooms.Online)
            if (players[user] is { } player && now - (player.Info[PlayerInfo.LastActive]?.Whole ?? 0) >= Often)
                player.Info[PlayerInfo.LastActive] = now;
    }
}
