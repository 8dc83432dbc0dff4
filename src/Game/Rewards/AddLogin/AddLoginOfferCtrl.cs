namespace Game;

/// <summary>A way to sign in, and what it brings.</summary>
public sealed class AddLoginOfferCtrl : Component<Box>
{
    [Part] public Button ConnectButton;
    [Part] public PriceTagCtrl Reward;

    public void Show(ILoginHandler way, long diamonds)
    {
        (ConnectButton.Icon, ConnectButton.Text) = (LoginMarks.Find(way.GetAuthType()), way.GetAuthName().ToUpperInvariant());
        Reward.Show(Currency.Diamonds, diamonds);
    }
}
