using Server;

namespace Balance;

/// <summary>Simulates a player without running the game. All actions use the server's own calls, on temporary data.</summary>
sealed class Career : IDisposable
{
    readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory();
    readonly Database _database;
    readonly Changes _changes = new();
    readonly Dictionary<string, Route> _routes = [];

    /// <param name="now">Unix time in seconds.</param>
    public Career(GameContent authored, long now)
    {
        (Items, Now) = (authored.Items, now);
        _database = new(Path.Combine(_folder.FullName, "career"));
        RecordStore shared = new(_database, _changes, "", Console.Error.WriteLine);
        Neighbours neighbours = new(shared, authored);
        Players players = new(shared, authored, neighbours, "new");
        Player = players.Create(now);
        IFeature[] features =
        [
            new HoodCalls(players, authored, _changes, developer: true, Console.Error.WriteLine), // can build anywhere
            new PlayerCalls(players, new(shared, players, neighbours, authored), authored), new AchievementCalls(players, authored),
            new DailyTasks(players, authored, _changes),
            new OfferCalls(players, authored, "default", static _ => []), new StreakCalls(players, authored),
        ];
        foreach (var feature in features) feature.AddTo(_routes);
    }

    public Items Items { get; }
    public Player Player { get; }
    public long Now { get; set; }

    /// <summary>Current facts about the player for the rules.</summary>
    public Facts Facts => new(Player, Items);

    /// <summary>Calls the server.</summary>
    /// <returns>The reply; null if the server refuses the call.</returns>
    public Json? Ask(string path, params ReadOnlySpan<(string Name, string Value)> fields)
    {
        Dictionary<string, string?> form = new() { ["__u"] = Player.Id };
        foreach (var (name, value) in fields) form[name] = value;
        Server.Call call = new(path, form, Now);
        try
        {
            _routes[path].Answer(call);
            return call.Reply;
        }
        catch (Refusal)
        {
            _changes.RollBack();
            return null;
        }
        finally
        {
            _changes.Clear();
        }
    }

    /// <summary>Performs an action in the hood. Returns true if it succeeds.</summary>
    /// <param name="action">One of <see cref="HoodAction"/>.</param>
    /// <param name="item">Item to build or research; null if the action needs none.</param>
    public bool Act(string instance, string action, Items.ItemConf? item = null)
    {
        Json what = new() { [HoodAction.Code] = action };
        if (item is not null) (what["i"], what["x"], what["z"]) = ($"{item.itemId}", 0, 0);
        string list = Json.List(new Json { ["i"] = instance, ["ap"] = what }).ToString();
        return Ask("scene/do_action_multi", ("al", list))?[ReplySection.Batch]?[0]?["response"] is { } answer
            && answer[Refused.Code] is null;
    }

    public void Dispose()
    {
        _database.Dispose();
        _folder.Delete(recursive: true);
    }
}
