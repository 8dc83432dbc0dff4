namespace Game;

/// <summary>Input of the player in the scene.</summary>
/// <param name="point">Position on the ground; null if the event has none.</param>
/// <param name="from">Position at the previous event of the same long tap; null for its first event.</param>
public readonly record struct CameraControllerEvent(SceneItemBaseCtrl? sceneItem,
    Vector3? point = null, bool isLongTap = false, Vector3? from = null)
{
    /// <summary>True if the player is still holding the pointer down since another event.</summary>
    public bool IsRepeated => from is not null;

    /// <summary>True if the player has just ended a long tap on an item. The long tap itself has raised other events before.</summary>
    public bool IsRelease => isLongTap && sceneItem is not null;
}
