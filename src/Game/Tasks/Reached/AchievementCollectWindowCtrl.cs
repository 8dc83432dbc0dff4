namespace Game;

public sealed class AchievementCollectWindowOptions : ClosableWindowOptions
{
    public required Quest goal;
}

/// <summary>
/// The player has just reached a goal, and takes its reward on the spot. If he would rather not, it waits in the quest book.
/// </summary>
public sealed class AchievementCollectWindowCtrl : ClosableWindowCtrl
{
    Quest? _goal;

    [Part] public ImageItemCtrl AchievementThumb;
    [Part] public Label Description, DescriptionInfo;
    [Part] public Box RewardsList;
    [Part] public Button CollectButton;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not AchievementCollectWindowOptions { goal: var goal }) return;
        _goal = goal;
        SetTitle(goal.Name.ToUpperInvariant());
        AchievementThumb.SetUrl(goal.Picture);
        bool isReputation = goal.Kind == QuestKind.Reputation;
        Description.Text = isReputation ? "Congrats! You reached a new Reputation!" : "Congrats! You have completed a Task!";
        DescriptionInfo.Text = isReputation ? $"{Texts.Number(goal.Target)}/{Texts.Number(goal.Target)}" : goal.Text;
        RewardsList.DestroyChildren();
        Add(Currency.Cash, "$", goal.Gains.Cash);
        Add(Currency.Product, "+", goal.Gains.Product);
        Add(Currency.Diamonds, "+", goal.Gains.SpecialCash);
        UiSounds.Play("window_success");
    }

    public void OnClickCollectButton()
    {
        CollectButton.Interactable = false;
        _goal!.Collect(then: hasTaken =>
        {
            if (IsGone) return;
            if (hasTaken) Close();
            else CollectButton.Interactable = true;
        });
    }

    void Add(Currency currency, string sign, long amount)
    {
        if (amount > 0) Templates.RewardTile.Create(RewardsList).Show(currency.Picture(), sign + Texts.Number(amount));
    }
}
