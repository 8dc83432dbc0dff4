namespace Game;

/// <summary>The HUD makes room for the options of a selected item, and disappears while an editor is open.</summary>
public sealed partial class PlayModeOverlayWindowCtrl
{
    /// <summary>Distance in interface units by which the bottom buttons move down while an item is selected.</summary>
    const float Aside = 150;

    /// <summary>Distances in interface units that move the rest of the HUD off the screen: to the sides and upwards.</summary>
    const float Beside = 170, Above = 240;

    Tween? _sliding, _stepping;

    /// <summary>
    /// From 0 to 1: how far the whole HUD has moved off the screen, and how far the bottom buttons have made room for an item's options.
    /// </summary>
    float _away, _aside;
    bool _isHidden;

    /// <summary>Slides the whole HUD off the screen or back.</summary>
    public void ShowHideComponents(bool show)
    {
        const float Seconds = 0.3f;
        if (_isHidden != show) return;
        (_isHidden, Node.Visible) = (!show, true);
        _sliding?.Cancel();
        _sliding = Tween(_away, show ? 0 : 1, Seconds, away => Place(away, _aside), show ? Ease.CubicOut : Ease.QuadIn).InRealTime();
        _sliding.Then(() =>
        {
            Node.Visible = show;
            CameraController.instance?.ScenePanCallback?.Invoke(); // shows signs that were behind the buttons, and hides others
        });
    }

    /// <summary>Hides the bottom buttons while an item is selected, because its options take their place.</summary>
    void HideBottomButtons(SceneItemBaseCtrl? chosen)
    {
        _stepping?.Cancel(); // when the selection changes, a deselection and a new selection follow each other immediately
        float to = chosen is null ? 0 : 1;
        if (_aside == to) return;
        _stepping = Tween(_aside, to, 0.2f, aside => Place(_away, aside), Ease.CubicOut).InRealTime();
        if (chosen is null) _stepping.Delay(SceneController.instance!.eventsHelper.HudReturnDelay);
    }

    void Place(float away, float aside)
    {
        (_away, _aside) = (away, aside);
        TopBar.Node.Offset = Small.Offset = new(0, Above * away);
        (Calls.Offset, Passing.Offset) = (new(-Beside * away, 0), new(Beside * away, 0));
        BottomLeft.Offset = BottomRight.Offset = new(0, -Aside * MathF.Max(away, aside));
    }
}
