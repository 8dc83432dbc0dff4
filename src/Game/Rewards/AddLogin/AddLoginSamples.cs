/*
 * Provides samples of a login offer and of its popup, using the device login so that they do not
 * depend on which login rewards are active.
 */
namespace Game;

sealed class AddLoginOfferSample : Sample<AddLoginOfferCtrl>
{
    protected override void Fill(AddLoginOfferCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 418);
        made.Show(Login.instance.deviceLoginHandler, isLong ? 1_000 : 20);
    }
}

sealed class AddLoginPopupWindowSample : Sample<AddLoginPopupWindowCtrl>
{
    public override void Open(UIController hub) => hub.ShowAddLoginPopupWindow();

    protected override void Fill(AddLoginPopupWindowCtrl made, bool isLong)
    {
        made.SetTitle("KEEP YOUR HOOD SAFE");
        made.Description.Text = "Link a second login so your hood survives a lost phone.";
        // These rows bypass the popup's own Add, so no click handler that would start Link is
        // attached.
        for (int i = 0; i < (isLong ? 4 : 2); i++)
            Templates.AddLoginOffer.Create(made.Ways).Show(Login.instance.deviceLoginHandler, 20);
    }
}
