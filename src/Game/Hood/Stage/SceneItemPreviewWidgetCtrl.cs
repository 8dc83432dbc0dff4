using Catalogue;

namespace Game;

public sealed class SceneItemPreviewWidgetOptions : SceneItemWidgetOptions
{
    public SceneItemInfoModes mode = SceneItemInfoModes.Info;

    /// <summary>Width of the panels to the left and right of the item, in interface units. Null for the standard panels.</summary>
    public (float Left, float Right)? panels;

    /// <summary>Free space below the panel on the right, in interface units.</summary>
    public float footRoom;

    /// <summary>Shows a button that opens a page with the item alone.</summary>
    public bool showInfoButton;

    /// <summary>Widgets above and below the list of requirements.</summary>
    public List<ClosableWindowOptionsWidget> widgetsTop = [], widgetsBottom = [];
}

/// <summary>The item on the stage, as large as possible. The panel on the right shows missing requirements and possible actions.</summary>
public sealed class SceneItemPreviewWidgetCtrl : SceneItemWidgetCtrl
{
    readonly List<BaseComponent> _instancesTop = [], _instancesBottom = [];
    Items.ItemConf? _lastItemConf;
    Routine? _coming;
    bool _isLearning, _isCheering;

    /// <summary>The instance that was set up last.</summary>
    public static SceneItemPreviewWidgetCtrl? instance => Single<SceneItemPreviewWidgetCtrl>.It;

    [Part] public Box Hero, Waiting, Before, Side, ContentGroupTop, Requirements, ContentGroupBottom;
    [Part] public Button InfoButton;
    [Part] public ModelView Picture;

    /// <summary>Arrow from the current level to the next one; green if all requirements are met, resources aside.</summary>
    [Part] public Image Way;
    [Part] public ModelPictureCtrl Thumb, ThumbBefore;
    [Part] public Label LevelAfter, LevelBefore;

    /// <summary>The scene with the model, which the player can turn. A picture is shown until the model has been loaded.</summary>
    static CharactersTargetSceneCtrl? ModelScene =>
        TargetSceneManager.instance.CreateGetTargetScene("CharacterTargetScene_3DBackground") as CharactersTargetSceneCtrl;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        Single<SceneItemPreviewWidgetCtrl>.It = this;
        if (options is SceneItemPreviewWidgetOptions { itemConf: not null } own) Apply(own);
    }

    /// <summary>Plays the victory animation of the unit on the stage.</summary>
    public void Rejoice() => ModelScene?.CurrentCharacter?.Trigger("victory");

    /// <summary>Moves the item to its new place after the height of the stage has changed.</summary>
    /// <param name="lost">Interface units by which the stage has become lower; negative if it has become higher.</param>
    public void GlideTo(float lost) =>
        Hero.Tween(-lost, 0, 0.2f, bottom => Hero.Margin = Hero.Margin with { Bottom = bottom }, Ease.CubicOut).InRealTime();

    /// <summary>Opens a page with the item alone, and hides this window until that page is closed.</summary>
    public void OnClickInfoButton()
    {
        if (_lastItemConf is not { } item || Up<SceneWindowCtrl>() is not { } window) return;
        window.Minimize(true);
        UIController.instance?.ShowSceneItemPreviewWindow(GetShownItem(item)!, () =>
        {
            if (!IsGone) Refresh();
        }, window.GetOptions<SceneWindowOptions>()?.backgroundImageAsset);
    }

    /// <summary>Shows the item again when the window above begins to close, because all stages use the same scene.</summary>
    public void RestoreStage()
    {
        if (GetOptions<SceneItemPreviewWidgetOptions>() is not { itemConf: { } item } options) return;
        ShowModel(options, GetShownItem(item)!);
        ModelScene?.ResetZoomState(); // the player may have zoomed in there
        ModelScene?.ShowResearchEffect(_isLearning);
        ShowRequirements();
        Up<SceneWindowCtrl>()?.Minimize(false);
    }

    protected override void OnCreate()
    {
        User.instance.OnStatsUpdate += ShowRequirements; // a requirement may be met now
        // The requirements also depend on the training queue.
        if (SceneController.instance is { } scene) scene.trainingHelper.OnTrainingQueueUpdate += _ => ShowRequirements();
        App.Screen.Resized += Fit;
    }

    /// <summary>Moves the button to the left of the panel on the right while a long list of requirements would cover it.</summary>
    protected override void OnUpdate()
    {
        const float Gap = 10;
        if (!InfoButton.Active) return;
        float free = Node.Area.Height - Side.Area.Height - Side.Margin.Bottom;
        bool isCovered = Side.Active && free < InfoButton.Margin.Top + InfoButton.Height;
        float right = Side.Margin.Right + (isCovered ? Side.Width + Gap : 0);
        if (InfoButton.Margin.Right != right) InfoButton.Margin = InfoButton.Margin with { Right = right };
    }

    /// <summary>Makes the item smaller between two wide panels, so that they don't cover it.</summary>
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
        var (shown, before) = (GetShownItem(item)!, GetShownItem(_lastItemConf));
        _lastItemConf = item;
        if (isNew)
        {
            Thumb.WithoutCard = shown.sceneItemInfo.isWalkable; // the card of a unit shows only its head
            Thumb.Show(shown, EmblemOf(options));
            ShowModel(options, shown);
            _coming?.Stop();
            _coming = Run(FadeInItem(dropsIn: options.mode != SceneItemInfoModes.Upgrade));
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
        if (isNew && shown.itemId != before?.itemId) _isLearning = _isCheering = false; // these refer to the previous item
        if (_isLearning && !IsLearning(options)) Cheer();
        _isLearning = IsLearning(options);
        ModelScene?.ShowResearchEffect(_isLearning);
        Fill(ContentGroupTop, options.widgetsTop, _instancesTop, item);
        Fill(ContentGroupBottom, options.widgetsBottom, _instancesBottom, item);
        ShowRequirements();
        Side.Active = ContentGroupTop.Active || Requirements.Active || ContentGroupBottom.Active;
    }

    static void ShowModel(SceneItemPreviewWidgetOptions options, Items.ItemConf shown) =>
        ModelScene?.CreateGetCharacterFromPrefab(shown.data["C"]?["prvp"]?.Text + EmblemOf(options), shown);

    /// <summary>Returns the suffix of the look with the emblem of the owner's gang; empty if there is none.</summary>
    static string EmblemOf(SceneItemPreviewWidgetOptions options) =>
        options.mode == SceneItemInfoModes.Info && options.parent?.gangHelper?.Emblem is { } its ? $"/{its}" : "";

    /// <summary>Returns the unit that a research improves; for other items, the item itself.</summary>
    static Items.ItemConf? GetShownItem(Items.ItemConf? item) => item?.researchInfo?.linkedUnitConf ?? item;

    /// <summary>
    /// Called when a research is complete. For a few seconds, the unit keeps its colours even if its next level is locked.
    /// </summary>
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

    /// <summary>Returns true if the selected research is in progress in this building.</summary>
    static bool IsLearning(SceneItemPreviewWidgetOptions options) =>
        options.itemConf!.researchInfo is not null
            && options.parent?.researchHelper?.GetActiveResearchConfig()?.itemId == options.itemConf.itemId;

    /// <summary>Creates the widgets once. When another item is selected, they only receive new options.</summary>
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

    /// <summary>Lists the missing requirements. If there are none, lists those that are met, with a tick.</summary>
    void ShowRequirements()
    {
        if (GetOptions<SceneItemPreviewWidgetOptions>() is not { itemConf: { } item } options) return;
        Requirements.DestroyChildren();
        bool isTold = options.mode != SceneItemInfoModes.Info && !TutorialManager.instance.tutorialActive
            && GetShownItem(item)!.sceneItemInfo.classType != Items.SceneItemInfoClassTypes.MiscUnit
            && !IsLearning(options)
            && (item.researchInfo is null || !SceneController.instance!.researchHelper.IsReasearchMaxed(item.itemId));
        var unmet = isTold
            ? SceneController.instance!.itemsHelper.EvalItemBuildRequirements(item,
                options.parent, options.mode, checkResources: false) : [];
        ShowLocked(!_isCheering && unmet.Exists(static need => need.IsLock));
        (Way.Tint, Way.Effect) = unmet.Count > 0 ? (Color.White, Effect.Grey) : (Hue.Lime, Effect.None);
        if (isTold)
        {
            foreach (var need in unmet) ShowMissing(need, RequirementGuide.FindAction(need, options.parent));
            if (unmet.Count == 0 && item.researchInfo?.requireResearchCentre is { } workshop) ShowMet(workshop);
            else if (unmet.Count == 0) foreach (var (needed, _) in item.info.requireItems) ShowMet(needed);
        }
        Requirements.Active = Requirements.Children.Length > 0;
    }

    /// <param name="way">Leads the player to the missing item; null if that is not possible.</param>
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

    /// <summary>Shows locked items without colours.</summary>
    void ShowLocked(bool isLocked)
    {
        Picture.Effect = isLocked ? Effect.Grey : Effect.None; // until the model has been loaded
        if (ModelScene is { } scene) scene.SceneCameraGrayscale = isLocked;
    }

    /// <summary>
    /// Shows the new item when its model or picture has been loaded. The previous item stays until then, but
    /// only for a moment, because the window already shows the new name. After that, a building is shown as
    /// on its card, and for a unit the stage is empty. If loading takes even longer, a sign appears.
    /// </summary>
    IEnumerator<Wait> FadeInItem(bool dropsIn)
    {
        const float Patience = 0.12f, Lasting = 0.4f;
        Picture.IsOutdated = true;
        if (Picture.Picture is null) Picture.Alpha = 0; // the card, on which small items are larger, would be visible for a moment
        double end = App.Clock.RealTime + Patience;
        while (Picture.IsOutdated && Thumb.IsLoading && (Thumb.WithoutCard || App.Clock.RealTime < end))
        {
            if (App.Clock.RealTime >= end) Picture.Alpha = 0;
            Waiting.Active = App.Clock.RealTime >= end + Lasting;
            yield return Wait.Frame;
        }
        Waiting.Active = false;
        if (Picture.IsOutdated) Picture.ShowSprite();
        else if (Thumb.IsLoading && Thumb.WithoutCard) Picture.Sprite = null; // the previous unit would fade into the new one
        Picture.Alpha = 1;
        if (!dropsIn) yield break;
        Picture.Tween(60, 0, 0.25f, y => Picture.Offset = new(0, y), Ease.BackOut).InRealTime();
        Picture.Tween(0.3f, 1, 0.12f, alpha => Picture.Alpha = alpha).InRealTime();
    }
}
