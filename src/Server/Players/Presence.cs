using Catalogue;

namespace Server;

/// <summary>Notes until when players were here: what happens to them afterwards they hear when they come back.</summary>
sealed class Presence(Players players, Rooms rooms) : IFollowsTime
{
    /// <summary>Seconds between two notes, and for a computer that has slept to tell who is still there.</summary>
    const int Often = 300, Waking = 120;

    long _wokeAt;

    public void Follow(long since, long now)
    {
        if (now - since > Often) _wokeAt = now;
        if (now - _wokeAt < Waking) return;
        foreach (string user in rooms.Online)
            if (players[user] is { } player && now - (player.Info[PlayerInfo.LastActive]?.Whole ?? 0) >= Often)
                player.Info[PlayerInfo.LastActive] = now;
    }
}
