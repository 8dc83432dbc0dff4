using Catalogue;

namespace Game;

public sealed class UpgradeCompleteWindowOptions : ClosableWindowOptions
{
    /// <summary>At its new level.</summary>
    public required Items.ItemConf itemConf;
}

/// <summary>A building is done, or somebody has learned his lesson: there he stands, and beside him what he brings from now on.</summary>
public sealed class UpgradeCompleteWindowCtrl : ClosableWindowCtrl, ITakesBackKey
{
    /// <summary>Lines on a page, and the second at which the title lands.</summary>
    const int Most = 4;

    const float Landing = 0.45f;

    /// <summary>Degrees to either side by which it turns: its front stays in sight.</summary>
    const float Swing = 32;

    readonly Queue<(string Header, List<Action<UpgradeCompleteWidgetItemCtrl>> Lines)> _pages = [];

    [Part] public ImageItemCtrl BackgroundAsset;
    [Part] public ModelView Picture;
    [Part] public ModelPictureCtrl Model;
    [Part] public Confetti Confetti;
    [Part] public Label TitleText, ItemName, Level, Header;
    [Part] public Box DataList;
    [Part] public Button NextButton;

    public BackKeyTurn BackKeyTurn => BackKeyTurn.Reward;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not UpgradeCompleteWindowOptions { itemConf: var item }) return;
        BackgroundAsset.SetUrl(Items.instance.GetImageAssetUrl(item.sceneItemInfo.isWalkable ? "RESEARCH_COMPLETE_BG" : "UPGRADE_COMPLETE_BG"));
        Model.Show(item);
        Picture.Look = Model.Model;
        bool isNew = item.masteryLevel == 0;
        (TitleText.Text, ItemName.Text, Level.Text) = (isNew ? "BUILD COMPLETED!" : "UPGRADED!", item.locale.name.ToUpperInvariant(), $"{item.masteryLevel + 1}");
        TitleText.FontSize = isNew ? 66 : 90;
        Level.Active = item.masteries.Count > 1;
        CollectPages(item, isNew);
        Turn();
        After(Landing, () =>
        {
            Confetti.Play();
            UiSounds.Play("collect_reward");
        });
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        NextButton.Click += Turn;
        Picture.Tween(0, MathF.Tau, 9, angle => Picture.Turn = Swing * MathF.Sin(angle), Ease.Linear).Repeat(int.MaxValue).InRealTime();
    }

    void CollectPages(Items.ItemConf item, bool isNew)
    {
        var mode = isNew ? SceneItemInfoModes.Info : SceneItemInfoModes.Upgrade;
        var facts = new ItemFacts(item, item.prevMastery, new() { mode = mode, showOnlyUpdates = !isNew }).All();
        _pages.Clear();
        _pages.Enqueue(("STATS", [.. facts.Take(Most).Select(static fact => (Action<UpgradeCompleteWidgetItemCtrl>)(line => line.Show(fact)))]));
        foreach (var unlocks in Unlocks.Of(item).Chunk(Most).Take(3))
            _pages.Enqueue(("OPENS", [.. unlocks.Select(static unlock => (Action<UpgradeCompleteWidgetItemCtrl>)(line => line.Show(unlock)))]));
    }

    /// <summary>The next page, or the end.</summary>
    void Turn()
    {
        if (!_pages.TryDequeue(out var page))
        {
            Close();
            return;
        }
        Header.Text = page.Header;
        DataList.DestroyChildren();
        foreach (var fill in page.Lines) fill(Templates.UpgradeCompleteWidgetItem.Create(DataList));
        NextButton.Text = _pages.Count > 0 ? "NEXT" : "FINISH";
    }
}

public sealed class UpgradeCompleteWidgetItemCtrl : DataListItemCtrl
{
    [Part] public Image Icon;
    [Part] public ModelPictureCtrl Model;
    [Part] public Label StatName, StatValue, Gain;

    public void Show(SceneItemInfoStatItemOptions fact)
    {
        (Icon.Sprite, StatName.Text, StatValue.Text) = (Sprite.Named(fact.icon), fact.name, fact.value);
        (Gain.Text, Gain.Active) = (fact.gain ?? "", fact.gain is not null);
    }

    public void Show(Unlock unlock)
    {
        Model.Show(unlock.Item);
        (StatName.Text, StatValue.Text) = (unlock.Count > 0 ? "You can build more" : "Ready for a higher level", unlock.Item.locale.name);
        (Gain.Text, Gain.Active) = ($"+{unlock.Count}", unlock.Count > 0);
    }
}
