/*
 * Shows one button of a set from its options and reports clicks and drags to the ButtonSetCtrl
 * above it, which decides what gets selected. Options arrive through SetOptions and are applied as
 * a whole by Apply; SetSelected and UpdateBadge change single aspects later and write them back
 * into the same options object. Clicks and drags do not alter the look here: that follows when the
 * set changes the selection.
 */
namespace Game;

/// <summary>A button of a <see cref="ButtonSetCtrl"/>. Parts that the template lacks are ignored.</summary>
public class ButtonSetButtonCtrl : DataListItemCtrl
{
    /// <summary>
    /// The object that was passed in, not a copy, so changes made here are still there when the
    /// same options are applied again.
    /// </summary>
    ButtonSetButtonOptions _buttonOption = new();
    string? _templateText;
    Vector2 _dragPoseStart;

    [Part] public Label? Text;
    [Part] public Box? Button;
    [Part] public Animator? Animator;
    [Part] public Image? Icon;
    [Part] public ImageItemCtrl? Image;
    [Part] public Box? Badge;
    [Part] public Label? BadgeText;

    /// <summary>Style of the button and its text if it is not selected, and if it is selected.</summary>
    public Style? Normal, Lit;

    /// <summary>Name of the animator's parameter that is true while the button is selected.</summary>
    public string SelectedState = "Selected";

    /// <summary>
    /// Options of another type reach the base class only and leave the look as it is.
    /// </summary>
    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is DataListItemOptions { item: ButtonSetButtonOptions button }) Apply(button);
    }

    public void UpdateBadge(string? badgeText, bool isQuiet = false)
    {
        (_buttonOption.badgeText, _buttonOption.isBadgeQuiet) = (badgeText, isQuiet);
        // Must follow the assignment above, because ShowBadge reads text and style from the stored
        // options.
        ShowBadge(!string.IsNullOrEmpty(badgeText));
    }

    public void SetSelected(bool isSelected)
    {
        _buttonOption.selected = isSelected;
        ShowSelected(isSelected);
        // Fired on deselection only; selecting relies on the animator's parameter alone.
        if (!isSelected) Animator?.Trigger("Normal");
    }

    public virtual void OnClickButton()
    {
        if (GetOptions<DataListItemOptions>() is { } options) Up<ButtonSetCtrl>()?.OnClickButton(options);
    }

    public void OnBeginDrag() => _dragPoseStart = App.Pointer.Position;

    public void OnEndDrag()
    {
        // The distance is end minus start, so a drag from x = 100 to x = 130 gives +30. The set
        // ignores it unless it is in toggle mode and the distance exceeds its minimum; a positive
        // x then selects the next button.
        if (GetOptions<DataListItemOptions>() is { } options)
            Up<ButtonSetCtrl>()?.OnDragButton(options, App.Pointer.Position - _dragPoseStart);
    }

    void ShowSelected(bool isSelected)
    {
        Animator?.Set(SelectedState, isSelected);
        // Without a style for this state, button and text keep the style they have.
        if ((isSelected ? Lit : Normal) is not { } style) return;
        if (Button is not null) Button.Style = style;
        // The text takes the style without frame and padding, which belong to the button around
        // it.
        if (Text is not null) Text.Style = style with { Frame = null, Pad = null };
    }

    void Apply(ButtonSetButtonOptions options)
    {
        _buttonOption = options;
        if (Text is not null)
        {
            // Remembered once, before the first overwrite, so that later options with an empty
            // text bring back the template's text and not that of the previous options.
            _templateText ??= Text.Text;
            Text.Text = string.IsNullOrEmpty(options.text) ? _templateText : options.text;
            if (options.changeTextStyle) Text.Bold = options.selected;
        }
        // With clearBadgeOnSelection, a badge "3" is hidden while the button is selected, but its
        // text stays in the options, so it shows again when they are applied unselected.
        ShowBadge(!string.IsNullOrEmpty(options.badgeText) && !(options.selected && options.clearBadgeOnSelection));
        if (Button is not null) Button.Interactable = options.interactable;
        ShowSelected(options.selected);
        // Comes after ShowSelected, so that an explicit size is set on top of the style assigned
        // there. -1 leaves the size alone.
        if (Text is not null && options.textSize > -1) Text.FontSize = options.textSize;
        if (options.width != -1) Node.Width = options.width;
        if (options.height != -1) Node.Height = options.height;
        if (Icon is not null)
        {
            Icon.Active = options.iconSprite is not null;
            Icon.Sprite = options.iconSprite is { } name ? R.data.spriteCollection_Icons.GetSprite(name) : null;
            if (options.iconPreferredHeight != -1) Icon.Height = options.iconPreferredHeight;
        }
        if (Image is not null)
        {
            Image.Node.Active = !string.IsNullOrEmpty(options.iconUrl);
            if (Image.Node.Active) Image.SetUrl(options.iconUrl);
        }
        Node.Active = options.visible;
    }

    void ShowBadge(bool isShown)
    {
        if (Badge is not null) Badge.Active = isShown;
        if (BadgeText is null) return;
        // Updated even while the badge is hidden; the style is only chosen when it is shown.
        BadgeText.Text = _buttonOption.badgeText ?? "";
        if (isShown) BadgeText.Style = _buttonOption.isBadgeQuiet ? Styles.QuietBadge : Styles.Badge;
    }
}
