using Catalogue;

namespace Game;

/// <summary>The unit that is being improved, above its workshop, with the remaining time.</summary>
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
        Level.Text = SIC_BuildProgressBarCtrl.FormatLevel(unit.masteryLevel);
    }
}
