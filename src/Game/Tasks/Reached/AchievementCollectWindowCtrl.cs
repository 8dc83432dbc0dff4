using Catalogue;

namespace Game;

public sealed class AchievementCollectWindowOptions : ClosableWindowOptions
{
    public required Quest goal;
}

/// <summary>
/// Tells the player that a goal has been reached, and lets the player claim the reward
/// immediately. If the player closes the window instead, the reward stays in the quest book.
/// </summary>
public sealed class AchievementCollectWindowCtrl : ClosableWindowCtrl
{
    Quest? _goal;

    [Part] public ImageItemCtrl AchievementThumb;
    [Part] public Label Description, DescriptionInfo;
    [Part] public Box RewardsList;
    [Part] public Button CollectButton;

    /// <summary>Only for reputations: the level, such as "REP 3", and a medal for each level.</summary>
    [Part] public Label? RepsLevel;

    /// <inheritdoc cref="RepsLevel"/>
    [Part] public Box? Medals;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not AchievementCollectWindowOptions { goal: var goal }) return;
        _goal = goal;
        AchievementThumb.SetUrl(goal.Picture);
        if (goal is { Kind: QuestKind.Reputation, Item: { } level }) ShowReputation(goal, level);
        else ShowTask(goal);
        RewardsList.DestroyChildren();
        Add(Currency.Cash, "$", goal.Gains.Cash);
        Add(Currency.Product, "+", goal.Gains.Product);
        Add(Currency.Diamonds, "+", goal.Gains.SpecialCash);
    }

    /// <summary>Claims the reward. The window closes before the reward is shown.</summary>
    public void OnClickCollectButton()
    {
        CollectButton.Interactable = false;
        _goal!.Collect(then: hasTaken =>
        {
            if (!hasTaken && !IsGone) Close(); // the reward has been claimed before
        }, makeRoom: show =>
        {
            if (IsGone)
            {
                show(); // the player has closed the window meanwhile
                return;
            }
            OnClose += _ => show();
            Close();
        });
    }

    /// <summary>Lists what the player has built for the goal, such as "2x Level-3 Taco Shop", with one item per line.</summary>
    void ShowTask(Quest goal)
    {
        SetTitle(goal.Name.ToUpperInvariant());
        Description.Text = "Congrats! You have completed a Task!";
        DescriptionInfo.Text = goal.Item is not { } level ? goal.Text
            : string.Join('\n', Items.instance.GetAchievementNeeds(level, User.instance).Select(static need =>
                $"<color=#FFFFFF>{need.Count}x</color> Level-{need.Item.masteryLevel + 1} {need.Item.locale.name}"));
    }

    /// <summary>Splits a name such as "Winner Rep 3" into the title and the level, and animates the new medal.</summary>
    void ShowReputation(Quest goal, Items.ItemConf level)
    {
        const float Calm = 0.45f, Fall = 0.4f;
        int reached = level.masteryLevel + 1;
        string stat = Items.instance.GetPropertyName(Util.GetStr(level.data, ["C", "ac"]) ?? "", isMultiName: goal.Target != 1);
        SetTitle(goal.Name.Split("Rep")[0].Trim().ToUpperInvariant());
        Description.Text = "Congrats! You reached a new Reputation!";
        string target = Texts.Number(goal.Target);
        DescriptionInfo.Text = $"<size=30>{stat}</size> <color=#FFFFFF>{target}/{target}</color>";
        if (RepsLevel is not null) RepsLevel.Text = $"REP {reached}";
        if (Medals is null) return;
        Game.Medals.Fill(Medals, reached, level.masteries.Count);
        var medal = (Box)Medals.Children[reached - 1];
        medal.Alpha = 0;
        After(Calm, () =>
        {
            medal.Alpha = 1;
            medal.Tween(3, 1, Fall, size => medal.Scale = new(size), Ease.BounceOut).InRealTime();
            UiSounds.Play("gf_nice");
        });
    }

    void Add(Currency currency, string sign, long amount)
    {
        if (amount > 0) Templates.RewardTile.Create(RewardsList).Show(currency.Picture(), sign + Texts.Number(amount));
    }
}
