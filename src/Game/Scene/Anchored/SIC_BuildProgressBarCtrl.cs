namespace Game;

/// <summary>What a building will be, and how long it is still being built.</summary>
public sealed class SIC_BuildProgressBarCtrl : SIC_UIComponentBaseCtrl
{
    [Part] public TimeLeftCtrl Time;
    [Part] public Label Level;

    public void SetProgress()
    {
        if (Parent?.stageHelper is not { } stage) return;
        Time.Show(stage.GetTimeRemaining(), stage.GetBuildTime());
        Level.Text = TellStep(stage.GetItemConf().masteryLevel);
        RePosition(); // the house has grown
    }

    /// <summary>Such as "L2->L3", or "L1" of what is new.</summary>
    /// <param name="level">That comes, counted from 0.</param>
    public static string TellStep(int level) => level > 0 ? $"L{level}->L{level + 1}" : $"L{level + 1}";
}
