/*
 * Turns the tournament counters in a user's data into a panel of figures, or into a message if
 * there are none. TournamentRecord.Of reads the counters, Show rebuilds the list from such a
 * record, and Add creates a row for each figure. A click on a row selects a tab of the enclosing
 * tournament window.
 */
using Catalogue;

namespace Game;

/// <summary>A player's results in the current tournament.</summary>
public sealed record TournamentRecord(long Attacks, long AttacksWon, long Defenses, long DefensesWon, long DefensesLost)
{
    /// <summary>Returns zeros if the player has not taken part yet.</summary>
    public static TournamentRecord Of(UserBase user, TournamentBase? tournament)
    {
        var told = user.info.tournamentInfo;
        // The counters belong to the tournament whose id is stored beside them. Those of an
        // earlier one must not appear as results of the current one.
        if (Util.GetStr(told, [CupField.Id]) != tournament?.tournamentId) return new(0, 0, 0, 0, 0);
        return new(Count(CupField.Attacks), Count(CupField.AttacksWon),
            Count(CupField.Defenses), Count(CupField.DefensesWon), Count(CupField.DefensesLost));

        long Count(string key) => Util.GetLong(told, [key]);
    }
}

/// <inheritdoc cref="TournamentRecord"/>
public sealed class TournamentPlayerProfilePanelCtrl : Component<Box>
{
    [Part] public Label NoStatsMessageText;
    [Part] public Box TournamentStatList;

    /// <param name="status">Status of the tournament, see <see cref="CupField.Status"/>.</param>
    /// <param name="introduction">Explanation of the rules.</param>
    public void Show(TournamentRecord record, string status, string introduction)
    {
        // Must come before the early return below, or rows of a previous record would stay beside
        // the message.
        TournamentStatList.DestroyChildren();
        // Defenses count too: a player with 0 attacks and 2 defenses sees the figures, with an
        // attack win rate of 0%.
        bool hasFought = record.Attacks + record.Defenses > 0;
        NoStatsMessageText.Text = status switch
        {
            "" => introduction,
            CupField.Active => introduction + "\n\nYou haven't done any attacks in the ongoing tournament. "
                + "Please perform an attack to display the stats.",
            _ => "Current Tournament Finished.\nPlease wait for the new Tournament.",
        };
        NoStatsMessageText.Active = !hasFought;
        if (!hasFought) return;
        Add("icon_trnm_attacks", Texts.Short(record.Attacks), "Total Attacks");
        Add("icon_trnm_attackwins", Texts.Short(record.AttacksWon), "Attack Wins");
        // Derived, unlike the defense losses, which have their own counter: 11 attacks with 8 wins
        // give 3.
        Add("icon_trnm_attacklosses", Texts.Short(record.Attacks - record.AttacksWon), "Attack Losses");
        Add("icon_trnm_attackwinpercent", Part(record.AttacksWon, record.Attacks), "Attack Win%");
        Add("icon_trnm_defensewins", Texts.Short(record.DefensesWon), "Defense Wins");
        Add("icon_trnm_defenselosses", Texts.Short(record.DefensesLost), "Defense Losses");
        Add("icon_trnm_defensewinpercent", Part(record.DefensesWon, record.Defenses), "Defense Win%");
    }

    void Add(string icon, string value, string label)
    {
        var made = Templates.TournamentPlayerProfileStatItem.Create(TournamentStatList);
        // The icon's name also decides which tab a click opens, so renaming an icon can change the
        // target.
        string log = icon.Contains("defense", StringComparison.Ordinal) ? "defense" : "attack";
        made.Node.Click += () => Node.Up<TournamentWindowCtrl>()?.Tabs.SelectButton(log);
        (made.Icon.Sprite, made.Value.Text, made.Label.Text) = (Sprite.Named(icon), value, label);
    }

    /// <summary>
    /// Whole-number division drops the fraction: 8 wins of 11 give 800 / 11 = 72%. Without fights,
    /// it returns 0% instead of dividing by zero.
    /// </summary>
    static string Part(long won, long all) => $"{(all > 0 ? won * 100 / all : 0)}%";
}

public sealed class TournamentPlayerProfileStatItemCtrl : DataListItemCtrl
{
    [Part] public Image Icon;
    [Part] public Label Value, Label;
}
