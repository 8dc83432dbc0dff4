/*
 * Keeps stats and achievements in memory and lets the mood decide how calls fail: Refuses gives
 * null or false, Stalls leaves ticket and leaderboard requests unanswered, Dies reports that the
 * client is not running, and Lies issues a ticket for somebody else. Callbacks are answered later
 * through Main's timer. ReadTicket is the counterpart of GetAuthSessionTicket, after Steam has
 * turned the bytes into hexadecimal digits.
 */
using System.Text;

namespace Doors.Store;

/// <summary>
/// Simulated store with a few friends who accept every invitation. It adds everything that is sent to it to <see cref="Log"/>.
/// </summary>
public sealed class StoreStandIn(Mood mood) : IStoreClient
{
    public const ulong Id = 76_561_190_000_000_001;
    public const string Name = "Sal from the Shop";

    const string Proof = "ticket of ";

    readonly Dictionary<string, int> _stats = [];
    readonly HashSet<string> _achievements = [];

    public List<string> Log { get; } = [];

    public bool IsRunning => mood != Mood.Dies;
    public ulong UserId => Id;
    public string UserName => Name;

    public IReadOnlyList<StoreFriend> Friends { get; set; } =
    [
        new(76_561_190_000_000_011, "Benny Two Boats", PersonaState.Online), new(76_561_190_000_000_012, "Aunt Carmela", PersonaState.Away),
        new(76_561_190_000_000_013, "KnuckleSandwich", PersonaState.LookingToPlay), new(76_561_190_000_000_014, "The Other Sal", PersonaState.Offline),
    ];

    public void GetAuthSessionTicket(Action<byte[]?> then)
    {
        // The callback is never called in this mood, so the caller needs its own timeout.
        if (mood == Mood.Stalls) return;
        string ticket = mood == Mood.Lies ? "somebody else" : Proof + UserId;
        Later(() => then(mood == Mood.Refuses ? null : Encoding.ASCII.GetBytes(ticket)));
    }

    public int? GetStat(string name) => _stats.TryGetValue(name, out int value) ? value : null;

    public void SetStat(string name, int value) => _stats[name] = value;

    /// <summary>
    /// Writes all stats and then all unlocked achievements, not just the changed ones, for example
    /// "stored l 5, FIRST_STEPS".
    /// </summary>
    public void StoreStats() => Log.Add("stored " + string.Join(", ", [.. _stats.Select(static stat => $"{stat.Key} {stat.Value}"), .. _achievements]));

    public bool ResetAllStats()
    {
        _stats.Clear();
        _achievements.Clear();
        return mood != Mood.Refuses;
    }

    public void SetAchievement(string name) => _achievements.Add(name);

    public void ClearAchievement(string name) => _achievements.Remove(name);

    public bool? GetAchievement(string name) => mood == Mood.Refuses ? null : _achievements.Contains(name);

    public void FindLeaderboard(string name, Action<ulong?> then)
    {
        // The id is the character code of the name's first letter: "l" becomes 108, which
        // UploadLeaderboardScore casts back to "l" for the log. Names with the same first letter
        // therefore share an id.
        if (mood != Mood.Stalls) Later(() => then(mood == Mood.Refuses ? null : name[0]));
    }

    public void UploadLeaderboardScore(ulong leaderboard, int score, Action then)
    {
        Log.Add($"score {(char)leaderboard} {score}");
        Later(then);
    }

    public bool InviteUserToGame(ulong friend, string connect)
    {
        Log.Add($"invited {friend} {connect}");
        return mood != Mood.Refuses;
    }

    /// <summary>Returns the id of the player to whom a ticket belongs; null if the ticket is invalid.</summary>
    /// <param name="ticket">Hexadecimal digits.</param>
    public static string? ReadTicket(string ticket)
    {
        // The ten characters of the proof become 20 lowercase digits, matching the lowercase form
        // from Steam.GetLoginTicket. What follows them is the player's id; a ticket of "somebody
        // else" fails the comparison and gives null.
        string start = Convert.ToHexStringLower(Encoding.ASCII.GetBytes(Proof));
        if (!ticket.StartsWith(start, StringComparison.Ordinal)) return null;
        return Encoding.ASCII.GetString(Convert.FromHexString(ticket[start.Length..]));
    }

    /// <summary>
    /// Without a Main instance the action is dropped and the caller gets no answer.
    /// </summary>
    static void Later(Action action) => Main.instance?.After(0.5f, action);
}
