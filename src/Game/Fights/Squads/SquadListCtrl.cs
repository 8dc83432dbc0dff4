/*
 * Lists units as rows of cards, either the whole crew by type or the saved squads, and offers ways
 * to complete, train or upgrade them. SetOptions chooses the squads and Show creates the rows.
 * OnCreate subscribes Renew to camp, training and boss health updates, and Renew runs SetOptions
 * again with the same options. Rows are therefore rebuilt, not changed, and whatever must survive
 * an update has to be carried over by Renew, as the scroll positions are.
 */
using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

public sealed class SquadListOptions : WidgetItemOptions
{
    /// <summary>True to show all of the player's units by type, false to show the saved squads.</summary>
    public bool isWholeCrew;
}

/// <summary>Shows the player's units, and which ones are missing from the squads.</summary>
public sealed class SquadListCtrl : WidgetItemCtrl
{
    [Part] public Box Squads;

    static SC_UnitsHelper Units => SceneController.instance!.unitsHelper;

    /// <summary>
    /// Evaluated anew on each use, so after a rebuild it gives the scrolls of the new rows.
    /// </summary>
    IEnumerable<Scroll> Rows => Squads.All<AttackFormationListItemCtrl>().Select(static row => row.Units.Up<Scroll>()!);

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not SquadListOptions own) return;
        Show(own.isWholeCrew ? ListCrew() : Squad.List(User.instance, Units.GetAllAvailableAttackUnits(ignoreClanBuilding: true)));
        // Must follow Show, which destroys the children of Squads.
        if (own.isWholeCrew) Templates.CrewBoosts.Create(Squads);
    }

    public void Show(IReadOnlyList<Squad> squads)
    {
        Squads.DestroyChildren();
        foreach (var squad in squads)
        {
            var row = Templates.AttackFormationListItem.Create(Squads);
            row.Show(squad, isChosen: false);
            OfferToGetReady(row, squad);
            // An unavailable boss then has a second click handler, so TellWhy on its card stays
            // silent and only ShowAtHome acts.
            foreach (var card in row.Units.All<AttackLogUnitItemCtrl>()) card.Node.Click += () => ShowAtHome(card);
            if (squad.Trade is { } trade) AddWays(row, trade);
        }
        // Squad.List puts "All Units" first, so a single entry means that no saved squad is shown.
        // ListCrew returns three and never gets the hint.
        if (squads.Count > 1) return;
        var line = Templates.EmptyLine.Create(Squads);
        (line.Icon, line.Message) = (Sprite.Named("mob_friends_icon"), "Whoever you take into a fight is kept here as a squad.");
    }

    protected override void OnCreate()
    {
        if (SceneController.instance is null) return;
        Units.OnCampUnitsUpdate += _ => Renew();
        SceneController.instance.trainingHelper.OnTrainingQueueUpdate += _ => Renew();
        SceneController.instance.bossInfoHelper.OnBossHealthUpdate += _ => Renew();
    }

    /// <summary>Offers to complete the squad for diamonds. If none of the units can be bought yet, the button explains why.</summary>
    void OfferToGetReady(AttackFormationListItemCtrl row, Squad squad)
    {
        // An incomplete squad with cost 0 shows Choose, and a click lets QuickReadyUnits give its
        // reasons without a purchase. A cost above 0 shows GetReady with the price instead. A
        // complete squad shows neither.
        long cost = squad.IsIncomplete ? SC_UnitsHelper.GetQuickReadyCost(squad.Wanted) : 0;
        (row.Choose.Text, row.Choose.Style, row.Choose.Active) = ("GET READY", Styles.Go, squad.IsIncomplete && cost == 0);
        row.GetReady.Node.Active = cost > 0;
        row.GetReady.Show(Currency.Diamonds, cost, cost <= User.instance.stats.specialCash);
        row.Choose.Click += Ask;
        row.GetReady.Button.Click += Ask;

        // The result is ignored: the rows are renewed after a failed order too, but not if the
        // player cancels.
        void Ask() => Units.QuickReadyUnits(squad.Wanted, _ => Renew());
    }

    /// <summary>Shows where the unit is trained, or the mansion for a boss.</summary>
    static void ShowAtHome(AttackLogUnitItemCtrl card) => UIController.instance?.ShowTrainingWindowForUnit(
        Items.instance.GetItem(card.GetOptions<AttackLogUnitItemOptions>()!.itemId));

    /// <summary>Adds buttons for the buildings where these units are trained and upgraded.</summary>
    static void AddWays(AttackFormationListItemCtrl row, ClassTypes trade)
    {
        if (SceneController.instance?.itemsHelper is not { } items) return;
        var (school, picture, lessons) = trade switch
        {
            ClassTypes.Merc => ("pub01", "icon_hire_merc", ClassTypes.MercResearch),
            ClassTypes.Mob => ("am01", "icon_hire_mob", ClassTypes.MobResearch),
            _ => ("", "", ClassTypes.BossResearch),
        };
        if (items.GetSceneItemWithHighestMastery(school) is { state: SceneItemState.Idle } house)
            row.AddLinkButton("TRAIN", picture, () => UIController.instance?.ShowTrainingWindow(house));
        // Takes the first idle building of the matching class, and adds the button only if that
        // one has a researchHelper.
        if (items.GetSceneItems().Find(item => item.state == SceneItemState.Idle && item.itemConf!.sceneItemInfo.classType == lessons)
            is { researchHelper: { } research } workshop)
            row.AddLinkButton("UPGRADE", research.Icon, () => UIController.instance?.ShowResearchWindow(workshop));
    }

    /// <summary>Creates all rows again, and scrolls them to where they were.</summary>
    void Renew()
    {
        // The reply to a purchase can arrive after the list is gone.
        if (!this.IsAlive()) return;
        // Copied into an array now, because SetOptions destroys these rows. Positions are matched
        // by index, and Zip ignores surplus rows if their number has changed.
        float[] scrolled = [.. Rows.Select(static row => row.At)];
        SetOptions(GetOptions<SquadListOptions>());
        foreach (var (row, at) in Rows.Zip(scrolled)) row.At = at;
    }

    /// <summary>Returns all units of the player by type, without backup units from the gang.</summary>
    static Squad[] ListCrew()
    {
        var (counts, ready) = (Units.GetAllUnitCounts(ignoreClanBuilding: true), Units.GetReadyStateUnitCounts());
        // Union keeps units that are only in the ready state: with none in the camps and 3 ready,
        // the card is grey and reads "x0+3".
        var all = counts.Where(static unit => unit.Value > 0).Select(static unit => unit.Key).Union(ready.Keys)
            .ToLookup(static unit => Items.instance.GetItem(unit)?.sceneItemInfo.classType);
        return [Of("Mercs", ClassTypes.Merc), Of("Bosses", ClassTypes.Boss),
            Of("Thugs", ClassTypes.Mob) with { Hint = "Train some in the Ammo Shop." }];

        // A type without units gives an empty sequence from the lookup, so its row still appears,
        // with the Hint.
        Squad Of(string name, ClassTypes type) =>
            new(Squad.Everybody, name, [.. all[type].Select(unit => new AttackLogUnitItemOptions
        {
            itemId = unit, unitCount = counts.GetValueOrDefault(unit), unitCountReady = ready.GetValueOrDefault(unit),
            showBossHealthStatus = true,
        })]) { Trade = type };
    }
}
