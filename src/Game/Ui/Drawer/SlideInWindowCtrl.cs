namespace Game;

public class SlideInWindowOptions : ClosableWindowOptions
{
    /// <summary>Closes the drawer when the options are applied. Otherwise, it keeps its state.</summary>
    public bool closeOnInit;
}

/// <summary>
/// A drawer at the left edge of the screen. Its handle can be clicked or dragged, and is partly hidden while a menu is open.
/// </summary>
public class SlideInWindowCtrl : ClosableWindowCtrl
{
    const float SlideSeconds = 0.2f, TuckSeconds = 0.5f;

    /// <summary>Distance in units by which the handle is hidden while a menu is open.</summary>
    const float RetractDistance = 20;

    /// <summary>An open drawer stays open if more than this fraction of it is visible when the player releases it.</summary>
    const float MinOpenFraction = 0.8f;

    [Part] public Box ContentOffset, Content, HandleButton;

    Tween? _lastTween;
    float _showPercentage, _dragFrom, _deltaPercentage;
    bool _isDragging, _isOpen, _isRetracted;

    /// <summary>Raised with true when the drawer is completely open, and with false when it is closed.</summary>
    public Signal<bool> OnSliderOpenClose;

    public bool isOpen() => _isOpen;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        Node.LayoutNow();
        SetShowPercentage(options is SlideInWindowOptions { closeOnInit: true } ? 0 : _showPercentage);
        if (MetroOverlayManager.instance is { } menus) menus.OnWindowEvent += OnMenuEvent;
    }

    public void SetOpen(bool isOpen)
    {
        if (isOpen) SetRetracted(false);
        ShowWithAnimation(isOpen ? 1 : 0);
    }

    /// <summary>Opens or closes the drawer. If the handle is partly hidden, the click only brings it back.</summary>
    public void OnClickHandleButton()
    {
        if (_showPercentage != 0) ShowWithAnimation(0);
        else if (_isRetracted) SetRetracted(false);
        else ShowWithAnimation(1);
    }

    /// <summary>Called when the drawer is completely open or closed.</summary>
    protected virtual void _SetSliderState(bool isOpen)
    {
        _isOpen = isOpen;
        HandleButton.Get<Animator>()?.Set("Selected", isOpen);
        OnSliderOpenClose.Raise(isOpen);
        if (!isOpen) CheckMenus();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        HandleButton.Click += OnClickHandleButton;
        HandleButton.DragStart += _ => _dragFrom = Content.Offset.X;
        HandleButton.Drag += OnDragHandleButton;
        HandleButton.DragEnd += _ => OnStopDragHandleButton();
    }

    void OnDragHandleButton(Pointer pointer)
    {
        if (!_isDragging && _showPercentage == 0 && _isRetracted)
        {
            SetRetracted(false);
            return;
        }
        _isDragging = true;
        _lastTween?.Cancel();
        float shown = (_dragFrom + pointer.Dragged.X) / Content.Size.X;
        _deltaPercentage = shown - _showPercentage;
        if (shown is >= 0 and <= 1) SetShowPercentage(shown);
    }

    /// <summary>Opens or closes the drawer, depending on the direction in which it was dragged last.</summary>
    void OnStopDragHandleButton()
    {
        if (!_isDragging) return;
        _isDragging = false;
        ShowWithAnimation(_deltaPercentage >= 0 && (_showPercentage > MinOpenFraction || !_isOpen) ? 1 : 0);
    }

    void ShowWithAnimation(float part)
    {
        _lastTween?.Cancel();
        if (_showPercentage == part)
        {
            SetShowPercentage(part);
            return;
        }
        if (part > _showPercentage) SoundController.instance.PlayWindowOpened(UiSounds.Open);
        else SoundController.instance.PlayWindowClosed();
        _lastTween = Tween(_showPercentage, part, SlideSeconds, SetShowPercentage);
    }

    void SetShowPercentage(float part)
    {
        _showPercentage = part;
        Content.Offset = new(Content.Size.X * part, 0);
        if (part == 0 && _isOpen) _SetSliderState(false);
        if (part == 1 && !_isOpen) _SetSliderState(true);
    }

    void OnMenuEvent(string what, ClosableWindowCtrl window) => CheckMenus();

    void CheckMenus() => SetRetracted(!_isOpen && MetroOverlayManager.instance?.GetWindowCount() > 0);

    void SetRetracted(bool isRetracted)
    {
        if (_isRetracted == isRetracted) return;
        _isRetracted = isRetracted;
        Tween(ContentOffset.Offset.X, isRetracted ? -RetractDistance : 0, TuckSeconds, x => ContentOffset.Offset = new(x, 0));
    }
}
