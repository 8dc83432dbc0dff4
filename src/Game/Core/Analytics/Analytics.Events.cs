using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>Methods for events that are tracked in many places of the code.</summary>
public sealed partial class Analytics
{
    static readonly string[] Currencies = [Stat.Cash, Stat.SpecialCash, Stat.Product];

    /// <summary>Tracks what the player does with the interface, such as a click on a button.</summary>
    public void TrackUIEvent(string target, string action) => TrackCustom(
        "ui_event", new() { ["action"] = action, ["target"] = target },
        includePlatform: true, includeMonetisation: true, includeUserdata: true, includeGamePlayTime: true);

    /// <param name="contex">The misspelled name is also used in the recorded events.</param>
    public void TrackViralityEvent(string contex, string action) => TrackCustom(
        "virality_event", new() { ["contex"] = contex, ["action"] = action },
        includeVersion: true, includePlatform: true, includeUserdata: true);

    /// <summary>Tracks that the player's own gang has reached a new level.</summary>
    public void TrackGangLevelUp()
    {
        if (User.instance.info.clan is not { } gang) return;
        TrackCustom("gang_level_up", new() { ["gang_id"] = gang.clanId },
            new() { ["level"] = gang.stats.level, ["member_count"] = gang.stats.memberCount }, includeUserdata: true);
    }

    public void TrackAppPromoAnalytics(string action, string offerName) => TrackCustom(
        "app_promo", new() { ["action"] = action, ["offer_name"] = offerName }, includePlatform: true, includeUserdata: true);

    public void TrackPurchaseSteps(string stepName) =>
        Track("purchase_steps", new() { ["step"] = stepName, ["platform"] = __Config.platform });

    /// <summary>Tracks the purchase of a pack.</summary>
    /// <param name="purchasedItems">Names of the currencies that the pack contains.</param>
    /// <param name="valuesBefore">Amount that the player had of each of these currencies before the purchase.</param>
    public void TrackInAppPurchase(Items.ItemConf itemConf, IReadOnlyList<string> purchasedItems, IReadOnlyList<long> valuesBefore)
    {
        Dictionary<string, string?> texts = new() { ["channel"] = __Config.platform, ["pack_name"] = itemConf.name };
        Dictionary<string, double> numbers = new() { ["pack_item_id"] = itemConf.itemId };
        AddPrice(numbers, itemConf);
        Json gained = new();
        foreach (string currency in Currencies)
        {
            int at = purchasedItems.ToList().IndexOf(currency);
            if (at < 0) continue;
            long delta = User.instance.stats.GetStatsByName(currency) - valuesBefore[at];
            numbers[$"user_{currency}_before"] = valuesBefore[at];
            numbers[$"user_{currency}_delta"] = delta;
            gained[currency] = delta;
        }
        var sale = Offers.instance.GetActiveSale();
        if (sale is not null) texts["sale_name"] = sale.locale.name;
        numbers["pack_sale"] = sale is null ? 0 : 1;
        TrackCustom("in_app_purchase_pack", texts, numbers, includeVersion: true, includePlatform: true,
            includeLocalisaion: true, includeMonetisation: true, includeUserdata: true);
        TrackSourceSink("in_app_purchase_pack", gained, itemConf.name);
    }

    public void TrackInAppPurchaseError(Items.ItemConf? itemConf, string error, string eventName)
    {
        if (itemConf is null) return;
        Dictionary<string, double> numbers = [];
        AddPrice(numbers, itemConf);
        TrackCustom(eventName, new() { ["pack_name"] = itemConf.name, ["error"] = error }, numbers,
            includePlatform: true, includeMonetisation: true, includeUserdata: true, includeGamePlayTime: true);
    }

    /// <summary>Tracks how much currency the player has received ("source") or spent ("sink").</summary>
    /// <param name="dbDelta">Changes reported by the server, by the names in <see cref="Stat"/>. Negative values were spent.</param>
    public void TrackSourceSink(string action, Json? dbDelta, string? scope = null)
    {
        foreach (string currency in Currencies)
        {
            long amount = Util.GetLong(dbDelta, [currency]);
            if (amount == 0) continue;
            Dictionary<string, string?> texts = new() { ["action"] = action };
            if (!string.IsNullOrEmpty(scope)) texts["scope"] = scope;
            TrackCustom(
                (amount < 0 ? "sink_" : "source_") + currency, texts, new() { ["value"] = Math.Abs((double)amount) },
                includeVersion: true, includePlatform: true, includeMonetisation: true, includeUserdata: true);
        }
    }

    /// <summary>Tracks a failed attempt to reach the server.</summary>
    internal void TrackFailedCall(IOResponse response, string url, long length) => TrackCustom(
        "api_request_fail_count",
        new() { ["api_path"] = response.orgOptions.ApiPath, ["url"] = url,
            ["sceneMode"] = SceneController.instance?.sceneMode.ToString(), ["error"] = response.error },
        new() { ["time_lapsed"] = response.timeLapsed, ["request_params_length"] = length },
        includeLocalisaion: true);

    /// <summary>Adds the price in US dollars if the configuration of the pack contains one.</summary>
    static void AddPrice(Dictionary<string, double> numbers, Items.ItemConf pack)
    {
        if (decimal.TryParse(Util.GetStr(pack.data, ["OB", Trade.Costs, "rm"]),
            NumberStyles.Number, CultureInfo.InvariantCulture, out decimal price))
            numbers["pack_value_usd"] = (double)Math.Round(-price, 2);
    }
}
