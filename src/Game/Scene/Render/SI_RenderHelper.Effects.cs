namespace Game;

/// <summary>How an item shows that something happens to it.</summary>
public sealed partial class SI_RenderHelper
{
    static readonly Color Chosen = new(0xFFED73);

    Tween? _shake, _color, _blink;
    bool _isBlinking;

    public bool IsSelected { get; private set; }

    /// <summary>It stands before everything else, with a rim of light.</summary>
    public void OnSetSelected(bool selected)
    {
        IsSelected = selected;
        if (SceneController.instance!.sceneMode == SceneModes.AssignEdit || Thing is not { } thing) return;
        (thing.IsOnTop, thing.Outline, thing.OutlineWidth) = (selected, Chosen, selected ? 3 : 0);
        if (selected) ShakeSelection();
    }

    /// <summary>It swells, and is itself again.</summary>
    public void ShakeSelection()
    {
        const float Seconds = 0.2f, Swollen = 1.2f;
        if (Thing is not { } thing) return;
        _shake?.Cancel();
        _shake = item.Tween(1, Swollen, Seconds, size => thing.Swell = size).Then(() =>
            _shake = item.Tween(Swollen, 1, Seconds, size => thing.Swell = size));
    }

    public void SetColor(Color color)
    {
        if (Thing is { } thing) thing.Tint = color;
    }

    /// <param name="startColor">White when there is none.</param>
    public void TweenColor(Color color, float duration, Color? startColor = null)
    {
        var from = startColor ?? Color.White;
        _color = item.Tween(0, 1, duration, part => SetColor(Color.Lerp(from, color, part)), Ease.Linear);
    }

    public void TweenColorCancel() => _color?.Cancel();

    /// <summary>It cannot stand there, or something else is in its way.</summary>
    public void TweenRed()
    {
        const float Seconds = 0.15f;
        item.Tween(1, 0.5f, Seconds, value => SetColor(new(1, value, value)), Ease.Linear).Repeat(2, back: true);
    }

    /// <summary>Goes green and white again. A turn that has begun is finished.</summary>
    public void SetBlinking(bool blinking)
    {
        _isBlinking = blinking;
        if (blinking && _blink is not { IsRunning: true }) Blink();
    }

    void Blink() => _blink = item.Tween(0, 0.5f, 1, value => SetColor(new(1 - value, 1, 1 - value)), Ease.Linear).Repeat(2, back: true).Then(() =>
    {
        if (_isBlinking) Blink();
    });
}
