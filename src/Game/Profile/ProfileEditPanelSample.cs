/*
 * Opens the profile edit window through the hub, without example data.
 */
namespace Game;

sealed class ProfileEditPanelSample : Sample
{
    public override void Open(UIController hub) => hub.ShowProfileEditWindow();
}
