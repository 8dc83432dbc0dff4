using Catalogue;

namespace Server;

/// <summary>All lists of one type, such as walls. The id of a list is the id of its owner, or a fixed name.</summary>
interface IFeed
{
    /// <summary>Returns the entries, oldest first.</summary>
    /// <exception cref="Refusal">The player may not read this list.</exception>
    IEnumerable<Entry> Read(string id, Player reader, long now);

    /// <summary>
    /// Returns true if the player may receive new entries immediately. Otherwise, the player sees them when the list is read again.
    /// </summary>
    bool IsOpenTo(string id, string user) => false;

    /// <summary>Adds an entry that a player has written.</summary>
    /// <exception cref="Refusal">Players cannot write in this list.</exception>
    Entry Add(string id, Player writer, string text, long now) => throw new Refusal(Refused.BadRequest);
}

/// <summary>A list whose entries have rewards.</summary>
interface IGifts : IFeed
{
    /// <summary>Gives the reward of an entry to the player, and removes it.</summary>
    /// <param name="key">Key of the entry.</param>
    /// <returns>What the player has received.</returns>
    /// <exception cref="Refusal">The reward does not exist, or was already taken.</exception>
    Json Take(Player player, string key, Json reply);
}
