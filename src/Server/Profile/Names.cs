using Catalogue;

namespace Server;

/// <summary>Makes sure that all names of players are different, even without regard to upper and lower case.</summary>
sealed class Names(RecordStore shared, GameContent authored, Neighbours neighbours)
{
    readonly Rows<string> _owners = shared.Texts("name");

    /// <summary>Changes the name of a player.</summary>
    /// <exception cref="Refusal">The name is not allowed, or already taken.</exception>
    public void Give(Player player, string name)
    {
        if (name == "" || name == player.Info[PlayerInfo.Name]?.Text) throw new Refusal(Refused.NothingChanged);
        if (!PlayerName.IsValid(name)) throw new Refusal(Refused.BadName);
        string key = Key(name);
        if (BadWords.ContainedIn(name)) throw new Refusal(Refused.BadWords);
        if (_owners[key] is { } owner && owner != player.Id || neighbours.IsName(name)
            || authored.Items.reservedAccountNames.Any(reserved => Key(reserved) == key)) throw new Refusal(Refused.NameTaken);

        if (player.Info[PlayerInfo.Name]?.Text is { Length: > 0 } old) _owners.Remove(Key(old));
        _owners[key] = player.Id;
        player.Info[PlayerInfo.Name] = name;
    }

    static string Key(string name) => name.ToLowerInvariant();
}
