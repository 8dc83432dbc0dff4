namespace Game;

/// <summary>What the player does with the scene.</summary>
/// <param name="point">On the ground; null where the event has none.</param>
public readonly record struct CameraControllerEvent(SceneItemBaseCtrl? sceneItem, Vector3? point = null, bool isLongTap = false);
