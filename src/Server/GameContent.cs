using System.Runtime.CompilerServices;
using Catalogue;

namespace Server;

/// <summary>
/// The game's content. It is parsed in the background while the server
/// starts, because it is usually not needed before the first sign-in.
/// </summary>
sealed class GameContent(string master, string backstage)
{
    /// <summary>Parsed content by its source text. It never changes, so that several servers in one process can share it.</summary>
    static readonly ConditionalWeakTable<string, Task<Items>> ItemsRead = [];
    static readonly ConditionalWeakTable<string, Task<Backstage>> BackstageRead = [];

    readonly Task<Items> _items = ItemsRead.GetValue(master, text => Task.Run(() => Items.Read(Json.Parse(text))));
    readonly Task<Backstage> _backstage = BackstageRead.GetValue(backstage, text => Task.Run(() => Backstage.Read(text)));

    /// <summary>Content that clients also have, with the rules based on it.</summary>
    public Items Items => _items.GetAwaiter().GetResult();

    /// <summary>Content that only the server has.</summary>
    public Backstage Backstage => _backstage.GetAwaiter().GetResult();
}
