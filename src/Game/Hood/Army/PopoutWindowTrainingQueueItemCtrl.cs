namespace Game;

public sealed class PopoutWindowTrainingQueueItemOptions : PopoutWindowBaseOptions
{
    /// <summary>Entry of the training queue. The bubble follows the entry when its position changes.</summary>
    public required Json entry;
}

/// <summary>A bubble with the actions for an entry of a training queue: remove a single unit, or sort the queue.</summary>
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
