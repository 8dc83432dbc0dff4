using System.Runtime.CompilerServices;
using Catalogue;

namespace Server;

/// <summary>
/// The game as it was written. It is read on other threads while the server starts: nobody asks before the first sign-in.
/// </summary>
sealed class Authored(string master, string backstage)
{
    /// <summary>Nothing in them ever changes, so servers of one process that are given the same text share what was read from it.</summary>
    static readonly ConditionalWeakTable<string, Task<Items>> ItemsRead = [];
    static readonly ConditionalWeakTable<string, Task<Backstage>> BackstageRead = [];

    readonly Task<Items> _items = ItemsRead.GetValue(master, text => Task.Run(() => Items.Read(Json.Parse(text))));
    readonly Task<Backstage> _backstage = BackstageRead.GetValue(backstage, text => Task.Run(() => Backstage.Read(text)));

    /// <summary>What the game knows too, and the rules that follow from it.</summary>
    public Items Items => _items.GetAwaiter().GetResult();

    public Backstage Backstage => _backstage.GetAwaiter().GetResult();
}
