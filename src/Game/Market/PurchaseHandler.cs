using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>The shop from which the game was installed. It sells packs of diamonds.</summary>
public interface IPurchaseHandler
{
    /// <summary>Called when the player's data has been loaded.</summary>
    void Init();

    /// <param name="callback">Called once, with true if the player has bought
    /// the pack. By then, the game server has credited the diamonds.</param>
    void PurchaseItem(Items.ItemConf pack, Action<bool> callback);

    /// <summary>Sets the receiver of short progress messages for the player; null for none.</summary>
    void SetUpdateStatusCallback(Action<string>? callback);

    string GetLocalizedPrice(Items.ItemConf pack);

    /// <inheritdoc cref="PurchaseHandler.GetLastPurchaseError"/>
    string GetLastPurchaseError() => "";
}

/// <summary>Sells packs of diamonds for money. If there is no shop, the player is told that purchases are not available.</summary>
public sealed class PurchaseHandler : Service<PurchaseHandler>
{
    /// <summary>True during a purchase, or while an earlier one is delivered. There is only one at a time.</summary>
    public bool IsBusy { get; private set; }

    /// <summary>Null if there is no shop.</summary>
    public IPurchaseHandler? purchaseHandler { get; set; }

    /// <summary>True if diamonds can be bought. The Steam version does not sell any.</summary>
    public bool SellsDiamonds => purchaseHandler is not null && __Config.platform != ConfigPlatforms.Steam;

    public void Init() => purchaseHandler?.Init();

    /// <param name="callback">Always called once, with true if the player has bought the pack.</param>
    public void PurchaseItem(Items.ItemConf pack, Action<bool> callback)
    {
        if (purchaseHandler is null) UIController.instance?.Alert("Sorry", "Purchases are not available in this platform yet.");
        if (purchaseHandler is null || IsBusy) callback(false);
        else RunPurchase(pack, done => purchaseHandler.PurchaseItem(pack, done), callback);
    }

    /// <summary>Runs a purchase, and shows what the player has received.</summary>
    /// <param name="pack">Null if the pack is not in the catalogue.</param>
    /// <param name="purchase">Starts the purchase. Must call its argument once, with true on success.</param>
    public void RunPurchase(Items.ItemConf? pack, Action<Action<bool>> purchase, Action<bool>? callback = null)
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

    /// <summary>Returns the reason why the last purchase failed, as a code for the support; empty if it is unknown.</summary>
    public string GetLastPurchaseError() => purchaseHandler?.GetLastPurchaseError() ?? "";

    public static string InDollars(Items.ItemConf pack, int decimals = 2) =>
        "$" + Items.GetPackPrice(pack).ToString($"n{decimals}", CultureInfo.InvariantCulture);

    static readonly string[] Kinds = [Stat.Cash, Stat.SpecialCash, Stat.Product];

    /// <summary>Shows what the player has received, by comparing the balances with those before the purchase.</summary>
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
