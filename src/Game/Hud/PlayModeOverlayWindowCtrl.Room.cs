namespace Game;

/// <summary>The display makes room for the buttons of what is chosen, and for editors.</summary>
public sealed partial class PlayModeOverlayWindowCtrl
{
    /// <summary>Units by which the buttons below step aside for those of what is chosen.</summary>
    const float Aside = 150;

    /// <summary>Units from the sides and from above, in which all of it is off the screen.</summary>
    const float Beside = 170, Above = 240;

    Tween? _sliding, _stepping;

    /// <summary>From 0 to 1: how far all of it is off the screen, and how far the buttons below have stepped aside.</summary>
    float _away, _aside;
    bool _isHidden;

    /// <summary>All of it slides off the screen, or comes back.</summary>
    public void ShowHideComponents(bool show)
    {
        const float Seconds = 0.3f;
        if (_isHidden != show) return;
        (_isHidden, Node.Visible) = (!show, true);
        _sliding?.Cancel();
        _sliding = Tween(_away, show ? 0 : 1, Seconds, away => Place(away, _aside), show ? Ease.CubicOut : Ease.QuadIn).InRealTime();
        if (!show) _sliding.Then(() => Node.Visible = false);
    }

    /// <summary>There is one row of buttons to read, not two.</summary>
    void StepAside(SceneItemBaseCtrl? chosen)
    {
        _stepping?.Cancel(); // what is let go may be chosen again at once
        float to = chosen is null ? 0 : 1;
        if (_aside != to) _stepping = Tween(_aside, to, 0.2f, aside => Place(_away, aside), Ease.CubicOut).InRealTime();
    }

    void Place(float away, float aside)
    {
        (_away, _aside) = (away, aside);
        TopBar.Node.Offset = Small.Offset = new(0, Above * away);
        (Calls.Offset, Passing.Offset) = (new(-Beside * away, 0), new(Beside * away, 0));
        BottomLeft.Offset = BottomRight.Offset = new(0, -Aside * MathF.Max(away, aside));
    }
}
