namespace Game;

/// <summary>How long a building is still being built.</summary>
public sealed class SIC_BuildProgressBarCtrl : SIC_UIComponentBaseCtrl
{
    [Part] public TimeLeftCtrl Time;

    public void SetProgress()
    {
        if (Parent?.stageHelper is not { } stage) return;
        Time.Show(stage.GetTimeRemaining(), stage.GetBuildTime());
        RePosition(); // the house has grown
    }
}
