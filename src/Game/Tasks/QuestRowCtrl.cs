namespace Game;

/// <summary>A quest with the player's progress and the reward.</summary>
public sealed class QuestRowCtrl : DataListItemCtrl
{
    /// <summary>
    /// Minimum width of the rewards in units, for rows with up to two and up to three rewards. This aligns the progress bars of all rows.
    /// </summary>
    const float TwoRewardsWidth = 200, Three = 300;

    Quest? _quest;
    Action? _way;

    [Part] public ImageItemCtrl Thumb;
    [Part] public Label Name, Description;
    [Part] public ProgressLineCtrl Progress;
    [Part] public Box Rewards, Least, RewardsList, Unlocked, Glow, Way;
    [Part] public Button CollectButton;

    /// <summary>Raised when the player wants to continue the quest. Passes the action that leads to the right place.</summary>
    public Signal<Action> Wanted;

    /// <summary>Raised when the player claims the reward. The button is disabled until the row shows a quest again.</summary>
    public Signal<QuestRowCtrl, Quest> Collected;

    public void Show(Quest quest)
    {
        _quest = quest;
        (Name.Text, Description.Text) = (quest.Name.ToUpperInvariant(), quest.Text);
        Thumb.SetUrl(quest.Picture);
        (Node.Style, Node.Alpha) = (quest.IsReady ? Styles.ReadyCard : Styles.Card, quest.IsTaken ? 0.55f : 1);
        Progress.Show(Math.Clamp(quest.Count, 0, quest.Target), quest.Target);
        Progress.Node.Active = !quest.IsTaken && !quest.IsReady;
        CollectButton.Active = CollectButton.Interactable = Glow.Active = quest.IsReady;
        (Unlocked.Active, Rewards.Active) = (quest.IsTaken, !quest.IsTaken);
        Least.Width = !Progress.Node.Active ? 0 : quest.Kind == QuestKind.Goal ? Three : TwoRewardsWidth;
        RewardTags.Fill(RewardsList, quest.Gains);
        _way = QuestDestinations.To(quest);
        Node.Clickable = _way is not null;
        (Way.Active, Way.Visible) = (_way is not null || Progress.Node.Active, _way is not null);
    }

    /// <summary>
    /// Shows the current state of the quest if it has changed. A row whose reward is being claimed waits until the player has seen it.
    /// </summary>
    public void Refresh(Quest quest)
    {
        bool isClaiming = CollectButton is { Active: true, Interactable: false };
        if (quest != _quest && !isClaiming) Show(quest);
    }

    /// <summary>Turns the row over like a card and shows another quest on the back.</summary>
    public void TurnTo(Quest quest)
    {
        const float Half = 0.12f;
        Tween(1, 0, Half, SetHeightScale, Ease.QuadIn).InRealTime().Then(() =>
        {
            Show(quest);
            Tween(0, 1, 2 * Half, SetHeightScale, Ease.BackOut).InRealTime();
        });
    }

    public void OnClickCollectButton()
    {
        CollectButton.Interactable = false;
        Collected.Raise(this, _quest!);
    }

    protected override void OnCreate() => Node.Click += () => Wanted.Raise(_way!);

    void SetHeightScale(float height) => Node.Scale = new(1, height, 1);
}
