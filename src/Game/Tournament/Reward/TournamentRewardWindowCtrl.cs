using Catalogue;

namespace Game;

public sealed class TournamentRewardWindowOptions : ClosableWindowOptions
{
    /// <summary>The feed entry with the prize, as sent by the server.</summary>
    public required Json feedData;

    /// <summary>Called when the player has claimed the prize.</summary>
    public Action? claimRewardCallback;
}

/// <summary>Shows a prize from a tournament. If there is another one, it follows when the player has claimed this one.</summary>
public sealed class TournamentRewardWindowCtrl : RoomWindowCtrl
{
    const string Rewards = FeedType.CupPrizes, World = PrizeField.World;

    /// <summary>Last rank that is celebrated with confetti.</summary>
    const int LastCelebratedRank = 3;

    TournamentReward? _reward;

    [Part] public ImageItemCtrl TournamentIcon;
    [Part] public Label Rank, RankType, Record, PromotionInfo, PrizePoolTitle, BonusRankType;
    [Part] public Image PromotionStatus;
    [Part] public Box Promotion, Bonus;
    [Part] public ProfileButtonCtrl Profile;
    [Part] public TradeCtrl CashReward, DiamondReward;
    [Part] public Confetti TopRankFx;
    [Part] public Button CollectButton;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is TournamentRewardWindowOptions { feedData: var told })
            Show(TournamentReward.Read(told[EntryField.Key]?.Text ?? "", told[EntryField.Data]));
    }

    public void Show(TournamentReward reward)
    {
        _reward = reward;
        Backdrop.Poster = reward.Background ?? Place;
        TournamentIcon.SetUrl(reward.Picture);
        (RankType.Text, Rank.Text) = (reward.RankType, $"# {Texts.Number(reward.Rank)}");
        Profile.SetUser(User.instance);
        (Record.Text, Record.Active) = (reward.Record, reward.Record != "");
        (PromotionInfo.Text, Promotion.Active) = (reward.Promotion.ToUpperInvariant(), reward.League is not null);
        PromotionInfo.Color = PromotionStatus.Tint = reward.Step switch { > 0 => Hue.Lime, < 0 => Hue.Coral, _ => Hue.Cream };
        (PromotionStatus.Sprite, PromotionStatus.Active) =
            (Sprite.Named(reward.Step > 0 ? "arrow-up-bold" : "arrow-down-bold"), reward.Step != 0);
        (PrizePoolTitle.Text, BonusRankType.Text) = (reward.PoolTitle, $"'{reward.RankType} Bonus'");
        CashReward.Show(Currency.Cash, reward.Cash, isGiven: false);
        DiamondReward.Show(Currency.Diamonds, reward.Diamonds, isGiven: false);
        Bonus.Active = reward.Diamonds > 0;
        if (reward.Rank <= LastCelebratedRank) TopRankFx.Play();
    }

    public void OnClickCollectButton()
    {
        if (_reward is not { } reward) return;
        CollectButton.Interactable = false;
        IO.Api("feed/collect_reward", new() { ["type"] = Rewards, ["k"] = reward.Key }, reply =>
        {
            if (!IsGone) CollectButton.Interactable = true;
            if (!reply.IsAccepted) IOErrors.ShowError(reply.json);
            else End(reward, reply.json![ReplySection.FeedReward]?[Trade.Gains]);
        }, IORequestOptions.Signed);
    }

    void End(TournamentReward reward, Json? gains)
    {
        if (reward.League is null) User.instance.tournamentRewards.Remove(World);
        var claimed = GetOptions<TournamentRewardWindowOptions>()?.claimRewardCallback;
        if (claimed is not null) claimed();
        else App.Screen.Down<TournamentWindowCtrl>()?.RemoveReward(reward.Key);
        string title = reward.League is null ? "Tournament World Reward" : "Tournament Division Reward";
        UIController.instance?.ShowStatsCollectWindowWithIconUrl(title, gains, reward.Picture, () =>
        {
            if (reward.League is null && claimed is null) ShowNext(); // else the player continues in the list of prizes
            else if (reward.Step > 0) UIController.instance?.ShowTournamentInfoWindow(); // it shows the player in the new league
        });
        Close();
    }

    /// <summary>Shows the next prize, which is for the rank in the player's division and also tells the new league.</summary>
    internal static void ShowNext()
    {
        Dictionary<string, string?> fields = new() { ["type"] = Rewards, ["touid"] = User.instance.userId };
        IO.Api("feed/get_feeds", fields, static reply =>
        {
            if (reply.json?[Rewards] is { Count: > 0 } left) UIController.instance?.ShowTournamentRewardWindow(left[left.Count - 1]!);
        }, IORequestOptions.Signed);
    }
}
