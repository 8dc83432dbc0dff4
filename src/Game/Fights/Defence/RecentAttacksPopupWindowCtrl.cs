/*
 * Sums up a list of past defences and shows a row for each. UIController passes the list to Show
 * while the window is set up, and Show derives the texts and rows from it. OpenLog leads on to the
 * attack log and closes this window.
 */
using Catalogue;

namespace Game;

/// <summary>Shows what happened while the player was away: the number of attacks, the losses and the attackers.</summary>
public sealed class RecentAttacksPopupWindowCtrl : ClosableWindowCtrl
{
    [Part] public ImageItemCtrl Shield;
    [Part] public Label Headline, Stats, CashLost, ProductLost;

    /// <summary>Explains why defences that were won can still have caused losses.</summary>
    [Part] public Label Grabbed;

    [Part] public Scroll View;
    [Part] public Box List;
    [Part] public Button DefenseLog;

    /// <param name="defences">Newest first.</param>
    public void Show(IReadOnlyList<PastFight> defences)
    {
        const float Row = 80, Gap = 8, Most = 264;
        int won = defences.Count(static fight => fight.IsWon);
        Shield.SetUrl($"{Items.instance.Media.Base}/emblem/shield.png");
        Headline.Text = defences.Count == 1 ? "1 ATTACK" : $"{defences.Count} ATTACKS";
        Stats.Text = $"Defense Won <size=20><b><color=#00E26B>{won}</color></b></size>, " +
            $"Lost <size=20><b><color=#FF351A>{defences.Count - won}</color></b></size>";
        // Losses are negative amounts, so a won defence with a Cash of -50 makes the explanation
        // appear.
        Grabbed.Active = defences.Any(static fight => fight.IsWon && (fight.Cash < 0 || fight.Product < 0));
        CashLost.Text = Texts.Number(defences.Sum(static fight => fight.Cash));
        ProductLost.Text = Texts.Number(defences.Sum(static fight => fight.Product));
        // Row includes the gap below it, and the last row needs none: 3 fights give 232, while 4
        // would give 312 and are cut to 264.
        View.Height = MathF.Min(defences.Count * Row - Gap, Most);
        List.DestroyChildren();
        foreach (var fight in defences) Templates.RecentAttacksPopupWindowItem.Create(List).Show(fight);
    }

    public void OpenLog()
    {
        UIController.instance?.ShowAttackLogWindow();
        Close();
    }
}
