using Catalogue;

namespace Game;

/// <summary>The line of a window that tells how a purchase goes.</summary>
public sealed class PurchaseLineCtrl : Component<Label>
{
    const float SecondsPerLetter = 0.05f;

    Routine? _reading;

    /// <param name="then">Whether he has bought it. Not told when the window is gone.</param>
    public void Buy(Items.ItemConf pack, Action<bool>? then = null)
    {
        var shop = PurchaseHandler.instance;
        if (shop.IsBusy && Node.Active) return; // he reads how the last one goes, and goes on reading it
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
