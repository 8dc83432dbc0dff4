namespace Game;

/// <summary>A fight without opponents, in which every tapped building is destroyed.</summary>
sealed class Demolition : Battle
{
    /// <summary>Seconds between the tap and the destruction, in which the pictures of the collapse are loaded.</summary>
    const double CollapseDelay = 0.2;

    public override bool IsRaider(SceneItemBaseCtrl fighter) => false;

    public override IReadOnlyList<SceneItemBaseCtrl> OpponentsOf(SceneItemBaseCtrl fighter, bool withWalls = false) => [];

    public override bool OnTap(CameraControllerEvent tap)
    {
        if (tap.sceneItem is not { } item) return false;
        item.renderHelper.PreloadCollapse();
        SceneController.instance!.combatHelper.After(CollapseDelay, item.aiHelper.OnHealthReachZero);
        return true;
    }
}
