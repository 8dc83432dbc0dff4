namespace Game;

/// <summary>A number calls the player until he has looked at what is behind it. His device remembers what he has seen there.</summary>
static class SeenThings
{
    /// <summary>Names under which it is kept.</summary>
    public const string Catalogue = "_seen_builds", Jobs = "_seen_jobs";

    /// <param name="things">That he could do something about now.</param>
    public static bool HasNew(string place, IEnumerable<string> things) =>
        things.Except(LocalStore.instance.GetUserData(place, "").Split(' ')).Any();

    /// <param name="things">All that is there, so that what he can't pay today doesn't call him tomorrow.</param>
    public static void Remember(string place, IEnumerable<string> things) =>
        LocalStore.instance.SetUserData(place, string.Join(' ', things));
}
