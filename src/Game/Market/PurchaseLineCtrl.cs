using Catalogue;

namespace Game;

/// <summary>The line of a window that tells how a purchase goes.</summary>
public sealed class PurchaseLineCtrl : Component<Label>
{
    const float SecondsPerLetter = 0.05f;

    /// <param name="then">Whether he has bought it. Not told when the window is gone.</param>
    public void Buy(Items.ItemConf pack, Action<bool>? then = null)
    {
        var shop = PurchaseHandler.instance;
        Tell("Please wait...");
        shop.SetUpdateStatusCallback(Tell);
        shop.PurchaseItem(pack, isBought =>
        {
            shop.SetUpdateStatusCallback(null);
            if (IsGone) return;
            After(Node.Text.Length * SecondsPerLetter, () => Node.Active = false, "status");
            then?.Invoke(isBought);
        });
    }

    void Tell(string status)
    {
        if (!IsGone && status != "") (Node.Text, Node.Active) = (status, true);
    }
}
