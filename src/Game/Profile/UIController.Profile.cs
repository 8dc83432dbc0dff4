namespace Game;

public sealed partial class UIController
{
    /// <summary>Opens the window in which the player can change name, portrait and talent.</summary>
    public void ShowProfileEditWindow() => Show<MetroOverlayManager>(Templates.ScrollWindow, new ScrollWindowOptions
    {
        title = "EDIT PROFILE",
        closableOnExitButton = true,
        closeOnMaskClick = true,
        showScrollIndicator = false,
        widgets = [new() { prefab = Templates.ProfileEditPanel, options = new EditProfilePanelOptions() }],
    });
}
