namespace Game;

sealed class DeveloperOptionsPanelSample : Sample
{
    public override void Open(UIController hub) => hub.ShowUnitTestWindow();
}
