using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

/// <summary>A window that fills the screen: an item on a stage, with its stats on the left, and prices and actions on the right.</summary>
public class SceneWindowCtrl : ClosableWindowCtrl, IReplacesButtons
{
    readonly List<BaseComponent> _instancesRight = [], _instancesBottom = [], _instancesFloat = [], _instancesLeft = [];
    bool _isMinimized, _isOutdated;

    /// <summary>The background of the stage.</summary>
    [Part] public ImageItemCtrl? Room;

    /// <summary>Level of the building that the window belongs to.</summary>
    [Part] public Label? WindowLevel;

    [Part] public Image? WindowIcon;
    [Part] public MoneyCtrl? Money;

    /// <summary>Tabs for the pages of the same building.</summary>
    [Part] public Box? Pages;

    /// <summary>The area between the player's money at the top and the strip at the bottom.</summary>
    [Part] public Box? Stage;

    [Part] public Box? ContentGroupStatic, ContentGroupFloat, ContentGroupBottom;

    public IReadOnlyList<BaseComponent> GetInstancesRight() => _instancesRight;

    public IReadOnlyList<BaseComponent> GetInstancesBottom() => _instancesBottom;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is SceneWindowOptions own) Apply(own);
    }

    /// <param name="level">Level as shown to players, from 1; 0 for a window without a building.</param>
    /// <param name="icon">For windows without a building.</param>
    public void ShowHead(string title, int level, Sprite? icon = null)
    {
        SetTitle(title.ToUpperInvariant());
        (WindowLevel!.Text, WindowLevel.Active) = ($"{level}", level > 0);
        (WindowIcon!.Sprite, WindowIcon.Active) = (icon, icon is not null);
        (TitleBox!.Active, TitleBox.Pad) = (title != "", new(WindowLevel.Active || WindowIcon.Active ? 0 : 20, 0, 20, 0));
    }

    /// <summary>
    /// Returns the style of the title. Its colour depends on whom the building serves: thugs, mercenaries, or bosses and all others.
    /// </summary>
    static Style HeadOf(ClassTypes? building) => building switch
    {
        ClassTypes.MercTrain or ClassTypes.MercCamp or ClassTypes.Merc or ClassTypes.MercResearch => Styles.StageHeadMerc,
        ClassTypes.MobTrain or ClassTypes.MobCamp or ClassTypes.Mob or ClassTypes.MobResearch => Styles.StageHeadMob,
        _ => Styles.StageHeadBoss,
    };

    /// <param name="picture">Name of a picture in the catalogue, such as "PUB_TRAIN_BG".</param>
    public void ShowRoom(string picture) => Room!.SetUrl(Items.instance.GetImageAssetUrl(picture));

    /// <summary>Adds a tab for a page of the same building.</summary>
    /// <param name="picture">Icon of the page's button in the hood.</param>
    /// <param name="open">Opens the page; null for the page that is open.</param>
    public void AddPage(string picture, Action? open) => Templates.PageTab.Create(Pages!).Show(picture, open);

    /// <summary>Reserves space for the strip at the bottom, which reduces the size of the stage.</summary>
    /// <param name="height">In interface units; 0 without a strip.</param>
    public void SetFoot(float height) => Stage!.Margin = Stage.Margin with { Bottom = height > 0 ? height + FootGap : 16 };

    /// <summary>Shows or hides the queue above the strip. The queue also reduces the size of the stage.</summary>
    public void ShowFloat(bool isShown)
    {
        bool isChange = ContentGroupFloat!.Active != isShown && _instancesBottom.Count > 0; // otherwise the window is still being built
        ContentGroupFloat.Active = isShown;
        SetFoot(ContentGroupBottom!.Height + (isShown ? FloatHeight : 0));
        if (isChange) _instancesRight.OfType<SceneItemPreviewWidgetCtrl>().FirstOrDefault()?.GlideTo(isShown ? FloatHeight : -FloatHeight);
    }

    /// <summary>Called when another item is selected. All widgets show the new item.</summary>
    public void Choose(Items.ItemConf item)
    {
        foreach (var widget in _instancesRight.Concat(_instancesLeft).Concat(_instancesFloat))
        {
            if (widget is not SceneItemWidgetCtrl || widget.GetOptions<SceneItemWidgetOptions>() is not { } options) continue;
            options.itemConf = item;
            widget.SetOptions(options);
        }
    }

    /// <summary>If the level of the building has changed while the window was minimized, the window is updated when it returns.</summary>
    public override void Minimize(bool status)
    {
        base.Minimize(status);
        _isMinimized = status;
        if (!status && _isOutdated) After(0, Renew); // delayed, because this window may be about to close, too
    }

    /// <summary>Additional space for the title of the strip, and height of a queue above the strip, in interface units.</summary>
    const float FootGap = 4, FloatHeight = 74;

    /// <summary>Distance between the panel on the left and the tabs, in interface units.</summary>
    const float SheetGap = 6;

    protected override void OnCreate()
    {
        base.OnCreate();
        Money?.ShowCurrentPlayer();
    }

    protected override void OnClosing()
    {
        base.OnClosing();
        App.Screen.All<SceneItemPreviewWidgetCtrl>().FindLast(static stage => stage.Up<SceneWindowCtrl>()?.IsWindowCloseCalled() == false)
            ?.RestoreStage();
    }

    void Apply(SceneWindowOptions options)
    {
        ShowHead(options);
        TitleBox!.Style = HeadOf(options.parent?.itemConf?.sceneItemInfo.classType);
        if (options.backgroundImageAsset is { Length: > 0 } room) ShowRoom(room);
        ShowPages(options);
        Pages!.Margin = Pages.Margin with { Left = options.sheetWidth + SheetGap };
        ContentGroupBottom!.Height = options.footHeight;
        SetFoot(options.widgetsBottom.Count > 0 ? options.footHeight + (options.widgetsFloat.Count > 0 ? FloatHeight : 0) : 0);
        if (options.parent is { } building) building.OnLevelChanged += Renew;
        OnShow += _ => GetOptions()!.animate = true; // the window always closes with an animation
        Build(ContentGroupStatic!, options.widgetsStatic, _instancesRight);
        Build(ContentGroup!, options.widgets, _instancesLeft);
        Build(ContentGroupFloat!, options.widgetsFloat, _instancesFloat);
        Build(ContentGroupBottom, options.widgetsBottom, _instancesBottom); // must be last, because it selects the item for all others
    }

    void ShowHead(SceneWindowOptions options)
    {
        var conf = options.parent?.itemConf;
        ShowHead(options.title ?? conf?.locale.name ?? "", conf is { masteries.Count: > 1 } ? conf.masteryLevel + 1 : 0,
            options.icon is { } icon ? Sprite.Named(icon) : null);
    }

    void ShowPages(SceneWindowOptions options)
    {
        Pages!.DestroyChildren();
        foreach (var page in options.pages()) AddPage(page.Picture, page.Open is { } open ? () => ReplaceBy(open) : null);
    }

    /// <summary>Called when the level of the building has changed.</summary>
    void Renew()
    {
        if (IsWindowCloseCalled() || GetOptions<SceneWindowOptions>() is not { } options) return;
        _isOutdated = _isMinimized && options.reopen is not null;
        if (options.reopen is { } reopen)
        {
            if (!_isMinimized) ReplaceBy(reopen);
            return;
        }
        ShowHead(options);
        ShowPages(options);
    }

    /// <summary>Creates all widgets in the same frame, because a stage that is filled gradually looks slow.</summary>
    static void Build(Box group, List<ClosableWindowOptionsWidget> widgets, List<BaseComponent> instances)
    {
        foreach (var widget in widgets) instances.Add(widget.Create(group));
    }
}
