using Catalogue;

namespace Game;

public sealed class SceneItemPreviewWidgetOptions : SceneItemWidgetOptions
{
    public SceneItemInfoModes mode = SceneItemInfoModes.Info;

    /// <summary>What lies left and right of the thing, in units. Null for the usual panels.</summary>
    public (float Left, float Right)? panels;

    /// <summary>Units that have to stay free below the panel at the right.</summary>
    public float footRoom;

    /// <summary>Leads to a page with nothing else on it.</summary>
    public bool showInfoButton;

    /// <summary>Above what is still needed, and below it.</summary>
    public List<ClosableWindowOptionsWidget> widgetsTop = [], widgetsBottom = [];
}

/// <summary>
/// The thing itself in the light, as large as the stage allows; at the right what it still needs, and what can be done with it.
/// </summary>
public sealed class SceneItemPreviewWidgetCtrl : SceneItemWidgetCtrl
{
    readonly List<BaseComponent> _instancesTop = [], _instancesBottom = [];
    Items.ItemConf? _lastItemConf;
    Routine? _coming;
    bool _isLearning, _isCheering;

    /// <summary>The one that was set up last.</summary>
    public static SceneItemPreviewWidgetCtrl? instance => Single<SceneItemPreviewWidgetCtrl>.It;

    [Part] public Box Hero, Waiting, Before, Side, ContentGroupTop, Requirements, ContentGroupBottom;
    [Part] public Button InfoButton;
    [Part] public ModelView Picture;

    /// <summary>From the level that is there to the next one: green when nothing stands in between, money aside.</summary>
    [Part] public Image Way;
    [Part] public ModelPictureCtrl Thumb, ThumbBefore;
    [Part] public Label LevelAfter, LevelBefore;

    /// <summary>The thing itself, which can be turned; the large picture stands in until it is there.</summary>
    static CharactersTargetSceneCtrl? Turning =>
        TargetSceneManager.instance.CreateGetTargetScene("CharacterTargetScene_3DBackground") as CharactersTargetSceneCtrl;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        Single<SceneItemPreviewWidgetCtrl>.It = this;
        if (options is SceneItemPreviewWidgetOptions { itemConf: not null } own) Apply(own);
    }

    /// <summary>Whoever stands there is glad about something.</summary>
    public void Rejoice() => Turning?.CurrentCharacter?.Trigger("victory");

    /// <summary>The window makes room for the thing alone, and is back when the player has seen it.</summary>
    public void OnClickInfoButton()
    {
        if (_lastItemConf is not { } item || Up<SceneWindowCtrl>() is not { } window) return;
        window.Minimize(true);
        UIController.instance?.ShowSceneItemPreviewWindow(WhoIs(item)!, () =>
        {
            if (!window.IsGone) window.Minimize(false);
            if (!IsGone) Refresh();
        }, window.GetOptions<SceneWindowOptions>()?.backgroundImageAsset);
    }

    /// <summary>All stages share one scene. Whatever lay over this one has shown its own thing there.</summary>
    public void TakeBack()
    {
        if (GetOptions<SceneItemPreviewWidgetOptions>() is not { itemConf: { } item } options) return;
        Embody(options, WhoIs(item)!);
        Turning?.ResetZoomState(); // there he may have looked from near
        Turning?.ShowResearchEffect(_isLearning);
        ShowRequirements();
    }

    protected override void OnCreate()
    {
        User.instance.OnStatsUpdate += ShowRequirements; // he may have become rich meanwhile
        // or a line has become shorter
        if (SceneController.instance is { } scene) scene.trainingHelper.OnTrainingQueueUpdate += _ => ShowRequirements();
        App.Screen.Resized += Fit;
    }

    /// <summary>Between two wide panels it is smaller, so that nothing of it lies below them.</summary>
    void Fit()
    {
        const float Widest = 620;
        if (GetOptions<SceneItemPreviewWidgetOptions>() is { panels: var (left, right) })
            Picture.Width = MathF.Min(Widest, App.Screen.Width - left - right);
    }

    void Apply(SceneItemPreviewWidgetOptions options)
    {
        var item = options.itemConf!;
        InfoButton.Active = options.showInfoButton;
        if (options.panels is var (left, right)) Hero.Margin = Hero.Margin with { Left = left, Right = right };
        Fit();
        if (options.footRoom > 0) Side.Margin = Side.Margin with { Bottom = options.footRoom };
        bool isNew = item != _lastItemConf;
        var (shown, before) = (WhoIs(item)!, WhoIs(_lastItemConf));
        _lastItemConf = item;
        if (isNew)
        {
            Thumb.WithoutCard = shown.sceneItemInfo.isWalkable; // of somebody it shows only a head
            Thumb.Show(shown, EmblemOf(options));
            Embody(options, shown);
            _coming?.Stop();
            _coming = Run(Come(dropsIn: options.mode != SceneItemInfoModes.Upgrade));
            if (shown.sceneItemInfo.isWalkable)
                SoundController.instance.PlaySoundAsset(shown.soundInfo.dropSoundAsset, null, isSceneSound: false);
        }
        bool isStep = options.mode == SceneItemInfoModes.Upgrade && item.prevMastery is not null;
        Before.Active = LevelAfter.Active = isStep;
        if (isStep)
        {
            ThumbBefore.Show(item.prevMastery);
            (LevelBefore.Text, LevelAfter.Text) = ($"{item.masteryLevel}", $"{item.masteryLevel + 1}");
        }
        if (isNew && shown.itemId != before?.itemId) _isLearning = _isCheering = false; // that was somebody else
        if (_isLearning && !IsLearning(options)) Cheer();
        _isLearning = IsLearning(options);
        Turning?.ShowResearchEffect(_isLearning);
        Fill(ContentGroupTop, options.widgetsTop, _instancesTop, item);
        Fill(ContentGroupBottom, options.widgetsBottom, _instancesBottom, item);
        ShowRequirements();
        Side.Active = ContentGroupTop.Active || Requirements.Active || ContentGroupBottom.Active;
    }

    static void Embody(SceneItemPreviewWidgetOptions options, Items.ItemConf shown) =>
        Turning?.CreateGetCharacterFromPrefab(shown.data["C"]?["prvp"]?.Text + EmblemOf(options), shown);

    /// <summary>A gang's house wears its colours.</summary>
    static string EmblemOf(SceneItemPreviewWidgetOptions options) =>
        options.mode == SceneItemInfoModes.Info && options.parent?.gangHelper?.Emblem is { } its ? $"/{its}" : "";

    /// <summary>Whom a research makes better, or the thing itself.</summary>
    static Items.ItemConf? WhoIs(Items.ItemConf? item) => item?.researchInfo?.linkedUnitConf ?? item;

    /// <summary>He has learned his lesson. Only then he sees that there is another one, for which he may have to wait.</summary>
    void Cheer()
    {
        const float Seconds = 3;
        _isCheering = true;
        After(Seconds, () =>
        {
            _isCheering = false;
            ShowRequirements();
        }, key: "Cheer");
    }

    /// <summary>What is shown is being researched in the building right now.</summary>
    static bool IsLearning(SceneItemPreviewWidgetOptions options) =>
        options.itemConf!.researchInfo is not null
            && options.parent?.researchHelper?.GetActiveResearchConfig()?.itemId == options.itemConf.itemId;

    /// <summary>Pieces are made once, and told of each thing that is chosen later.</summary>
    static void Fill(Box group, List<ClosableWindowOptionsWidget> widgets, List<BaseComponent> instances, Items.ItemConf item)
    {
        group.Active = widgets.Count > 0;
        for (int i = 0; i < widgets.Count; i++)
        {
            if (widgets[i].options is SceneItemWidgetOptions its) its.itemConf = item;
            if (i >= instances.Count) instances.Add(widgets[i].Create(group));
            else if (widgets[i].options is { } options) instances[i].SetOptions(options);
        }
    }

    /// <summary>What is missing stands where the eye is on its way to the button; what is there already gets its tick.</summary>
    void ShowRequirements()
    {
        if (GetOptions<SceneItemPreviewWidgetOptions>() is not { itemConf: { } item } options) return;
        Requirements.DestroyChildren();
        bool isTold = options.mode != SceneItemInfoModes.Info && !TutorialManager.instance.tutorialActive
            && WhoIs(item)!.sceneItemInfo.classType != Items.SceneItemInfoClassTypes.MiscUnit
            && !IsLearning(options)
            && (item.researchInfo is null || !SceneController.instance!.researchHelper.IsReasearchMaxed(item.itemId));
        var unmet = isTold
            ? SceneController.instance!.itemsHelper.EvalItemBuildRequirements(item,
                options.parent, options.mode, checkResources: false) : [];
        ShowLocked(!_isCheering && unmet.Exists(static need => need.IsLock));
        (Way.Tint, Way.Effect) = unmet.Count > 0 ? (Color.White, Effect.Grey) : (Hue.Lime, Effect.None);
        if (isTold)
        {
            foreach (var need in unmet) ShowMissing(need, Ways.To(need, options.parent));
            if (unmet.Count == 0 && item.researchInfo?.requireResearchCentre is { } workshop) ShowMet(workshop);
            else if (unmet.Count == 0) foreach (var (needed, _) in item.info.requireItems) ShowMet(needed);
        }
        Requirements.Active = Requirements.Children.Length > 0;
    }

    /// <param name="way">Leads to it through the hood; null when the player has to find it himself.</param>
    void ShowMissing(Unmet need, Action? way)
    {
        var line = (way is null ? Templates.NeedLine : Templates.NeedWay).Create(Requirements);
        line.Show(need.Text, isMet: false);
        if (way is null) return;
        line.Node.Click += () =>
        {
            Close();
            way();
        };
    }

    void ShowMet(Items.ItemConf needed) =>
        Templates.NeedLine.Create(Requirements).Show($"{needed.locale.name} Level {needed.masteryLevel + 1}", isMet: true);

    /// <summary>What he cannot have yet has no colours.</summary>
    void ShowLocked(bool isLocked)
    {
        Picture.Effect = isLocked ? Effect.Grey : Effect.None; // until the body is there
        if (Turning is { } scene) scene.SceneCameraGrayscale = isLocked;
    }

    /// <summary>
    /// As soon as there is anything to see of it, as a body or on its large picture. What stood there before waits a moment for that, but
    /// not so long that it seems to have the new name: then a house is seen on its card, and for somebody the stage is empty. If that
    /// lasts, a sign says that he is on his way.
    /// </summary>
    IEnumerator<Wait> Come(bool dropsIn)
    {
        const float Patience = 0.12f, Lasting = 0.4f;
        Picture.IsOutdated = true;
        double end = App.Clock.RealTime + Patience;
        while (Picture.IsOutdated && Thumb.IsComing && (Thumb.WithoutCard || App.Clock.RealTime < end))
        {
            if (App.Clock.RealTime >= end) Picture.Alpha = 0;
            Waiting.Active = App.Clock.RealTime >= end + Lasting;
            yield return Wait.Frame;
        }
        Waiting.Active = false;
        if (Picture.IsOutdated) Picture.ShowSprite();
        else if (Thumb.IsComing && Thumb.WithoutCard) Picture.Sprite = null; // still that of the one before, who would fade into this one
        Picture.Alpha = 1;
        if (!dropsIn) yield break;
        Picture.Tween(60, 0, 0.25f, y => Picture.Offset = new(0, y), Ease.BackOut).InRealTime();
        Picture.Tween(0.3f, 1, 0.12f, alpha => Picture.Alpha = alpha).InRealTime();
    }
}
