namespace Game;

/// <summary>Nobody fights, but whatever is tapped has nothing left.</summary>
sealed class Demolition : Battle
{
    /// <summary>Seconds in which the pictures of its fall come.</summary>
    const double Fuse = 0.2;

    public override bool IsRaider(SceneItemBaseCtrl fighter) => false;

    public override IReadOnlyList<SceneItemBaseCtrl> OpponentsOf(SceneItemBaseCtrl fighter, bool withWalls = false) => [];

    public override bool OnTap(CameraControllerEvent tap)
    {
        if (tap.sceneItem is not { } item) return false;
        item.renderHelper.ExpectCollapse();
        SceneController.instance!.combatHelper.After(Fuse, item.aiHelper.OnHealthReachZero);
        return true;
    }
}
