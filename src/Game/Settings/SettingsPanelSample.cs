/*
 * Opens the complete settings window instead of a panel on its own.
 */
namespace Game;

sealed class SettingsPanelSample : Sample
{
    public override void Open(UIController hub) => hub.ShowSettingsWindow();
}
