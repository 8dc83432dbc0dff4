/*
 * Opens two developer windows, for adding test items and for the scene overlay, through the
 * UIController; both samples are marked as for developers.
 */
namespace Game;

sealed class TestAddItemsPanelSample : Sample
{
    protected override bool IsForDevelopers => true;

    public override void Open(UIController hub) => hub.ShowAddTestItemsWindow();
}

sealed class TestSceneOverlayWindowSample : Sample
{
    protected override bool IsForDevelopers => true;

    public override void Open(UIController hub) => hub.ShowTestSceneOverlayWindow();
}
