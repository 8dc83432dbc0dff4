namespace Game;

public sealed partial class UIController
{
    /// <summary>Where the player changes his name, his picture and his talent.</summary>
    public void ShowProfileEditWindow() => Show<MetroOverlayManager>(Templates.ScrollWindow, new ScrollWindowOptions
    {
        title = "EDIT PROFILE",
        closableOnExitButton = true,
        closeOnMaskClick = true,
        showScrollIndicator = false,
        widgets = [new() { prefab = Templates.ProfileEditPanel, options = new EditProfilePanelOptions() }],
    });
}
