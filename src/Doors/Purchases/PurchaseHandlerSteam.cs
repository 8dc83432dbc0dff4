/*
 * Declines each purchase at once, with a status message if a callback is set and then false, so
 * that callers don't wait; prices are still given in dollars.
 */
using Catalogue;

namespace Doors.Purchases;

/// <summary>This store sells the game itself, but nothing within the game.</summary>
public sealed class PurchaseHandlerSteam : IPurchaseHandler
{
    Action<string>? _statusCallback;

    public void Init() { }

    public void PurchaseItem(Items.ItemConf pack, Action<bool> callback)
    {
        _statusCallback?.Invoke("Purchases are not available in this platform yet.");
        callback(false);
    }

    public void SetUpdateStatusCallback(Action<string>? callback) => _statusCallback = callback;

    public string GetLocalizedPrice(Items.ItemConf pack) => PurchaseHandler.InDollars(pack);
}
