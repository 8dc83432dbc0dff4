namespace Game;

/// <summary>A login method, with the reward for linking it to the account.</summary>
public sealed class AddLoginOfferCtrl : Component<Box>
{
    [Part] public Button ConnectButton;
    [Part] public PriceTagCtrl Reward;

    public void Show(ILoginHandler way, long diamonds)
    {
        (ConnectButton.Icon, ConnectButton.Text) = (LoginIcons.Find(way.GetAuthType()), way.GetAuthName().ToUpperInvariant());
        Reward.Show(Currency.Diamonds, diamonds);
    }
}
