using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

/// <summary>The whole screen for one thing: it stands on a stage, left of it what it does, right of it what it costs.</summary>
public class SceneWindowCtrl : ClosableWindowCtrl
{
    readonly List<BaseComponent> _instancesRight = [], _instancesBottom = [], _instancesFloat = [], _instancesLeft = [];
    bool _isMinimized, _isOutdated;

    /// <summary>What is behind the stage.</summary>
    [Part] public ImageItemCtrl? Room;

    /// <summary>Of the building that the window belongs to.</summary>
    [Part] public Label? WindowLevel;

    [Part] public Image? WindowIcon;
    [Part] public MoneyCtrl? Money;

    /// <summary>The other pages of the same building.</summary>
    [Part] public Box? Pages;

    /// <summary>All between the money and the foot.</summary>
    [Part] public Box? Stage;

    [Part] public Box? ContentGroupStatic, ContentGroupFloat, ContentGroupBottom;

    public IReadOnlyList<BaseComponent> GetInstancesRight() => _instancesRight;

    public IReadOnlyList<BaseComponent> GetInstancesBottom() => _instancesBottom;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is SceneWindowOptions own) Apply(own);
    }

    /// <param name="level">As players count, from 1; 0 for a window without a building.</param>
    /// <param name="icon">For a window that belongs to no building.</param>
    public void ShowHead(string title, int level, Sprite? icon = null)
    {
        SetTitle(title.ToUpperInvariant());
        (WindowLevel!.Text, WindowLevel.Active) = ($"{level}", level > 0);
        (WindowIcon!.Sprite, WindowIcon.Active) = (icon, icon is not null);
        (TitleBox!.Active, TitleBox.Pad) = (title != "", new(WindowLevel.Active || WindowIcon.Active ? 0 : 20, 0, 20, 0));
    }

    /// <summary>Its colour tells whom the building serves: thugs, mercs, or the bosses and all others.</summary>
    static Style HeadOf(ClassTypes? building) => building switch
    {
        ClassTypes.MercTrain or ClassTypes.MercCamp or ClassTypes.Merc or ClassTypes.MercResearch => Styles.StageHeadMerc,
        ClassTypes.MobTrain or ClassTypes.MobCamp or ClassTypes.Mob or ClassTypes.MobResearch => Styles.StageHeadMob,
        _ => Styles.StageHeadBoss,
    };

    /// <param name="picture">A picture of the configuration, such as "PUB_TRAIN_BG".</param>
    public void ShowRoom(string picture) => Room!.SetUrl(Items.instance.GetImageAssetUrl(picture));

    /// <summary>Adds a tab for a page of the same building.</summary>
    /// <param name="picture">That of its button in the hood.</param>
    /// <param name="open">Leads there; null for the page that is open.</param>
    public void AddPage(string picture, Action? open) => Templates.PageTab.Create(Pages!).Show(picture, open);

    /// <summary>The foot takes its room from the stage only while there is something on it.</summary>
    /// <param name="height">In units; 0 for no foot.</param>
    public void SetFoot(float height) => Stage!.Margin = Stage.Margin with { Bottom = height > 0 ? height + FootGap : 16 };

    /// <summary>So does the line above the foot, while somebody is in it.</summary>
    public void ShowFloat(bool isShown)
    {
        ContentGroupFloat!.Active = isShown;
        SetFoot(ContentGroupBottom!.Height + (isShown ? FloatHeight : 0));
    }

    /// <summary>Another thing is chosen: all that tells of it shows it now.</summary>
    public void Choose(Items.ItemConf item)
    {
        foreach (var widget in _instancesRight.Concat(_instancesLeft).Concat(_instancesFloat))
        {
            if (widget is not SceneItemWidgetCtrl || widget.GetOptions<SceneItemWidgetOptions>() is not { } options) continue;
            options.itemConf = item;
            widget.SetOptions(options);
        }
    }

    /// <summary>What its building has become meanwhile is shown when it is back.</summary>
    public override void Minimize(bool status)
    {
        base.Minimize(status);
        _isMinimized = status;
        if (!status && _isOutdated) Renew();
    }

    /// <summary>Room for the title of the foot, and for a line above it.</summary>
    const float FootGap = 4, FloatHeight = 74;

    /// <summary>The edge of the sheet, less what hides behind it.</summary>
    const float SheetGap = 6;

    protected override void OnCreate()
    {
        base.OnCreate();
        Money?.Follow();
    }

    protected override void OnClosing()
    {
        base.OnClosing();
        App.Screen.All<SceneItemPreviewWidgetCtrl>().FindLast(static stage => stage.Up<SceneWindowCtrl>()?.IsWindowCloseCalled() == false)
            ?.TakeBack();
    }

    void Apply(SceneWindowOptions options)
    {
        var conf = options.parent?.itemConf;
        ShowHead(options.title ?? conf?.locale.name ?? "", conf is { masteries.Count: > 1 } ? conf.masteryLevel + 1 : 0,
            options.icon is { } icon ? Sprite.Named(icon) : null);
        TitleBox!.Style = HeadOf(conf?.sceneItemInfo.classType);
        if (options.backgroundImageAsset is { Length: > 0 } room) ShowRoom(room);
        foreach (var page in options.pages) AddPage(page.Picture, page.Open is { } open ? () => TurnTo(open) : null);
        Pages!.Margin = Pages.Margin with { Left = options.sheetWidth + SheetGap };
        ContentGroupBottom!.Height = options.footHeight;
        SetFoot(options.widgetsBottom.Count > 0 ? options.footHeight + (options.widgetsFloat.Count > 0 ? FloatHeight : 0) : 0);
        if (options is { parent: { } building, renew: not null }) building.OnLevelChanged += Renew;
        OnShow += _ => GetOptions()!.animate = true; // however it came, it leaves with a motion
        Build(ContentGroupStatic!, options.widgetsStatic, _instancesRight);
        Build(ContentGroup!, options.widgets, _instancesLeft);
        Build(ContentGroupFloat!, options.widgetsFloat, _instancesFloat);
        Build(ContentGroupBottom, options.widgetsBottom, _instancesBottom); // last: it chooses what the others show
    }

    void Renew()
    {
        _isOutdated = _isMinimized;
        if (!_isOutdated && !IsWindowCloseCalled()) TurnTo(GetOptions<SceneWindowOptions>()!.renew!);
    }

    /// <summary>All at once: a stage that fills up piece by piece looks slow.</summary>
    static void Build(Box group, List<ClosableWindowOptionsWidget> widgets, List<BaseComponent> instances)
    {
        foreach (var widget in widgets) instances.Add(widget.Create(group));
    }
}
