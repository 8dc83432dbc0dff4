using Catalogue;

namespace Game;

/// <summary>Trains crew. It shines while somebody learns something.</summary>
public sealed class SI_TrainHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    readonly Shine _shine = new(parent);

    /// <summary>At the player's present level; null when nobody trains.</summary>
    public Items.ItemConf? GetActiveTrainingUnitConfig() =>
        SceneController.instance!.trainingHelper.GetInstanceTrainingQueueActiveQueueItem(parent.instanceId) is { } entry && Util.GetInt(entry, ["c"]) > 0
            ? SceneController.instance.researchHelper.GetUnitConfCurrentMasteryLevel(Util.GetInt(entry, ["iid"])) : null;

    public override void OnParentInit()
    {
        SceneController.instance!.trainingHelper.OnTrainingQueueUpdate += OnQueueUpdate;
        CheckTrainingStatus();
    }

    public override void OnParentStateChange() => CheckTrainingStatus();

    public override void OnMoveSceneItemToBuffer() => SceneController.instance!.trainingHelper.OnTrainingQueueUpdate -= OnQueueUpdate;

    void OnQueueUpdate(string instanceId)
    {
        if (instanceId == parent.instanceId) CheckTrainingStatus();
    }

    void CheckTrainingStatus() => _shine.Show(GetActiveTrainingUnitConfig() is not null);
}
