using Catalogue;

namespace Game;

public sealed class TournamentRewardWindowOptions : ClosableWindowOptions
{
    /// <summary>What the server has left for the player.</summary>
    public required Json feedData;

    /// <summary>He has taken it.</summary>
    public Action? claimRewardCallback;
}

/// <summary>The tournament is over; this is what it was worth. When there is more to take, that comes next.</summary>
public sealed class TournamentRewardWindowCtrl : RoomWindowCtrl
{
    const string Rewards = FeedType.CupPrizes, World = PrizeField.World;

    /// <summary>Nobody cheers for a place after it.</summary>
    const int LastOfTheBest = 3;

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
            Show(TournamentReward.Read(told[EntryField.Key]?.Text ?? "", told[EntryField.More]));
    }

    public void Show(TournamentReward reward)
    {
        _reward = reward;
        Backdrop.Poster = reward.Place ?? Place;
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
        UiSounds.Play("window_success");
        if (reward.Rank <= LastOfTheBest) TopRankFx.Play();
    }

    public void OnClickCollectButton()
    {
        if (_reward is not { } reward) return;
        CollectButton.Interactable = false;
        IO.Api("feed/collect_reward", new() { ["type"] = Rewards, ["k"] = reward.Key }, reply =>
        {
            if (IsGone) return;
            CollectButton.Interactable = true;
            if (!reply.IsAccepted) IOErrors.ShowError(reply.json);
            else End(reward, reply.json![ReplySection.FeedReward]?[Trade.Gains]);
        }, IORequestOptions.Signed);
    }

    void End(TournamentReward reward, Json? gains)
    {
        if (reward.League is null) User.instance.tournamentRewards.Remove(World);
        var claimed = GetOptions<TournamentRewardWindowOptions>()?.claimRewardCallback;
        claimed?.Invoke();
        string title = reward.League is null ? "Tournament World Reward" : "Tournament Division Reward";
        UIController.instance?.ShowStatsCollectWindowWithIconUrl(title, gains, reward.Picture, () =>
        {
            if (reward.League is null && claimed is null) ShowNext(); // else it stands in the list from which he comes
            else if (reward.Step > 0) UIController.instance?.ShowTournamentInfoWindow(); // there he stands on his new step
        });
        Close();
    }

    /// <summary>What his own group has brought him, and where he plays from now on.</summary>
    static void ShowNext() => IO.Api("feed/get_feeds", new() { ["type"] = Rewards, ["touid"] = User.instance.userId }, static reply =>
    {
        if (reply.json?[Rewards] is { Count: > 0 } left) UIController.instance?.ShowTournamentRewardWindow(left[left.Count - 1]!);
    }, IORequestOptions.Signed);
}
