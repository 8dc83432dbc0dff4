using Doors.Updates;

namespace Doors;

/// <summary>
/// What a build for a shop, a network or a phone has beyond the game and its server. Stand-ins play the other side here. A game that
/// was published for players has nothing of this.
/// </summary>
public static class Outside
{
    /// <summary>In each run of the game: its services are there, and nobody has signed in yet.</summary>
    /// <param name="mood">Of all stand-ins.</param>
    public static void Open(Mood mood)
    {
        if (__Config.platform == ConfigPlatforms.Android) new InAppUpdateManager(new UpdateStandIn(mood)).Init();
    }
}
