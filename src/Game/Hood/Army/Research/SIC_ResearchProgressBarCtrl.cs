using Catalogue;

namespace Game;

/// <summary>Who learns in a workshop, and how long it still takes.</summary>
public sealed class SIC_ResearchProgressBarCtrl : SIC_UIComponentBaseCtrl
{
    [Part] public TimeLeftCtrl Time;
    [Part] public ImageItemCtrl Face;
    [Part] public Label Level;

    public void UpdateProgress(Items.ItemConf research)
    {
        if (Parent?.researchHelper is not { } workshop) return;
        Time.Show(workshop.GetTimeRemaining(), research.buildInfo.buildTime);
        var unit = research.researchInfo?.linkedUnitConf ?? research;
        Face.SetUrl(unit.info.thumbUrl);
        Level.Text = SIC_BuildProgressBarCtrl.TellStep(unit.masteryLevel);
    }
}
