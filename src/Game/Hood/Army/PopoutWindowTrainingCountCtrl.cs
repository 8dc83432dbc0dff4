namespace Game;

/// <summary>A bubble with buttons that change the number of units to train in larger steps.</summary>
public sealed class PopoutWindowTrainingCountCtrl : PopoutWindowBaseCtrl
{
    const int Step = 5;

    [Part] public Button MinusButton, PlusButton;

    public void OnClickCountPlus() => SceneItemPreviewTrainWidgetCtrl.instance?.IncrTrainingCount(Step);

    public void OnClickCountMinus() => SceneItemPreviewTrainWidgetCtrl.instance?.IncrTrainingCount(-Step);

    protected override void OnCreate()
    {
        base.OnCreate();
        (PlusButton.Text, MinusButton.Text) = ($"+{Step}", $"-{Step}");
        PlusButton.Hold += _ => OnClickCountPlus();
        MinusButton.Hold += _ => OnClickCountMinus();
    }
}
