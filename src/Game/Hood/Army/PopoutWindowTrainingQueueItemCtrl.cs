namespace Game;

public sealed class PopoutWindowTrainingQueueItemOptions : PopoutWindowBaseOptions
{
    /// <summary>Of the line. The bubble follows it to whatever place it comes.</summary>
    public required Json entry;
}

/// <summary>What can be done with some who wait in a line: take them out one by one, or put all into another order.</summary>
public sealed class PopoutWindowTrainingQueueItemCtrl : PopoutWindowBaseCtrl
{
    [Part] public Button RemoveButton, ReOrderButton;

    protected override Box? Target => GetOptions<PopoutWindowTrainingQueueItemOptions>() is { } own
        ? SceneItemPreviewTrainQueueWidgetCtrl.instance?.FindPlace(own.entry) : null;

    public void OnClickRemoveButton()
    {
        if (GetOptions<PopoutWindowTrainingQueueItemOptions>() is { } own) SceneItemPreviewTrainQueueWidgetCtrl.instance?.Remove(own.entry);
    }

    public void OnClickReOrderButton()
    {
        SceneItemPreviewTrainQueueWidgetCtrl.instance?.EnableModeReorderTrainingQueue(true);
        Close();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        RemoveButton.Hold += _ => OnClickRemoveButton();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        ReOrderButton.Interactable = SceneItemPreviewTrainQueueWidgetCtrl.instance is { CanBeSorted: true };
    }
}
