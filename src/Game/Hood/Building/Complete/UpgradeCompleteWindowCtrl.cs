using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

public sealed class UpgradeCompleteWindowOptions : ClosableWindowOptions
{
    /// <summary>At its new level.</summary>
    public required Items.ItemConf itemConf;

    /// <summary>What there is to celebrate.</summary>
    public InfoWindowType infoWindowType = InfoWindowType.UpgradeComplete;

    /// <summary>Seconds without a press after which it closes by itself; 0 for never.</summary>
    public float autoCloseTimeout = __Config.IS_DEV_BUILD ? 0 : 20;

    /// <summary>It has gone, whichever way.</summary>
    public Action? onClose;

    /// <summary>Where its last button leads; null for nowhere.</summary>
    public Action? onShowMe;
}

/// <summary>
/// A building is done, somebody has learned his lesson, or something new has come to town: there it stands, and beside it what it brings.
/// </summary>
public sealed class UpgradeCompleteWindowCtrl : ClosableWindowCtrl, ITakesBackKey
{
    /// <summary>Lines on a page.</summary>
    const int Most = 4;

    /// <summary>Degrees to either side by which it turns: its front stays in sight.</summary>
    const float Swing = 32;

    /// <summary>Seconds until the first page stands, and from line to line.</summary>
    const float PageComes = 0.8f, LineGap = 0.12f;

    /// <summary>Seconds for something of which there is nothing to tell.</summary>
    const float Glance = 3;

    readonly Queue<(string Header, Action<UpgradeCompleteWidgetItemCtrl>[] Lines)> _pages = [];
    CharacterPrefabCtrl? _body;
    bool _isFirst;

    [Part] public ImageItemCtrl BackgroundAsset;
    [Part] public ModelView Picture;
    [Part] public ModelPictureCtrl Model;
    [Part] public Confetti Confetti;
    [Part] public Label TitleText, ItemName, Level, Header;

    /// <summary>What is said of something new.</summary>
    [Part] public Label Words;

    [Part] public Box DataList;
    [Part] public Button NextButton;

    /// <summary>The one that is open.</summary>
    public static UpgradeCompleteWindowCtrl? instance => Single<UpgradeCompleteWindowCtrl>.It;

    public BackKeyTurn BackKeyTurn => BackKeyTurn.Reward;

    public override void SetOptions(BaseComponentOptions? options)
    {
        Single<UpgradeCompleteWindowCtrl>.It = this;
        base.SetOptions(options);
        if (options is not UpgradeCompleteWindowOptions { itemConf: var item } own) return;
        bool isIntroduction = own.infoWindowType == InfoWindowType.Introduction, isNew = isIntroduction || item.masteryLevel == 0;
        BackgroundAsset.SetUrl(Items.instance.GetImageAssetUrl(RoomOf(own)));
        (TitleText.Text, ItemName.Text, Level.Text) = (isIntroduction ? "INTRODUCING" : isNew ? "BUILD COMPLETED!" : "UPGRADED!",
            item.locale.name.ToUpperInvariant(), $"{item.masteryLevel + 1}");
        TitleText.FontSize = isNew ? 66 : 90;
        Level.Active = item.masteries.Count > 1 && !isIntroduction;
        ItemName.Pad = ItemName.Pad with { Left = Level.Active ? 64 : ItemName.Pad.Right };
        (Words.Text, Words.Active) = (item.locale.description, isIntroduction);
        CollectPages(item, isNew);
        _isFirst = true;
        Turn();
        Show(isNew ? item : item.prevMastery ?? item);
        After(Motions.TitleLands, () =>
        {
            Show(item); // what it was becomes what it is
            if (_body is { prefabType: PrefabType.Character }) _body.Trigger("victory");
            Confetti.Play();
        });
    }

    public override void OnFinishHideAnimation()
    {
        base.OnFinishHideAnimation();
        if (GetOptions<UpgradeCompleteWindowOptions>() is not { } own) return;
        own.onClose?.Invoke();
        if (own.infoWindowType == InfoWindowType.UpgradeComplete) Explain(own.itemConf);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        NextButton.Click += Turn;
        Node.Press += static _ => { }; // nobody reaches through it into the hood
        Picture.Tween(0, MathF.Tau, 9, angle => Picture.Turn = Swing * MathF.Sin(angle), Ease.Linear).Repeat(int.MaxValue).InRealTime();
    }

    /// <summary>Red for what earns, blue for crew and guns, a curtain for what nobody has seen yet.</summary>
    static string RoomOf(UpgradeCompleteWindowOptions options) => options.infoWindowType switch
    {
        InfoWindowType.Introduction => "INTRODUCING_BG",
        InfoWindowType.ResearchComplete => "RESEARCH_COMPLETE_BG",
        _ => options.itemConf.sceneItemInfo.classType is ClassTypes.MobCamp or ClassTypes.MercCamp
            or ClassTypes.BossCamp or ClassTypes.Turret ? "RESEARCH_COMPLETE_BG" : "UPGRADE_COMPLETE_BG",
    };

    static void Explain(Items.ItemConf item)
    {
        if (TutorialManager.instance.tutorialActive || !UIController.NeedsExplanation(item)) return;
        string text = item.locale.Get("dbldc");
        int pages = text.Split(UIController.PageBreak).Length;
        UIController.instance?.ShowFAQDialouges(text, callback: () => { if (--pages == 0) BoardingGuide.Show(item); });
    }

    void Show(Items.ItemConf item)
    {
        Model.Show(item);
        Picture.Look = Model.Model;
        if (_body is null && CharacterPrefabs.Animate(Model.Model) is { } body) See(body, item);
        if (_body?.IsPortrait == true) Model.Model = ""; // with room to leap he is smaller than on the picture that would stand in for him
    }

    /// <summary>People live, and one looks them in the face; guns look round.</summary>
    void See(CharacterPrefabCtrl body, Items.ItemConf item)
    {
        const float Leap = 0.2f;
        _body = Picture.Model.Attach(body);
        var (angle, room) = (PreviewAngle.Of(body, item, GetOptions<UpgradeCompleteWindowOptions>()!.infoWindowType), Picture.Diorama);
        (room.Pitch, room.Camera.FieldOfView) = (angle.Pitch, angle.Field);
        if (body.IsPortrait) (room.IsPortrait, room.Air) = (true, Leap);
    }

    void CollectPages(Items.ItemConf item, bool isNew)
    {
        var mode = isNew ? SceneItemInfoModes.Info : SceneItemInfoModes.Upgrade;
        _pages.Clear();
        foreach (var facts in new ItemFacts(item, isNew ? null : item.prevMastery,
            new() { mode = mode, showOnlyUpdates = !isNew }).All().Chunk(Most))
            _pages.Enqueue(("STATS",
                Array.ConvertAll(facts, static fact => (Action<UpgradeCompleteWidgetItemCtrl>)(line => line.Show(fact)))));
        foreach (var unlocks in Unlocks.Of(item).Chunk(Most))
            _pages.Enqueue(("UNLOCKED",
                Array.ConvertAll(unlocks, static unlock => (Action<UpgradeCompleteWidgetItemCtrl>)(line => line.Show(unlock)))));
        if (_pages.Count == 0) _pages.Enqueue(("", [])); // to be looked at, and no more
    }

    /// <summary>The next page, or the end.</summary>
    void Turn()
    {
        if (!_pages.TryDequeue(out var page))
        {
            Close();
            GetOptions<UpgradeCompleteWindowOptions>()?.onShowMe?.Invoke();
            return;
        }
        Header.Text = page.Header;
        DataList.DestroyChildren();
        float start = _isFirst ? PageComes : 0;
        for (int i = 0; i < page.Lines.Length; i++)
        {
            var line = Templates.UpgradeCompleteWidgetItem.Create(DataList);
            page.Lines[i](line);
            line.Appear(start + i * LineGap);
        }
        NextButton.Text = _pages.Count > 0 ? "NEXT" : GetOptions<UpgradeCompleteWindowOptions>()?.onShowMe is null ? "FINISH" : "SHOW ME";
        _isFirst = false;
        float patience = page.Lines.Length == 0 && !Words.Active ? Glance
            : GetOptions<UpgradeCompleteWindowOptions>()?.autoCloseTimeout ?? 0;
        if (patience > 0) After(patience, Close, key: "Celebrated");
    }
}

public sealed class UpgradeCompleteWidgetItemCtrl : DataListItemCtrl
{
    [Part] public Image Icon;
    [Part] public ModelPictureCtrl Model;
    [Part] public Label StatName, StatValue, Gain;

    Func<float, string>? _between;

    public void Show(SceneItemInfoStatItemOptions fact)
    {
        _between = fact.Between;
        (Icon.Sprite, StatName.Text, StatValue.Text) = (Sprite.Named(fact.icon), fact.name, fact.value);
        (Gain.Text, Gain.Active) = (fact.gain ?? "", fact.gain is not null);
    }

    public void Show(Unlock unlock)
    {
        Model.Show(unlock.Item);
        string news = unlock.IsFirst ? "New in your catalogue" : unlock.Count > 0 ? "You can build more"
            : unlock.Item.masteryLevel > 0 ? $"Can reach level {unlock.Item.masteryLevel + 1}"
            : unlock.Item.sceneItemInfo.isWalkable ? "Ready to be hired" : "Can be built now";
        (StatName.Text, StatValue.Text) = (news, unlock.Item.locale.name);
        (Gain.Text, Gain.Active) = ($"+{unlock.Count}", unlock.Count > 0);
    }

    /// <summary>Slides in, and is heard. Then the number rises from what it was to what it is now.</summary>
    public void Appear(float delay)
    {
        const float Look = 0.45f; // at the old one
        Node.Alpha = 0;
        After(delay, () =>
        {
            UiSounds.Play("number_scroll");
            Tween(0, 1, 0.15f, alpha => Node.Alpha = alpha).InRealTime();
            Tween(60, 0, 0.25f, x => Node.Offset = new(x, 0), Ease.BackOut).InRealTime();
        });
        if (_between is not null) After(delay + Look, Rise);
    }

    void Rise()
    {
        const float Counting = 0.8f, Beat = 0.09f;
        float heard = 0;
        Tween(0, 1, Counting, way =>
        {
            StatValue.Text = _between!(way);
            if (way < heard + Beat) return;
            heard = way;
            UiSounds.Play("number_scroll");
        }, Ease.CubicOut).InRealTime().Then(() =>
        {
            (StatValue.Color, StatValue.Pivot) = (Hue.Lime, new(0, 0.5f));
            Tween(1.3f, 1, 0.25f, size => StatValue.Scale = new(size), Ease.BackOut).InRealTime();
        });
    }
}
