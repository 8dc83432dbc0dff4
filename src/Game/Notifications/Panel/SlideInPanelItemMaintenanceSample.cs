/*
 * Queues the real maintenance news, whose countdown reloads the application when it runs out.
 */
namespace Game;

sealed class SlideInPanelItemMaintenanceSample : Sample
{
    public override void Open(UIController hub) => hub.ShowSideInPanelMaintenance();
}
