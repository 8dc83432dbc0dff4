using Catalogue;

namespace Game;

/// <summary>A line in a window that shows the progress of a purchase.</summary>
public sealed class PurchaseLineCtrl : Component<Label>
{
    const float SecondsPerLetter = 0.05f;

    Routine? _reading;

    /// <param name="then">Receives true if the player has bought the pack. Not called if the window has been closed.</param>
    public void Buy(Items.ItemConf pack, Action<bool>? then = null)
    {
        var shop = PurchaseHandler.instance;
        if (shop.IsBusy && Node.Active) return; // keep showing the progress of the running purchase
        Tell("Please wait...");
        if (shop.IsBusy)
        {
            Fade();
            return;
        }
        shop.SetUpdateStatusCallback(Tell);
        shop.PurchaseItem(pack, isBought =>
        {
            shop.SetUpdateStatusCallback(null);
            if (IsGone) return;
            Fade();
            then?.Invoke(isBought);
        });
    }

    void Tell(string status)
    {
        if (IsGone || status == "") return;
        _reading?.Stop();
        (Node.Text, Node.Active) = (status, true);
    }

    void Fade() => _reading = After(Node.Text.Length * SecondsPerLetter, () => Node.Active = false);
}
