namespace Game;

/// <summary>A police officer. The car chooses the targets, and takes the officer along when there are none left.</summary>
public sealed class SI_MissionCopHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    /// <summary>Key that marks police officers in the data of an item.</summary>
    public const string Mark = "isMissionCop";

    SceneItemBaseCtrl? _linkedCopCar;

    public void SetLinkedCar(SceneItemBaseCtrl car) => _linkedCopCar = car;

    /// <summary>Called when the target is gone. The car chooses the next one.</summary>
    public void OnFinishSearchAndDestroyTarget() =>
        _linkedCopCar.OrNull()?.missionCopCarHelper?.OnFinishSearchAndDestroyTargetCop(parent);

    public override void OnSetDestroyed() => _linkedCopCar.OrNull()?.missionCopCarHelper?.OnCopDefeated();
}
