using Catalogue;

namespace Game;

public sealed class SceneItemInfoWidgetOptions : SceneItemWidgetOptions
{
    public SceneItemInfoModes mode = SceneItemInfoModes.Info;

    /// <summary>Shows only values that differ from those of the previous level.</summary>
    public bool showOnlyUpdates;

    /// <summary>Uses narrower rows, because there is less space above the strip of cards.</summary>
    public bool isCompactMode;

    /// <summary>Leaves out the player's bonuses, the required space and the upkeep.</summary>
    public bool showOnlyStats;
}

/// <summary>
/// The panel on the left with the description and stats of an item. For
/// the upgrade of a mansion, also shows what the next level unlocks.
/// </summary>
public sealed class SceneItemInfoWidgetCtrl : SceneItemWidgetCtrl
{
    const float NarrowRow = 31;

    /// <summary>The instance that was set up last.</summary>
    public static SceneItemInfoWidgetCtrl? instance => Single<SceneItemInfoWidgetCtrl>.It;

    [Part] public Box Who, Facts;
    [Part] public Label Level, Head, Description, Next, StatsLabel;
    [Part] public LevelStepCtrl Step;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        Single<SceneItemInfoWidgetCtrl>.It = this;
        if (options is SceneItemInfoWidgetOptions { itemConf: { } item } own)
            Apply(own, item.researchInfo?.linkedUnitConf ?? item, IsUnfinishedResearch(item));
    }

    /// <summary>Returns true for a research that has not reached its last level.</summary>
    static bool IsUnfinishedResearch(Items.ItemConf item) =>
        item.researchInfo is not null && !SceneController.instance!.researchHelper.IsReasearchMaxed(item.itemId);

    /// <param name="item">For a research, the unit that it improves.</param>
    void Apply(SceneItemInfoWidgetOptions options, Items.ItemConf item, bool isLesson)
    {
        bool isStep = options.mode == SceneItemInfoModes.Upgrade;
        var previous = isStep || isLesson ? item.prevMastery : null;
        (Who.Active, Next.Active) = (!isStep, isStep); // the title of the window contains the name of the building
        Head.Text = item.locale.name.ToUpperInvariant();
        bool isPerson = item.sceneItemInfo.isWalkable; // the level of a building is in the title of the window
        (Level.Text, Level.Active) = ($"{item.masteryLevel + 1}", isPerson && !isLesson);
        Step.Node.Active = isLesson;
        Step.Show(item.masteryLevel, item.masteryLevel + 1);

        const int Most = 3; // below more lines, the description would cover the picture of the current level
        bool hasBoat = item.sceneItemInfo.classType == Items.SceneItemInfoClassTypes.DailyBonusPost;
        List<SceneItemInfoStatItemOptions> facts =
            [.. new ItemFacts(item, previous, options).All(), .. hasBoat ? ItemFacts.OfDailyShipment() : []];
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

    /// <summary>Shows the unlocked items in the strip below the stage.</summary>
    void ShowUnlocks(IReadOnlyList<Unlock> unlocks)
    {
        if (unlocks.Count == 0 || Up<SceneWindowCtrl>() is not { ContentGroupBottom: { } foot } window) return;
        foot.DestroyChildren();
        var strip = Templates.CardStrip.Create(foot);
        strip.Text = "OPENS";
        foreach (var unlock in unlocks) Templates.SceneItemInfoUnlockItem.Create(strip.Cards).Show(unlock);
        strip.FitToCards();
        window.SetFoot(foot.Height);
    }
}
