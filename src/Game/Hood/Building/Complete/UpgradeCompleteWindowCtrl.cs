using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

public sealed class UpgradeCompleteWindowOptions : ClosableWindowOptions
{
    /// <summary>The item at its new level.</summary>
    public required Items.ItemConf itemConf;

    public InfoWindowType infoWindowType = InfoWindowType.UpgradeComplete;

    /// <summary>Seconds without a click after which the page closes by itself; 0 for never.</summary>
    public float autoCloseTimeout = __Config.IS_DEV_BUILD ? 0 : 20;

    /// <summary>Called when the page has been closed, by the player or by itself.</summary>
    public Action? onClose;

    /// <summary>Called by the last button, to lead the player to the item; null if the button only closes the page.</summary>
    public Action? onShowMe;
}

/// <summary>
/// Celebrates a finished building, a completed research or a new item.
/// Shows the item beside its new stats and everything that it unlocks.
/// </summary>
public sealed class UpgradeCompleteWindowCtrl : ClosableWindowCtrl, ITakesBackKey
{
    /// <summary>Maximum number of lines on a page.</summary>
    const int Most = 4;

    /// <summary>Maximum angle by which the item turns to either side, in degrees. Its front always remains visible.</summary>
    const float MaxTurnAngle = 32;

    /// <summary>Seconds until the first line appears, and seconds between two lines.</summary>
    const float PageComes = 0.8f, LineGap = 0.12f;

    /// <summary>Seconds until the page closes by itself if there is nothing to read.</summary>
    const float EmptyPageSeconds = 3;

    readonly Queue<(string Header, Action<UpgradeCompleteWidgetItemCtrl>[] Lines)> _pages = [];
    CharacterPrefabCtrl? _body;
    bool _isFirst;

    [Part] public ImageItemCtrl BackgroundAsset;
    [Part] public ModelView Picture;
    [Part] public ModelPictureCtrl Model;
    [Part] public Confetti Confetti;
    [Part] public Label TitleText, ItemName, Level, Header;

    /// <summary>Description of a new item.</summary>
    [Part] public Label Words;

    [Part] public Box DataList;
    [Part] public Button NextButton;

    /// <summary>The open page; null if there is none.</summary>
    public static UpgradeCompleteWindowCtrl? instance => Single<UpgradeCompleteWindowCtrl>.It;

    public BackKeyPriority BackKeyTurn => BackKeyPriority.Reward;

    public override void SetOptions(BaseComponentOptions? options)
    {
        Single<UpgradeCompleteWindowCtrl>.It = this;
        base.SetOptions(options);
        if (options is not UpgradeCompleteWindowOptions { itemConf: var item } own) return;
        bool isIntroduction = own.infoWindowType == InfoWindowType.Introduction, isNew = isIntroduction || item.masteryLevel == 0;
        BackgroundAsset.SetUrl(Items.instance.GetImageAssetUrl(BackgroundOf(own)));
        (TitleText.Text, ItemName.Text, Level.Text) = (isIntroduction ? "INTRODUCING" : isNew ? "BUILD COMPLETED!" : "UPGRADED!",
            item.locale.name.ToUpperInvariant(), $"{item.masteryLevel + 1}");
        TitleText.FontSize = isNew ? 66 : 90;
        Level.Active = item.masteries.Count > 1 && !isIntroduction;
        ItemName.Pad = ItemName.Pad with { Left = Level.Active ? 64 : ItemName.Pad.Right };
        (Words.Text, Words.Active) = (item.locale.description, isIntroduction);
        UnseenPages.Remove(item);
        if (own.infoWindowType == InfoWindowType.UpgradeComplete) BuildingExplanation.Expect(item);
        CollectPages(item, isNew);
        _isFirst = true;
        Turn();
        Show(isNew ? item : item.prevMastery ?? item);
        After(Motions.TitleLands, () =>
        {
            Show(item); // replaces the previous level with the new one
            if (_body is { prefabType: PrefabType.Character }) _body.Trigger("victory");
            Confetti.Play();
        });
    }

    public override void OnFinishHideAnimation()
    {
        base.OnFinishHideAnimation();
        if (GetOptions<UpgradeCompleteWindowOptions>() is not { } own) return;
        own.onClose?.Invoke();
        if (own.infoWindowType == InfoWindowType.UpgradeComplete) BuildingExplanation.Show(own.itemConf);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        NextButton.Click += Turn;
        Node.Press += static _ => { }; // blocks clicks on the hood behind the page
        Picture.Tween(0, MathF.Tau, 9, angle => Picture.Turn = MaxTurnAngle * MathF.Sin(angle), Ease.Linear)
            .Repeat(int.MaxValue).InRealTime();
    }

    /// <summary>
    /// Returns the background: red for buildings that earn something, blue for camps and guns, and a curtain for new items.
    /// </summary>
    static string BackgroundOf(UpgradeCompleteWindowOptions options) => options.infoWindowType switch
    {
        InfoWindowType.Introduction => "INTRODUCING_BG",
        InfoWindowType.ResearchComplete => "RESEARCH_COMPLETE_BG",
        _ => options.itemConf.sceneItemInfo.classType is ClassTypes.MobCamp or ClassTypes.MercCamp
            or ClassTypes.BossCamp or ClassTypes.Turret ? "RESEARCH_COMPLETE_BG" : "UPGRADE_COMPLETE_BG",
    };

    void Show(Items.ItemConf item)
    {
        Model.Show(item);
        Picture.Look = Model.Model;
        if (_body is null && CharacterPrefabs.Animate(Model.Model) is { } body) ShowFigure(body, item);
        if (_body?.IsPortrait == true) Model.Model = ""; // the picture would be larger than the figure, which needs room to jump
    }

    /// <summary>Shows the animated figure of an item, and sets up the camera for it.</summary>
    void ShowFigure(CharacterPrefabCtrl body, Items.ItemConf item)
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
        if (_pages.Count == 0) _pages.Enqueue(("", [])); // there is nothing to read
    }

    /// <summary>Shows the next lines, or closes the page after the last ones.</summary>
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
        float patience = page.Lines.Length == 0 && !Words.Active ? EmptyPageSeconds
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

    /// <summary>Slides the line in with a sound. If the value has changed, it then counts from the old value to the new one.</summary>
    public void Appear(float delay)
    {
        const float Look = 0.45f; // seconds before the old value changes
        Node.Alpha = 0;
        After(delay, () =>
        {
            UiSounds.Play("number_scroll");
            Tween(0, 1, 0.15f, alpha => Node.Alpha = alpha).InRealTime();
            Tween(60, 0, 0.25f, x => Node.Offset = new(x, 0), Ease.BackOut).InRealTime();
        });
        if (_between is not null) After(delay + Look, CountUp);
    }

    void CountUp()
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
