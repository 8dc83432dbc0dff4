using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>The shop that the game came from.</summary>
public interface IPurchaseHandler
{
    /// <summary>The player is known.</summary>
    void Init();

    /// <param name="callback">Told once, with whether he has bought it. The game server has credited it by then.</param>
    void PurchaseItem(Items.ItemConf pack, Action<bool> callback);

    /// <summary>Short texts for the player while he buys. Null for nobody who reads them.</summary>
    void SetUpdateStatusCallback(Action<string>? callback);

    string GetLocalizedPrice(Items.ItemConf pack);

    /// <inheritdoc cref="PurchaseHandler.GetLastPurchaseError"/>
    string GetLastPurchaseError() => "";
}

/// <summary>Buys packs of diamonds for money. Where there is no shop, nothing can be bought, and the player is told so.</summary>
public sealed class PurchaseHandler : Service<PurchaseHandler>
{
    /// <summary>A purchase is under way, or one from before is given: there is only one at a time.</summary>
    public bool IsBusy { get; private set; }

    /// <summary>Null where the game came from no shop.</summary>
    public IPurchaseHandler? purchaseHandler { get; set; }

    /// <summary>Diamonds can be bought. One of the shops sells nothing.</summary>
    public bool SellsDiamonds => purchaseHandler is not null && __Config.platform != ConfigPlatforms.Steam;

    public void Init() => purchaseHandler?.Init();

    /// <param name="callback">Always told once, with whether he has bought it.</param>
    public void PurchaseItem(Items.ItemConf pack, Action<bool> callback)
    {
        if (purchaseHandler is null) UIController.instance?.Alert("Sorry", "Purchases are not available in this platform yet.");
        if (purchaseHandler is null || IsBusy) callback(false);
        else Follow(pack, done => purchaseHandler.PurchaseItem(pack, done), callback);
    }

    /// <summary>Shows what a purchase has brought when it is done.</summary>
    /// <param name="pack">Null for one that is not known here.</param>
    /// <param name="purchase">Tells once whether it has succeeded.</param>
    public void Follow(Items.ItemConf? pack, Action<Action<bool>> purchase, Action<bool>? callback = null)
    {
        IsBusy = true;
        long[] before = [.. Kinds.Select(User.instance.stats.GetStatsByName)];
        purchase(isBought =>
        {
            IsBusy = false;
            if (isBought) OnPurchaseSuccess(pack, before);
            callback?.Invoke(isBought);
        });
    }

    public void SetUpdateStatusCallback(Action<string>? callback) => purchaseHandler?.SetUpdateStatusCallback(callback);

    public string GetLocalizedPrice(Items.ItemConf pack) => purchaseHandler?.GetLocalizedPrice(pack) ?? InDollars(pack, decimals: 0);

    /// <summary>Why something could not be bought, as a code for whoever looks into it; empty when nothing is known.</summary>
    public string GetLastPurchaseError() => purchaseHandler?.GetLastPurchaseError() ?? "";

    public static string InDollars(Items.ItemConf pack, int decimals = 2) =>
        "$" + Items.GetPackPrice(pack).ToString($"n{decimals}", CultureInfo.InvariantCulture);

    static readonly string[] Kinds = [Stat.Cash, Stat.SpecialCash, Stat.Product];

    /// <summary>What has been credited is what he has more than before.</summary>
    static void OnPurchaseSuccess(Items.ItemConf? pack, long[] before)
    {
        Json gained = new();
        List<string> kinds = [];
        List<long> held = [];
        for (int i = 0; i < Kinds.Length; i++)
        {
            long gain = User.instance.stats.GetStatsByName(Kinds[i]) - before[i];
            if (gain <= 0) continue;
            gained[Kinds[i]] = gain;
            kinds.Add(Kinds[i]);
            held.Add(before[i]);
        }
        const string Title = "In-app Purchase";
        if (gained.Count > 0 && pack is null) UIController.instance?.ShowGains(Title, gained, null);
        else if (gained.Count > 0) UIController.instance?.ShowStatsCollectWindowWithItemThumb(Title, gained, pack);
        Analytics.instance.TrackPurchaseSteps("apiSuccess");
        if (pack is not null) Analytics.instance.TrackInAppPurchase(pack, kinds, held);
    }
}
