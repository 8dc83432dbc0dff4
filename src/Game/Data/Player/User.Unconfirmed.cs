using Catalogue;

namespace Game;

/// <summary>
/// Changes to the player's resources by actions in the hood. They are shown immediately, but the server only receives
/// the actions some seconds later. Until then, its responses to other calls do not include these changes.
/// </summary>
public sealed partial class User
{
    /// <summary>Changes by stat, of actions that have not been sent yet.</summary>
    Dictionary<string, long> _unsent = [];

    /// <summary>The same for each batch without a response.</summary>
    readonly Queue<Dictionary<string, long>> _unanswered = [];

    /// <summary>Applies the effect of an action that has just been added to the next batch.</summary>
    /// <param name="stat">One of the names in <see cref="Stat"/>.</param>
    internal void ChangeUnconfirmed(string stat, long change)
    {
        stats[stat] += change;
        _unsent[stat] = _unsent.GetValueOrDefault(stat) + change;
    }

    internal void OnActionsSent()
    {
        _unanswered.Enqueue(_unsent);
        _unsent = [];
    }

    /// <summary>Called before the responses to the actions are applied, because they include the changes.</summary>
    internal void OnActionsAnswered() => _unanswered.TryDequeue(out _);

    void UpdateStats(Json? told)
    {
        stats.UpdateData(told);
        if (told is null) return;
        foreach (var (stat, change) in _unanswered.Append(_unsent).SelectMany(static changes => changes))
            if (told[stat] is not null) stats[stat] += change;
    }
}
