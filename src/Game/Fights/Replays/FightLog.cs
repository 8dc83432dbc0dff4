namespace Game;

/// <summary>Loads the player's recent fights from the server.</summary>
static class FightLog
{
    const string Path = "feed/get_feeds";

    /// <param name="callback">Receives the fights, newest first, or null if the request has failed.</param>
    public static void Fetch(string kind, Action<IReadOnlyList<PastFight>?> callback) =>
        IO.Api(Path, FieldsOf(kind), reply => callback(Read(reply, kind)), IORequestOptions.Signed);

    /// <summary>For lists. If the fights were loaded before, the callback also receives the previous ones immediately.</summary>
    /// <inheritdoc cref="Fetch"/>
    public static void FetchList(string kind, Action<IReadOnlyList<PastFight>?> callback) =>
        IO.LoadList(Path, FieldsOf(kind), reply => callback(Read(reply, kind)));

    /// <summary>Called when a fight begins, because it will be missing in the previous lists.</summary>
    public static void Forget() => IO.ForgetLists(Path);

    static Dictionary<string, string?> FieldsOf(string kind) => new() { ["type"] = kind, ["touid"] = User.instance.userId };

    static List<PastFight>? Read(IOResponse reply, string kind)
    {
        if (!reply.IsAccepted) return null;
        List<PastFight> fights = [];
        for (int i = (reply.json![kind]?.Count ?? 0) - 1; i >= 0; i--) fights.Add(PastFight.Of(reply.json[kind]![i]!));
        return fights;
    }
}
