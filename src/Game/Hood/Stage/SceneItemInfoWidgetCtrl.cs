using Catalogue;

namespace Game;

public sealed class SceneItemInfoWidgetOptions : SceneItemWidgetOptions
{
    public SceneItemInfoModes mode = SceneItemInfoModes.Info;

    /// <summary>With a level below, only what rises is told.</summary>
    public bool showOnlyUpdates;

    /// <summary>In narrower rows, where a line lies over the foot.</summary>
    public bool isCompactMode;

    /// <summary>Without what the player's own strengths add, and without what it takes.</summary>
    public bool showOnlyStats;
}

/// <summary>The sheet at the left: a thing in words and numbers. For a mansion, also what its next level opens.</summary>
public sealed class SceneItemInfoWidgetCtrl : SceneItemWidgetCtrl
{
    const float NarrowRow = 31;

    /// <summary>The one that was set up last.</summary>
    public static SceneItemInfoWidgetCtrl? instance => Single<SceneItemInfoWidgetCtrl>.It;

    [Part] public Box Who, Facts;
    [Part] public Label Level, Head, Description, Next, StatsLabel;
    [Part] public LevelStepCtrl Step;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        Single<SceneItemInfoWidgetCtrl>.It = this;
        if (options is SceneItemInfoWidgetOptions { itemConf: { } item } own)
            Apply(own, item.researchInfo?.linkedUnitConf ?? item, IsLesson(item));
    }

    /// <summary>A research that still makes somebody better.</summary>
    static bool IsLesson(Items.ItemConf item) =>
        item.researchInfo is not null && !SceneController.instance!.researchHelper.IsReasearchMaxed(item.itemId);

    /// <param name="item">For a research, whom it teaches.</param>
    void Apply(SceneItemInfoWidgetOptions options, Items.ItemConf item, bool isLesson)
    {
        bool isStep = options.mode == SceneItemInfoModes.Upgrade;
        var previous = isStep || isLesson ? item.prevMastery : null;
        (Who.Active, Next.Active) = (!isStep, isStep); // the title of the window tells which house it is
        Head.Text = item.locale.name.ToUpperInvariant();
        bool isPerson = item.sceneItemInfo.isWalkable; // a building's level stands in the title of the window
        (Level.Text, Level.Active) = ($"{item.masteryLevel + 1}", isPerson && !isLesson);
        Step.Node.Active = isLesson;
        Step.Show(item.masteryLevel, item.masteryLevel + 1);

        const int Most = 3; // below the rows of a step stands the house as it is
        bool hasBoat = item.sceneItemInfo.classType == Items.SceneItemInfoClassTypes.DailyBonusPost;
        List<SceneItemInfoStatItemOptions> facts =
            [.. new ItemFacts(item, previous, options).All(), .. hasBoat ? ItemFacts.OfBoat() : []];
        Show(Description, isStep && facts.Count > Most ? "" : Util.DecodeEncodedNonAsciiCharacters(item.locale.description) ?? "");
        Facts.DestroyChildren();
        foreach (var fact in facts)
        {
            var row = Templates.SceneItemInfoStatItem.Create(Facts);
            if (options.isCompactMode) row.Node.Height = NarrowRow;
            row.Show(fact);
        }
        string extra = item.locale.statsExtra;
        Show(StatsLabel, previous is not null && options.showOnlyUpdates && extra == previous.locale.statsExtra ? "" : extra);
        ShowUnlocks(isStep ? Unlocks.Of(item) : []);
    }

    static void Show(Label label, string text) => (label.Text, label.Active) = (text, text != "");

    /// <summary>They lie along the foot, each with how many more of it there may be.</summary>
    void ShowUnlocks(IReadOnlyList<Unlock> unlocks)
    {
        if (unlocks.Count == 0 || Up<SceneWindowCtrl>() is not { ContentGroupBottom: { } foot } window) return;
        foot.DestroyChildren();
        var strip = Templates.CardStrip.Create(foot);
        strip.Text = "OPENS";
        foreach (var unlock in unlocks) Templates.SceneItemInfoUnlockItem.Create(strip.Cards).Show(unlock);
        strip.Shrink();
        window.SetFoot(foot.Height);
    }
}
