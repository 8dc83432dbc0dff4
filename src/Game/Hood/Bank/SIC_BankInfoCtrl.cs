namespace Game;

/// <summary>Time until the next interest payment, shown above the bank.</summary>
public sealed class SIC_BankInfoCtrl : SIC_UIComponentBaseCtrl
{
    long _shown = -1;

    [Part] public Label Info;

    public override bool IsPickable => true;

    /// <param name="seconds">Seconds until the payment.</param>
    public void SetInfo(long seconds)
    {
        if (seconds == _shown) return;
        _shown = seconds;
        Info.Text = Texts.Time(seconds);
    }
}
