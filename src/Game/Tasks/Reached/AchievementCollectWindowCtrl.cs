using Catalogue;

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

    /// <summary>Of a reputation: "REP 3", and a medal for each level.</summary>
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
        UiSounds.Play("window_success");
    }

    /// <summary>The window goes before the reward comes.</summary>
    public void OnClickCollectButton()
    {
        CollectButton.Interactable = false;
        _goal!.Collect(then: hasTaken =>
        {
            if (!hasTaken && !IsGone) Close(); // it has been taken before
        }, makeRoom: show =>
        {
            if (IsGone)
            {
                show(); // he has closed it meanwhile
                return;
            }
            OnClose += _ => show();
            Close();
        });
    }

    /// <summary>"2x Level-3 Taco Shop", a line for each thing that it took.</summary>
    void ShowTask(Quest goal)
    {
        SetTitle(goal.Name.ToUpperInvariant());
        Description.Text = "Congrats! You have completed a Task!";
        DescriptionInfo.Text = goal.Item is not { } level ? goal.Text
            : string.Join('\n', Items.instance.GetAchievementNeeds(level, User.instance).Select(static need =>
                $"<color=#FFFFFF>{need.Count}x</color> Level-{need.Item.masteryLevel + 1} {need.Item.locale.name}"));
    }

    /// <summary>"Winner Rep 3" is split: who the player is now, and how much so. The new medal falls into its place.</summary>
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
