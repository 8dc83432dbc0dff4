namespace Game;

/// <summary>Progress bar above a building under construction, with its next level and the remaining time.</summary>
public sealed class SIC_BuildProgressBarCtrl : SIC_UIComponentBaseCtrl
{
    [Part] public TimeLeftCtrl Time;
    [Part] public Label Level;

    public void SetProgress()
    {
        if (Parent?.stageHelper is not { } stage) return;
        Time.Show(stage.GetTimeRemaining(), stage.GetBuildTime());
        Level.Text = FormatLevel(stage.GetItemConf().masteryLevel);
        RePosition(); // the building may have become taller
    }

    /// <summary>Returns a text for the next level, such as "L2->L3", or "L1" for a new building.</summary>
    /// <param name="level">The next level, counted from 0.</param>
    public static string FormatLevel(int level) => level > 0 ? $"L{level}->L{level + 1}" : $"L{level + 1}";
}
