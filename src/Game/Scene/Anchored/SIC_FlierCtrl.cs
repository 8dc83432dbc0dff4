namespace Game;

/// <summary>Short text that rises from an item and fades out.</summary>
public sealed class SIC_FlierCtrl : SIC_UIComponentBaseCtrl, IWindowAnimationEvents
{
    [Part] public Label Message;

    protected override float Overhang => Motions.RoofFlierRise;

    public void Show(string message)
    {
        Message.Text = message;
        PlaceNow();
        Node.Get<Animator>()!.Trigger("show");
    }

    public void OnFinishShowAnimation() => Close();
}
