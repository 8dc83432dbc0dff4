using Catalogue;

namespace Server;

/// <summary>Lists of one type, such as all walls. Each list has an id: its owner's, or a name that everybody knows.</summary>
interface IFeed
{
    /// <summary>The oldest first.</summary>
    /// <exception cref="Refusal">It is none of his business.</exception>
    IEnumerable<Entry> Read(string id, Player reader, long now);

    /// <summary>Whether somebody may hear at once what is added. Otherwise he reads it when he looks.</summary>
    bool IsOpenTo(string id, string user) => false;

    /// <summary>A player writes something.</summary>
    /// <exception cref="Refusal">Not here.</exception>
    Entry Add(string id, Player writer, string text, long now) => throw new Refusal(Refused.BadRequest);
}

/// <summary>A list in which there is something to take.</summary>
interface IGifts : IFeed
{
    /// <summary>Gives it to the player, once.</summary>
    /// <param name="key">Of the entry.</param>
    /// <returns>What he got.</returns>
    /// <exception cref="Refusal">It is not there, or taken already.</exception>
    Json Take(Player player, string key, Json reply);
}
