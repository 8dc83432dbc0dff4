namespace Game;

/// <summary>What the statistics are told of a click.</summary>
public partial class ButtonExtended
{
    void TriggerButtonEvent()
    {
    }
}
