/*
 * Previews the terms window, opened with a callback that does nothing, and sets only its title.
 */
namespace Game;

sealed class PrivacyPolicyPopupWindowSample : Sample<PrivacyPolicyPopupWindowCtrl>
{
    public override void Open(UIController hub) => hub.ShowPrivacyPolicyPopup(static _ => { });

    protected override void Fill(PrivacyPolicyPopupWindowCtrl made, bool isLong) => made.SetTitle("TERMS AND PRIVACY");
}
