using Catalogue;

namespace Game;

public enum NextStep { Build, Upgrade, Research }

/// <summary>Something that the player could build, upgrade or research next.</summary>
/// <param name="Item">The building at the level that it will have, or the research.</param>
/// <param name="House">The building to upgrade, or the workshop for the research; null for a new building.</param>
public sealed record Suggestion(NextStep Step, Items.ItemConf Item, SceneItemBaseCtrl? House = null);

public sealed partial class User
{
    /// <summary>Number of suggestions on the badge. After a return to the hood, it is shown until they have been counted again.</summary>
    public int SuggestionCount { get; set; }

    /// <summary>
    /// Searches for things that the player could do next. The search is spread over several frames to keep the game smooth.
    /// </summary>
    /// <param name="maxTaskCount">Maximum number of results of each type: configured tasks, new buildings, upgrades and research.</param>
    /// <param name="callback">Called once with the results. Not called if the player leaves the hood during the search.</param>
    public static Routine GetUserTasks(int maxTaskCount, Action<IReadOnlyList<Suggestion>> callback) =>
        Main.instance!.Run(new SuggestionSearch(maxTaskCount).Run(callback));
}
