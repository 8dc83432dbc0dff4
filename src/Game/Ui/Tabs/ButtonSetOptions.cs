namespace Game;

/// <summary>One button of a <see cref="ButtonSetCtrl"/>.</summary>
public class ButtonSetButtonOptions : BaseComponentOptions
{
    /// <summary>The caller's own number for it.</summary>
    public int index;

    /// <summary>Without any, the template's text stays.</summary>
    public string? text;

    public float textSize = -1;

    /// <summary>A picture of the game, or the address of one.</summary>
    public string? iconSprite, iconUrl;

    public int iconPreferredHeight = -1;

    /// <summary>Kept up to date by the set.</summary>
    public bool selected;

    public bool interactable = true;
    public int width = -1, height = -1;

    /// <summary>For <see cref="ButtonSetCtrl.SelectButton(string)"/>.</summary>
    public string? buttonId;

    public string? analyticsEvent, analyticsId;

    /// <summary>Empty hides the badge.</summary>
    public string? badgeText;

    public bool clearBadgeOnSelection;

    /// <summary>It only reminds: there is nothing to take at the moment.</summary>
    public bool isBadgeQuiet;
    public bool useRoundTexture;
    public bool visible = true;

    /// <summary>Bold while it is selected.</summary>
    public bool changeTextStyle;

    /// <summary>For windows with a scroll bar at their foot, which ask the selected button.</summary>
    public bool hideInfoScrollbar;
}

public class ButtonSetOptions : WidgetItemOptions
{
    public ButtonSetButtonOptions[] buttons = [];
    public Template<ButtonSetButtonCtrl>? buttonPrefab;
    public Template<Box>? seperatorPrefab;

    /// <summary>A button is selected from the start: the last one that says so, else the first.</summary>
    public bool autoSelectDefault = true;

    /// <summary>One button after the other, at first and later on.</summary>
    public bool defferedInit = true, defferedRefresh = true;

    /// <summary>A click leads on to the next button, round and round.</summary>
    public bool toggleButtonMode;
}
