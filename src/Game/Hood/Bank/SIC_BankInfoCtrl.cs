namespace Game;

/// <summary>When the bank pays next.</summary>
public sealed class SIC_BankInfoCtrl : SIC_UIComponentBaseCtrl
{
    long _shown = -1;

    [Part] public Label Info;

    public override bool IsPickable => true;

    /// <param name="seconds">Until then.</param>
    public void SetInfo(long seconds)
    {
        if (seconds == _shown) return;
        _shown = seconds;
        Info.Text = Texts.Time(seconds);
    }
}
