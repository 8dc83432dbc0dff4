using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>One operation for each kind of event that comes from many places.</summary>
public sealed partial class Analytics
{
    static readonly string[] Currencies = [Stat.Cash, Stat.SpecialCash, Stat.Product];

    /// <summary>Somebody used the interface.</summary>
    public void TrackUIEvent(string target, string action) => TrackCustom(
        "ui_event", new() { ["action"] = action, ["target"] = target },
        includePlatform: true, includeMonetisation: true, includeUserdata: true, includeGamePlayTime: true);

    /// <param name="contex">Spelled so in the notes, too.</param>
    public void TrackViralityEvent(string contex, string action) => TrackCustom(
        "virality_event", new() { ["contex"] = contex, ["action"] = action },
        includeVersion: true, includePlatform: true, includeUserdata: true);

    /// <summary>Of the player's own.</summary>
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

    /// <summary>A pack was bought.</summary>
    /// <param name="purchasedItems">The currencies that it grants.</param>
    /// <param name="valuesBefore">What the player had of each.</param>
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

    /// <summary>Where currency came from, and where it went.</summary>
    /// <param name="dbDelta">As the server tells it, by the names in <see cref="Stat"/>: negative for what was spent.</param>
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

    /// <summary>An attempt to reach the server failed.</summary>
    internal void TrackFailedCall(IOResponse response, string url, long length) => TrackCustom(
        "api_request_fail_count",
        new() { ["api_path"] = response.orgOptions.ApiPath, ["url"] = url,
            ["sceneMode"] = SceneController.instance?.sceneMode.ToString(), ["error"] = response.error },
        new() { ["time_lapsed"] = response.timeLapsed, ["request_params_length"] = length },
        includeLocalisaion: true);

    /// <summary>In real money; left out when the pack does not tell it.</summary>
    static void AddPrice(Dictionary<string, double> numbers, Items.ItemConf pack)
    {
        if (decimal.TryParse(Util.GetStr(pack.data, ["OB", Trade.Costs, "rm"]),
            NumberStyles.Number, CultureInfo.InvariantCulture, out decimal price))
            numbers["pack_value_usd"] = (double)Math.Round(-price, 2);
    }
}
