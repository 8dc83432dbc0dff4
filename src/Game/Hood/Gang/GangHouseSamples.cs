/*
 * Fills the gang widgets with sample content, where isLong picks between a long and a short
 * extreme, and opens the info window for a sample gang building.
 */
namespace Game;

sealed class SIC_MercRequestSample : Sample<SIC_MercRequestCtrl>
{
    protected override void Fill(SIC_MercRequestCtrl made, bool isLong) => made.Timer.Show(isLong ? 1_199 : 3, 1_200);
}

sealed class SceneItemPreviewGangWidgetSample : Sample<SceneItemPreviewGangWidgetCtrl>
{
    protected override void Fill(SceneItemPreviewGangWidgetCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 240);
        // The short case has neither a name nor time left.
        made.Show(isLong ? "The Gentlemen of the Northern Harbour" : null, isLong ? 1_199 : 0);
    }
}

sealed class GangHouseSample : Sample
{
    public override void Open(UIController hub) => hub.ShowSceneItemInfoWindow(Building("CLAN_BUILDING_L1"));
}
