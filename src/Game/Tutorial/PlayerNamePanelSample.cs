/*
 * Opens the player name window through the hub, passing null.
 */
namespace Game;

sealed class PlayerNamePanelSample : Sample
{
    public override void Open(UIController hub) => hub.ShowPlayerNameWindow(null);
}
