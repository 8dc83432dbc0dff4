namespace Game;

/// <summary>How far the player has come with something, and what he gets for it.</summary>
public sealed class QuestRowCtrl : DataListItemCtrl
{
    [Part] public ImageItemCtrl Thumb;
    [Part] public Label Name, Description;
    [Part] public ProgressLineCtrl Progress;
    [Part] public Box RewardsList, Unlocked, Glow;
    [Part] public Button CollectButton;

    public void Show(Quest quest)
    {
        (Name.Text, Description.Text) = (quest.Name.ToUpperInvariant(), quest.Text);
        Thumb.SetUrl(quest.Picture);
        (Node.Style, Node.Alpha) = (quest.IsReady ? Styles.ReadyCard : Styles.Card, quest.IsTaken ? 0.55f : 1);
        Progress.Show(Math.Clamp(quest.Count, 0, quest.Target), quest.Target);
        Progress.Node.Active = !quest.IsTaken && !quest.IsReady;
        CollectButton.Active = Glow.Active = quest.IsReady;
        (Unlocked.Active, RewardsList.Active) = (quest.IsTaken, !quest.IsTaken);
        RewardTags.Fill(RewardsList, quest.Gains);
    }
}
