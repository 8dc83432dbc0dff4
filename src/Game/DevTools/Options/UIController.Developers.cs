namespace Game;

public sealed partial class UIController
{
    public void ShowUnitTestWindow() => Show<MetroOverlayManager>(Templates.ScrollWindow, new()
    {
        title = "Developer Options", closableOnExitButton = true, closeOnMaskClick = true,
        widgets = [new() { prefab = Templates.DeveloperOptionsPanel }],
    });
}
