namespace Game;

/// <summary>Options of a button in a <see cref="ButtonSetCtrl"/>.</summary>
public class ButtonSetButtonOptions : BaseComponentOptions
{
    /// <summary>For use by the caller.</summary>
    public int index;

    /// <summary>If empty, the text from the template is used.</summary>
    public string? text;

    public float textSize = -1;

    /// <summary>Name of an icon in the game, and address of a picture to load.</summary>
    public string? iconSprite, iconUrl;

    public int iconPreferredHeight = -1;

    /// <summary>Updated by the set.</summary>
    public bool selected;

    public bool interactable = true;
    public int width = -1, height = -1;

    /// <summary>Identifies the button in <see cref="ButtonSetCtrl.SelectButton(string)"/>.</summary>
    public string? buttonId;

    public string? analyticsEvent, analyticsId;

    /// <summary>If empty, the badge is hidden.</summary>
    public string? badgeText;

    public bool clearBadgeOnSelection;

    /// <summary>Uses a less conspicuous badge, because there is nothing to collect at the moment.</summary>
    public bool isBadgeQuiet;
    public bool useRoundTexture;
    public bool visible = true;

    /// <summary>Shows the text in bold while the button is selected.</summary>
    public bool changeTextStyle;

    /// <summary>For windows with a scroll bar at the bottom: hides it while this button is selected.</summary>
    public bool hideInfoScrollbar;
}

public class ButtonSetOptions : WidgetItemOptions
{
    public ButtonSetButtonOptions[] buttons = [];
    public Template<ButtonSetButtonCtrl>? buttonPrefab;
    public Template<Box>? seperatorPrefab;

    /// <summary>Selects a button at the start: the last one with <see cref="ButtonSetButtonOptions.selected"/>, or the first one.</summary>
    public bool autoSelectDefault = true;

    /// <summary>Creates the buttons one after the other, at the start and when they are updated.</summary>
    public bool defferedInit = true, defferedRefresh = true;

    /// <summary>Each click selects the next button, and the first one after the last.</summary>
    public bool toggleButtonMode;
}
