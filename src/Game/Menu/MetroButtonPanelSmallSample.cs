/*
 * Opens the menu through the same method as the menu key.
 */
namespace Game;

sealed class MetroButtonPanelSmallSample : Sample
{
    public override void Open(UIController hub) => hub.ShowMetroButtonsWindow();
}
