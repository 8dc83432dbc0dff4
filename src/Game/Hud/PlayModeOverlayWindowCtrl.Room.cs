namespace Game;

/// <summary>The display makes room for the buttons of what is chosen, and for editors.</summary>
public sealed partial class PlayModeOverlayWindowCtrl
{
    /// <summary>Units by which the buttons below step aside for those of what is chosen.</summary>
    const float Aside = 150;

    /// <summary>Units from the sides and from above, in which all of it is off the screen.</summary>
    const float Beside = 170, Above = 240;

    Tween? _stepping;
    float _away;
    bool _isHidden;

    /// <summary>All of it slides off the screen, or comes back.</summary>
    public void ShowHideComponents(bool show)
    {
        const float Seconds = 0.3f;
        if (_isHidden != show) return;
        (_isHidden, Node.Visible) = (!show, true);
        _stepping?.Cancel();
        _stepping = Tween(_away, show ? 0 : 1, Seconds, Slide, show ? Ease.CubicOut : Ease.QuadIn).InRealTime();
        if (!show) _stepping.Then(() => Node.Visible = false);
    }

    void Slide(float away)
    {
        _away = away;
        TopBar.Node.Offset = Small.Offset = new(0, Above * away);
        (Calls.Offset, Passing.Offset) = (new(-Beside * away, 0), new(Beside * away, 0));
        // they may have stepped aside already
        BottomLeft.Offset = BottomRight.Offset = new(0, _isHidden ? MathF.Min(BottomRight.Offset.Y, -Aside * away) : -Aside * away);
    }

    /// <summary>There is one row of buttons to read, not two.</summary>
    void StepAside(SceneItemBaseCtrl? chosen)
    {
        if (_isHidden) return;
        _stepping?.Cancel(); // what is let go may be chosen again at once
        float from = BottomRight.Offset.Y, to = chosen is null ? 0 : -Aside;
        if (from != to)
            _stepping = BottomRight.Tween(from, to, 0.2f,
                y => BottomLeft.Offset = BottomRight.Offset = new(0, y), Ease.CubicOut).InRealTime();
    }
}
