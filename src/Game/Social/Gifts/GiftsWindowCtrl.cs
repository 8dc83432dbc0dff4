using Catalogue;

namespace Game;

/// <summary>Lists the crates that friends have sent, with buttons to collect them.</summary>
public sealed class GiftsWindowCtrl : RoomWindowCtrl
{
    const string Gifts = FeedType.MobGifts;

    [Part] public Box Pages, Post, Sum;
    [Part] public Button CollectAllButton;
    [Part] public FeedListWidgetCtrl List;

    /// <summary>Shown here because crates can contain stamina, and players who need some are sent to this window.</summary>
    [Part] public ResourceCounterCtrl Stamina;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        Load();
        User.instance.OnAtomicUpdate += LoadNew;
    }

    /// <summary>Adds the state of the post at which crates arrive, and tabs for its other pages.</summary>
    /// <param name="pages">Each of these pages replaces this window.</param>
    public void AddPost(SceneItemBaseCtrl post, IReadOnlyList<ScenePage> pages)
    {
        Templates.SceneItemPreviewPostWidget.Create(Post).SetOptions(new SceneItemWidgetOptions { parent = post });
        foreach (var page in pages)
            Templates.PageTab.Create(Pages).Show(page.Picture, page.Open is { } open ? () => ReplaceBy(open) : null);
        OnShow += _ => GetOptions()!.animate = true; // animates the closing, even if the window has opened without an animation
    }

    public void Collect(FeedItem gift) => Ask("feed/collect_reward", new() { ["type"] = Gifts, ["k"] = gift.key }, reply =>
    {
        if (!IsGone) List.Remove(gift);
        Celebrate(gift.from.info.name, reply[ReplySection.FeedReward]?[Trade.Gains]);
    });

    public void OnClickCollectAllButton() => Ask("feed/collect_all_rewards", new() { ["type"] = Gifts }, reply =>
    {
        if (!IsGone) foreach (var gift in List.items.ToArray()) List.Remove(gift);
        Celebrate("MOB GIFTS", reply[ReplySection.FeedRewards]?[Trade.Gains]);
    });

    protected override void OnCreate()
    {
        base.OnCreate();
        List.OnItemsChanged += Count;
        Stamina.HideMoreButton();
        Stamina.Node.Click += () => UIController.instance?.ShowDetailedInfoWindow(Stamina.Node, "stamina");
        User.instance.OnStatsUpdate += () => ShowStamina(animate: true);
        ShowStamina(animate: false);
    }

    void Load() => List.SetOptions(new FeedListWidgetOptions
    {
        feedItemPrefab = Templates.GiftRow, feedType = Gifts, feedID = User.instance.userId,
        emptyText = "No crates today. Anybody in your mob can send one.", emptyIcon = "icon_claninvite",
    });

    /// <summary>Loads the list again if a crate has arrived while the window is open.</summary>
    void LoadNew()
    {
        if (User.instance.atomic.mobGiftCount > List.items.Count && !List.IsLoading) Load();
    }

    void ShowStamina(bool animate) => Stamina.Show(User.instance.stats.stamina, User.instance.stats.staminaMax, animate);

    void Count()
    {
        Price[] gains = [.. List.items.Select(static gift => Price.Read(gift.more?[Trade.Gains]))];
        Price sum = new(
            gains.Sum(static one => one.Cash), gains.Sum(static one => one.Product), Stamina: gains.Sum(static one => one.Stamina));
        RewardTags.Fill(Sum, sum);
        Sum.Active = CollectAllButton.Active = List.items.Count > 0;
        Post.Active = !Sum.Active; // only shown when there is nothing to collect
    }

    void Ask(string path, Dictionary<string, string?> fields, Action<Json> then)
    {
        if (!Node.Interactable) return;
        Node.Interactable = CollectAllButton.Interactable = false;
        IO.Api(path, fields, reply =>
        {
            if (!IsGone) Node.Interactable = CollectAllButton.Interactable = true;
            if (reply.IsAccepted) then(reply.json!);
            else IOErrors.ShowError(reply.json);
        }, IORequestOptions.Signed);
    }

    static void Celebrate(string name, Json? gains) =>
        UIController.instance?.ShowStatsCollectWindowMobGift(Texts.EscapeMarkup(name).ToUpperInvariant(), gains);
}
