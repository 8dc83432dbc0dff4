namespace Catalogue;

public sealed partial class Items
{
    /// <summary>All the experience that a player has at the end of a level.</summary>
    public IReadOnlyDictionary<long, long> levelXPMap => _levelXPMap;
    public IReadOnlyDictionary<long, long> clanLevelXPMap => _clanLevelXPMap;
}
