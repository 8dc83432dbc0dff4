/*
 * Fills one row of the popup from a past fight. Show keeps the fight in a field, and the handler
 * from OnCreate reads it only when Revenge is clicked, so showing another fight also changes whom
 * the button attacks.
 */
namespace Game;

/// <summary>One attack that happened while the player was away.</summary>
public sealed class RecentAttacksPopupWindowItemCtrl : Component<Box>
{
    [Part] public Box Edge;
    [Part] public ProfileButtonCtrl Profile;
    [Part] public Label Name, Info, TimeInfo;
    [Part] public Button Revenge;

    PastFight? _fight;

    public void Show(PastFight fight)
    {
        _fight = fight;
        Revenge.Active = fight.CanRevenge;
        Profile.SetUser(fight.Other);
        (Name.Text, TimeInfo.Text) = (Texts.EscapeMarkup(fight.Other.info.name), fight.When);
        Info.Text = $"Damage <b>{fight.Damage}%</b>   " +
            (fight.IsWon ? "<color=#8DF06A><b>Defense Won!</b></color>" : "<color=#FF8A70><b>Defense Lost!</b></color>");
        Edge.Style = fight.IsWon ? Styles.WonEdge : Styles.LostEdge;
    }

    /// <summary>
    /// Before the first Show there is no fight, and a click does nothing.
    /// </summary>
    protected override void OnCreate() => Revenge.Click += () => _fight?.AttackBack();
}
