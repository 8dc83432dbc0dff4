/*
 * Shows the choice of talents in the window that the controller opens.
 */
namespace Game;

sealed class RaceSelectorPanelSample : Sample
{
    public override void Open(UIController hub) => hub.ShowPlayerRaceWindow(null);
}
