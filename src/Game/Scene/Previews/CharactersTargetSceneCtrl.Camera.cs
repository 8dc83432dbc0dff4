/*
 * Frames the shown model and moves the camera between the normal view, at close-up 0, and the
 * close-up, at 1. PlaceCamera runs when a model is shown with camera adjustment enabled, and sets
 * the angles before any movement starts. Later zoom requests pass as action names through
 * TriggerAction to AnimateCloseUp, which keeps its tween in _nearing so that two movements don't
 * compete for Node.CloseUp.
 */
using Catalogue;

namespace Game;

/// <summary>Controls the position of the camera.</summary>
public sealed partial class CharactersTargetSceneCtrl
{
    /// <summary>Seconds for a camera movement.</summary>
    const float Way = 0.35f;

    /// <summary>How close the camera is when a new model appears, on the scale of <see cref="Diorama.CloseUp"/>.</summary>
    const float Focus = 0.12f;

    Tween? _nearing;

    /// <summary>Moves the camera to a close-up, or back.</summary>
    public void SetZoomMode(bool zoom)
    {
        if (CurrentCharacter is not { } shown) return;
        _zoomMode = zoom;
        SoundController.instance.Play("woosh_large");
        TriggerAction((shown.prefabType == PrefabType.Character ? "character_mode" : "vehicle_mode") + (zoom ? "_zoom" : ""));
    }

    public void OnClickPreviewThumb() => SetZoomMode(!_zoomMode);

    public void ResetZoomState()
    {
        if (CurrentCharacter is not { prefabType: not PrefabType.SplashScreen } shown) return;
        _zoomMode = false;
        TriggerAction(shown.prefabType == PrefabType.Character ? "character_mode" : "vehicle_mode");
    }

    public override void TriggerAction(string action)
    {
        // Zooming starts from the current close-up, so a movement reversed at 0.4 continues from
        // 0.4 without a jump. Names without a case here go to the scene's animator.
        switch (action)
        {
            case "focus": AnimateCloseUp(Focus, 0); break;
            case "character_mode" or "vehicle_mode": AnimateCloseUp(Node.CloseUp, 0); break;
            case "character_mode_zoom" or "vehicle_mode_zoom": AnimateCloseUp(Node.CloseUp, 1); break;
            default: base.TriggerAction(action); break;
        }
    }

    void PlaceCamera(CharacterPrefabCtrl character, Items.ItemConf itemConf)
    {
        if (character.prefabType == PrefabType.SplashScreen) return;
        var angle = PreviewAngle.Of(character, itemConf, _previewWindowType);
        (Node.Pitch, Node.Yaw, SceneCamera.FieldOfView) = (angle.Pitch, angle.Yaw, angle.Field);
        (Node.Subject, Node.IsPortrait, Node.CloseUpAt) = (character.Node, character.IsPortrait, character.IsPortrait ? 0.72f : 0.5f);
        _zoomMode = false;
        if (HasCameraMoves) TriggerAction("focus");
        else Node.CloseUp = 0;
    }

    void AnimateCloseUp(float from, float to)
    {
        _nearing?.Cancel();
        // Cancelling comes first, so a running tween also stops when there is no distance to
        // cover, as with "character_mode" at close-up 0.
        if (from == to) return;
        _nearing = Node.Tween(from, to, Way, near => Node.CloseUp = near, Ease.CubicOut).InRealTime();
    }
}
