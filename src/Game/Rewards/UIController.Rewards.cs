using Catalogue;

namespace Game;

public sealed partial class UIController
{
    /// <summary>Shows what the player has received. Several calls are shown one after the other.</summary>
    public void ShowStatsCollectWindow(StatsCollectWindowOptions options)
    {
        (options.hasMask, options.soundEffect) = (false, false);
        Show<EffectsOverlayManager>(Templates.StatsCollectWindow, options);
    }

    /// <param name="rewards">Amounts by the names in <see cref="Stat"/>.</param>
    /// <param name="iconUrl">Address of the large picture.</param>
    /// <param name="callback">Called when the window has closed.</param>
    /// <param name="rewardTypes">Names of the amounts that are written out; null for the usual ones.</param>
    /// <param name="costs">Amounts that the player has paid, as negative numbers.</param>
    /// <param name="sound">Sound of the reward, instead of the usual one.</param>
    public void ShowStatsCollectWindowWithIconUrl(string bonusName, Json? rewards, string? iconUrl, Action? callback = null,
        string[]? rewardTypes = null, Json? costs = null, string sound = StatsCollectWindowEffectOptions.UsualSound)
    {
        string message = Util.SerializeRewards(rewards, rewardTypes, "\n", color: false, applyTextFormatting: true);
        ShowStatsCollectWindow(new()
        {
            rewards = rewards, costs = costs, callback = callback,
            effectPrefab = Templates.StatsCollectWindowEffect,
            effectPrefabOptions = new() { title = bonusName, message = message, iconUrl = iconUrl, sound = sound },
        });
    }

    /// <param name="thumb">Item whose picture is shown. If null, no window opens.</param>
    /// <inheritdoc cref="ShowStatsCollectWindowWithIconUrl"/>
    public void ShowStatsCollectWindowWithItemThumb(string bonusName, Json? rewards, Items.ItemConf? thumb, Action? callback = null,
        string[]? rewardTypes = null, Json? costs = null, string sound = StatsCollectWindowEffectOptions.UsualSound)
    {
        if (thumb is not null)
            ShowStatsCollectWindowWithIconUrl(bonusName, rewards, thumb.info.thumbUrl, callback, rewardTypes, costs, sound);
    }

    /// <summary>Shows what the player has received, with a picture of the first reward.</summary>
    /// <param name="source">Item whose picture is used for rewards that have none.</param>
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

    /// <summary>Shows rewards one by one, such as those from a crate or a dealer.</summary>
    /// <inheritdoc cref="ShowStatsCollectWindowWithIconUrl"/>
    public void ShowStatsCollectWindowMobGift(string bonusName, Json? rewards, Json? costs = null, Action? callback = null) =>
        ShowStatsCollectWindow(new()
        {
            rewards = rewards, costs = costs, callback = callback, effectPrefab = Templates.StatsCollectWindowEffect,
            effectPrefabOptions = new() { title = bonusName, iconSprite = Sprite.Named("gift"), rewards = rewards },
        });

    /// <summary>
    /// Lets pictures fly from the middle of the screen to the player's balance. Does nothing if the balance is not visible.
    /// </summary>
    /// <param name="property"><see cref="Stat.Cash"/> or <see cref="Stat.Product"/>.</param>
    public void FlyToMoney(string property, long amount)
    {
        const long Bundle = 1000;
        const int Least = 3, Most = 12;
        var money = App.Screen.All<MoneyCtrl>().FindLast(static money => money.Node.ActiveInTree);
        if (money?.GetCounter(property)?.Picture is not { Sprite: { } picture } target
            || EffectsOverlayManager.instance is not { } layer) return;
        int count = (int)Math.Clamp(amount / Bundle, Least, Most);
        var flight = layer.Node.Add(new FlyingPictures(picture, target, count) { Anchor = Anchor.Center, Touchable = false });
        After(FlyingPictures.Whole, flight.Destroy);
    }
}
