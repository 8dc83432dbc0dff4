namespace Game;

/// <summary>What the player does with the scene.</summary>
/// <param name="point">On the ground; null where the event has none.</param>
/// <param name="from">Where a finger that holds was when it told of itself the last time; null at its first.</param>
public readonly record struct CameraControllerEvent(SceneItemBaseCtrl? sceneItem,
    Vector3? point = null, bool isLongTap = false, Vector3? from = null);
