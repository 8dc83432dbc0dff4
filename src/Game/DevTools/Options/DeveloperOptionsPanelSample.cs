/*
 * Opens the developer options through the hub's own method, for developers only.
 */
namespace Game;

sealed class DeveloperOptionsPanelSample : Sample
{
    protected override bool IsForDevelopers => true;

    public override void Open(UIController hub) => hub.ShowUnitTestWindow();
}
