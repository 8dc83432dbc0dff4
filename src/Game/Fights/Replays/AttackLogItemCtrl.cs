/*
 * Draws one past fight as a row and turns clicks on its buttons into an attack, a replay or a
 * share window. Show keeps the fight and fills the row; the handlers attached in OnCreate read the
 * kept fight when a click arrives, so they follow the latest Show.
 */
namespace Game;

/// <summary>
/// An entry in the list of past fights: the opponent, the result and the loot. Revenge is only offered for lost defences.
/// </summary>
public sealed class AttackLogItemCtrl : Component<Box>
{
    [Part] public Box Edge, Answers;
    [Part] public ProfileButtonCtrl Profile;
    [Part] public Label Name, Kind, Outcome, Damage, Cash, Product;
    [Part] public Button Revenge, Share, Replay;

    PastFight? _fight;

    /// <param name="hasButtons">False to hide all buttons.</param>
    public void Show(PastFight fight, bool hasButtons = true)
    {
        _fight = fight;
        Profile.SetUser(fight.Other);
        Name.Text = Texts.EscapeMarkup(fight.Other.info.name);
        (Kind.Text, Damage.Text) = ($"{fight.Kind}, {fight.When}", $"Damage {fight.Damage}%");
        (Outcome.Text, Outcome.Color, Edge.Style) = fight.IsWon ? ("WON", Hue.Lime, Styles.WonEdge) : ("LOST", Hue.Coral, Styles.LostEdge);
        // The sign sets the colour: a loss of -3,900 gets Blush, a gain Mint, and 0 Lilac.
        foreach (var (label, amount) in ((Label, long)[])[(Cash, fight.Cash), (Product, fight.Product)])
            (label.Text, label.Color) = (Texts.Number(amount), amount < 0 ? Hue.Blush : amount > 0 ? Hue.Mint : Hue.Lilac);
        // Share only appears where Revenge does not, so a recorded lost defence offers Revenge and
        // Replay.
        bool isRecorded = fight.Recording is not null;
        (Answers.Active, Replay.Active) = (hasButtons, hasButtons && isRecorded);
        (Revenge.Visible, Share.Visible) = (fight.CanRevenge, isRecorded && !fight.CanRevenge);
    }

    protected override void OnCreate()
    {
        Revenge.Click += () => _fight?.AttackBack();
        Replay.Click += Watch;
        Share.Click += () => UIController.ShowReplayShareWindow(_fight!);
    }

    void Watch()
    {
        // Does nothing without a recording. The hood is the opponent's for the player's own
        // attack, otherwise the player's.
        if (_fight is { Recording: { } id } fight) SceneController.instance?.sceneLoadHelper.LoadUserSceneForReplay(fight.Hood, id);
    }
}
