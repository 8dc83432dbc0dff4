using Catalogue;

namespace Game;

/// <summary>Who learns in a workshop, and how long it still takes.</summary>
public sealed class SIC_ResearchProgressBarCtrl : SIC_UIComponentBaseCtrl
{
    [Part] public TimeLeftCtrl Time;
    [Part] public ImageItemCtrl Face;

    public void UpdateProgress(Items.ItemConf research)
    {
        if (Parent?.researchHelper is not { } workshop) return;
        Time.Show(workshop.GetTimeRemaining(), research.buildInfo.buildTime);
        Face.SetUrl((research.researchInfo?.linkedUnitConf ?? research).info.thumbUrl);
    }
}
