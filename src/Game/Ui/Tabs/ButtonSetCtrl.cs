namespace Game;

/// <summary>A row of buttons of which one is selected.</summary>
public class ButtonSetCtrl : WidgetItemCtrl
{
    /// <summary>Value of the selected index if no button is selected.</summary>
    const int None = -99;

    /// <summary>Minimum distance in pixels that a button has to be dragged to select its neighbour.</summary>
    const float DragDistance = 10;

    int _selectedIndex = None;
    ButtonSetOptions _set = new();
    Tween? _lastTween;

    /// <summary>Raised with the index and the options of the button when another one has been selected, by the player or by code.</summary>
    public Signal<int, ButtonSetButtonOptions?> OnButtonSelect;

    /// <summary>Raised when the player has selected a button.</summary>
    public Signal<int, ButtonSetButtonOptions?> OnButtonClick;

    [Part] public DataListCtrl ButtonsList;

    /// <summary>Slides to the selected button and takes on its appearance.</summary>
    [Part] public ButtonSetButtonCtrl? SlideButton;

    public int GetSelectedIndex() => _selectedIndex;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is ButtonSetOptions set) Apply(set);
    }

    public virtual void SelectButton(string buttonId)
    {
        int index = Array.FindIndex(_set.buttons, button => button.buttonId == buttonId);
        if (index >= 0) SelectButton(index);
    }

    public virtual void SelectButton(int buttonIndex)
    {
        if (buttonIndex == _selectedIndex) return;
        int before = _selectedIndex;
        _selectedIndex = buttonIndex;
        for (int i = 0; i < _set.buttons.Length; i++) _set.buttons[i].selected = i == buttonIndex;
        var selected = buttonIndex >= 0 && buttonIndex < _set.buttons.Length ? _set.buttons[buttonIndex] : null;

        ButtonsList.GetInstance(buttonIndex)?.Refresh();
        if (before == None) RenderButtons();
        else if (ButtonsList.GetInstance(before) is ButtonSetButtonCtrl left)
        {
            left.SetSelected(false);
            left.Refresh();
        }
        if (SlideButton is not null)
        {
            SlideButton.SetOptions(new DataListItemOptions { item = selected });
            Run(Slide(SlideButton.Node));
        }
        OnButtonSelect.Raise(buttonIndex, selected);
    }

    /// <summary>Called by the buttons of this set.</summary>
    public void OnClickButton(DataListItemOptions clicked)
    {
        if (_set.toggleButtonMode)
        {
            int next = _selectedIndex + 1 < _set.buttons.Length ? _selectedIndex + 1 : 0;
            SelectButton(next);
            OnButtonClick.Raise(next, null);
        }
        else if (clicked.index != _selectedIndex)
        {
            SelectButton(clicked.index);
            OnButtonClick.Raise(clicked.index, clicked.item as ButtonSetButtonOptions);
        }
    }

    /// <summary>Called by a button of this set when it has been dragged.</summary>
    /// <param name="delta">Distance in pixels.</param>
    public void OnDragButton(DataListItemOptions dragged, Vector2 delta)
    {
        if (!_set.toggleButtonMode || MathF.Abs(delta.X) <= DragDistance) return;
        int next = _selectedIndex + MathF.Sign(delta.X);
        if (next >= 0 && next < _set.buttons.Length) SelectButton(next);
    }

    void Apply(ButtonSetOptions options)
    {
        (_set, _selectedIndex) = (options, None);
        if (options.autoSelectDefault) SelectButton(Math.Max(0, Array.FindLastIndex(options.buttons, static button => button.selected)));
        else RenderButtons();
    }

    void RenderButtons() => ButtonsList.RenderItems(new()
    {
        items = _set.buttons,
        componentPrefab = _set.buttonPrefab,
        seperatorPrefab = _set.seperatorPrefab,
        deffered = ButtonsList.GetInstances().Count == 0 ? _set.defferedInit : _set.defferedRefresh,
    });

    /// <summary>Waits one frame, because the positions of the buttons are only known after the next layout.</summary>
    IEnumerator<Wait> Slide(Box slider)
    {
        yield return Wait.Frame;
        _lastTween?.Cancel();
        if (ButtonsList.GetInstance(_selectedIndex) is not { } under) yield break;
        float to = slider.Offset.X + slider.Parent!.ToLocal(under.Node.WorldPosition).X - slider.Position.X;
        _lastTween = Tween(slider.Offset.X, to, 0.2f, x => slider.Offset = slider.Offset with { X = x }, Ease.SineOut);
    }
}
