namespace Game;

/// <summary>
/// Remembers on this device which items the player has already seen in the build
/// catalogue and on the job map. Badges are only highlighted for new ones.
/// </summary>
static class SeenThings
{
    /// <summary>Storage keys of the two lists.</summary>
    public const string Catalogue = "_seen_builds", Jobs = "_seen_jobs";

    /// <param name="things">Keys of all items that the player could build or do now.</param>
    public static bool HasNew(string place, IEnumerable<string> things) =>
        things.Except(LocalStore.instance.GetUserData(place, "").Split(' ')).Any();

    /// <param name="things">Keys of all items shown. Those that the player cannot afford yet must not count as new later.</param>
    public static void Remember(string place, IEnumerable<string> things) =>
        LocalStore.instance.SetUserData(place, string.Join(' ', things));
}
