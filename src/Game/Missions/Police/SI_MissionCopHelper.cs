namespace Game;

/// <summary>An officer. His car tells him whom to go for next, and takes him along when there is nobody left.</summary>
public sealed class SI_MissionCopHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    /// <summary>In his record.</summary>
    public const string Mark = "isMissionCop";

    SceneItemBaseCtrl? _linkedCopCar;

    public void SetLinkedCar(SceneItemBaseCtrl car) => _linkedCopCar = car;

    /// <summary>Whom he was after is gone.</summary>
    public void OnFinishSearchAndDestroyTarget() =>
        _linkedCopCar.OrNull()?.missionCopCarHelper?.OnFinishSearchAndDestroyTargetCop(parent);
}
