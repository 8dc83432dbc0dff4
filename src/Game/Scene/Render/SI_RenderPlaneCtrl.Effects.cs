using Catalogue;

namespace Game;

public sealed partial class SI_RenderPlaneCtrl
{
    const int FirstQueueOnTop = 4000;

    Tween? _lastTweenColor, _blinkTween;
    int _renderQueueOverride = -1;
    bool _blinking, _isLifted;

    /// <summary>Sets the colour. Layers with light keep their own colour.</summary>
    public void SetColor(Color color)
    {
        if (spriteInfo is { atlasMaterialType: not Items.SpriteInfo.AtlasMaterialType.Light }) Node.Tint = color;
    }

    /// <param name="startColor">Null for white.</param>
    public void TweenColor(Color color, float duration, Color? startColor = null)
    {
        var from = startColor ?? Color.White;
        _lastTweenColor = Tween(0, 1, duration, part => SetColor(Color.Lerp(from, color, part)), Ease.Linear);
    }

    public void TweenColorCancel()
    {
        _lastTweenColor?.Cancel();
        _lastTweenColor = null;
    }

    /// <summary>Starts or stops blinking between green and white. The current cycle is always completed.</summary>
    public void SetBlinking(bool blinking)
    {
        _blinking = blinking;
        if (blinking && _blinkTween is not { IsRunning: true }) Blink();
    }

    /// <summary>Flashes the item in red, because it can't be placed there or is an obstacle for another item.</summary>
    public void TweenRed() => Tween(1, 0.5f, 0.15f, value => SetColor(new(1, value, value)), Ease.Linear).Repeat(2, back: true);

    /// <summary>Enlarges the item for a moment.</summary>
    /// <param name="delta">Increase in tenths of the normal size.</param>
    public void ShakeScaleUpDown(float delta, float duration)
    {
        float swollen = 1 + delta / 10;
        Tween(1, swollen, duration, size => Node.Swell = size).Then(() => Tween(swollen, 1, duration, size => Node.Swell = size));
    }

    /// <summary>If true, draws the layer above everything else.</summary>
    public void SetLiftUpTowardsCamera(bool isLifted)
    {
        _isLifted = isLifted;
        PutOnTop();
    }

    /// <param name="renderQueue">From 4000 on, the layer is drawn above everything else; -1 restores the default.</param>
    public void SetRenderQueue(int renderQueue)
    {
        _renderQueueOverride = renderQueue;
        PutOnTop();
    }

    void PutOnTop() => Node.IsOnTop = _isLifted || _renderQueueOverride >= FirstQueueOnTop;

    void Blink() =>
        _blinkTween = Tween(0, 0.5f, 1, value => SetColor(new(1 - value, 1, 1 - value)), Ease.Linear).Repeat(2, back: true).Then(() =>
    {
        if (_blinking) Blink();
    });
}
