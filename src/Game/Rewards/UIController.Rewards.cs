using Catalogue;

namespace Game;

public sealed partial class UIController
{
    /// <summary>Several rewards are shown one after the other.</summary>
    public void ShowStatsCollectWindow(StatsCollectWindowOptions options)
    {
        (options.hasMask, options.soundEffect) = (false, false);
        Show<EffectsOverlayManager>(Templates.StatsCollectWindow, options);
    }

    /// <param name="rewards">Amounts by their short names.</param>
    /// <param name="iconUrl">Address of the picture that stands for all of it.</param>
    /// <param name="callback">When he has seen it.</param>
    /// <param name="rewardTypes">What is written out; null for the usual ones.</param>
    /// <param name="costs">What he has given for it, below zero.</param>
    public void ShowStatsCollectWindowWithIconUrl(
        string bonusName, Json? rewards, string? iconUrl, Action? callback = null, string[]? rewardTypes = null, Json? costs = null)
    {
        string message = Util.SerializeRewards(rewards, rewardTypes, "\n", color: false, applyTextFormatting: true);
        ShowStatsCollectWindow(new()
        {
            rewards = rewards, costs = costs, callback = callback,
            effectPrefab = Templates.StatsCollectWindowEffect,
            effectPrefabOptions = new() { title = bonusName, message = message, iconUrl = iconUrl },
        });
    }

    /// <param name="thumb">Whose picture stands for all of it; without any nothing is shown.</param>
    /// <inheritdoc cref="ShowStatsCollectWindowWithIconUrl"/>
    public void ShowStatsCollectWindowWithItemThumb(
        string bonusName, Json? rewards, Items.ItemConf? thumb, Action? callback = null, string[]? rewardTypes = null, Json? costs = null)
    {
        if (thumb is not null) ShowStatsCollectWindowWithIconUrl(bonusName, rewards, thumb.info.thumbUrl, callback, rewardTypes, costs);
    }

    /// <summary>The picture is that of what he gets.</summary>
    /// <param name="source">Its picture stands for what has none of its own.</param>
    /// <inheritdoc cref="ShowStatsCollectWindowWithIconUrl"/>
    public void ShowGains(string bonusName, Json? rewards, Items.ItemConf? source, Json? costs = null, Action? callback = null)
    {
        var pack = Items.instance.GetItemByName((rewards?.Keys is [var first, ..] ? first : "") switch
        {
            Stat.Cash => "CASH_REFILL", Stat.Product => "PRODUCT_REFILL", Stat.Stamina => "STAMINA_REFILL",
            Stat.SpecialCash => "PACK_1", _ => "",
        });
        ShowStatsCollectWindowWithItemThumb(bonusName, rewards, pack ?? source, callback, costs: costs);
    }

    /// <summary>One thing after the other: what came in a crate, or out of a dealer's coat.</summary>
    /// <inheritdoc cref="ShowStatsCollectWindowWithIconUrl"/>
    public void ShowStatsCollectWindowMobGift(string bonusName, Json? rewards, Json? costs = null, Action? callback = null) =>
        ShowStatsCollectWindow(new()
        {
            rewards = rewards, costs = costs, callback = callback, effectPrefab = Templates.StatsCollectWindowEffect,
            effectPrefabOptions = new() { title = bonusName, iconSprite = Sprite.Named("gift"), rewards = rewards },
        });

    /// <summary>From the middle of the screen to where the player sees how much he has. Nothing where he does not see it.</summary>
    /// <param name="property"><see cref="Stat.Cash"/> or <see cref="Stat.Product"/>.</param>
    public void FlyToMoney(string property, long amount)
    {
        const long Bundle = 1000;
        const int Least = 3, Most = 12;
        var money = App.Screen.All<MoneyCtrl>().FindLast(static money => money.Node.ActiveInTree);
        if (money?.Of(property)?.Picture is not { Sprite: { } picture } target || EffectsOverlayManager.instance is not { } layer) return;
        int count = (int)Math.Clamp(amount / Bundle, Least, Most);
        var flight = layer.Node.Add(new FlyingPictures(picture, target, count) { Anchor = Anchor.Center, Touchable = false });
        After(FlyingPictures.Whole, flight.Destroy);
    }
}
