using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

public sealed class SquadListOptions : WidgetItemOptions
{
    /// <summary>All who work for the player, by what they do; otherwise the squads with which he has won.</summary>
    public bool isWholeCrew;
}

/// <summary>Whom the player has, and who is missing from his squads.</summary>
public sealed class SquadListCtrl : WidgetItemCtrl
{
    [Part] public Box Squads;

    static SC_UnitsHelper Units => SceneController.instance!.unitsHelper;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not SquadListOptions own) return;
        Show(own.isWholeCrew ? ListCrew() : Squad.List(User.instance, Units.GetAllAvailableAttackUnits(ignoreClanBuilding: true)));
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
            foreach (var card in row.Units.All<AttackLogUnitItemCtrl>()) card.Node.Click += () => ShowAtHome(card);
            if (squad.Trade is { } trade) AddWays(row, trade);
        }
        if (squads.Count > 1) return;
        var line = Templates.EmptyLine.Create(Squads);
        (line.Icon, line.Message) = (Sprite.Named("mob_friends_icon"), "Whoever you take into a fight is kept here as a squad.");
    }

    protected override void OnCreate()
    {
        if (SceneController.instance is null) return;
        Units.OnCampUnitsUpdate += _ => Renew();
        SceneController.instance.bossInfoHelper.OnBossHealthUpdate += _ => Renew();
    }

    /// <summary>For diamonds. Where nobody of them is for hire yet, the button tells why.</summary>
    void OfferToGetReady(AttackFormationListItemCtrl row, Squad squad)
    {
        long cost = squad.IsIncomplete ? SC_UnitsHelper.GetQuickReadyCost(squad.Wanted) : 0;
        (row.Choose.Text, row.Choose.Style, row.Choose.Active) = ("GET READY", Styles.Go, squad.IsIncomplete && cost == 0);
        row.GetReady.Node.Active = cost > 0;
        row.GetReady.Show(Currency.Diamonds, cost, cost <= User.instance.stats.specialCash);
        row.Choose.Click += Ask;
        row.GetReady.Button.Click += Ask;

        void Ask() => Units.QuickReadyUnits(squad.Wanted, _ => Renew());
    }

    /// <summary>Where he is trained; a boss is found in the mansion.</summary>
    static void ShowAtHome(AttackLogUnitItemCtrl card) => UIController.instance?.ShowTrainingWindowForUnit(
        Items.instance.GetItem(card.GetOptions<AttackLogUnitItemOptions>()!.itemId));

    /// <summary>To where such people are trained, and to where they learn more.</summary>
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
            row.AddWay("TRAIN", picture, () => UIController.instance?.ShowTrainingWindow(house));
        if (items.GetSceneItems().Find(item => item.state == SceneItemState.Idle && item.itemConf!.sceneItemInfo.classType == lessons)
            is { researchHelper: { } research } workshop)
            row.AddWay("UPGRADE", research.Icon, () => UIController.instance?.ShowResearchWindow(workshop));
    }

    void Renew()
    {
        if (this.IsAlive()) SetOptions(GetOptions<SquadListOptions>());
    }

    static Squad[] ListCrew()
    {
        var all = Units.GetAllUnitCounts().Where(static unit => unit.Value > 0)
            .ToLookup(static unit => Items.instance.GetItem(unit.Key)!.sceneItemInfo.classType);
        return [Of("Mercs", ClassTypes.Merc), Of("Bosses", ClassTypes.Boss),
            Of("Thugs", ClassTypes.Mob) with { Hint = "Train some in the Ammo Shop." }];

        Squad Of(string name, ClassTypes type) =>
            new(Squad.Everybody, name, [.. all[type].Select(static unit => new AttackLogUnitItemOptions
        {
            itemId = unit.Key, unitCount = unit.Value, showBossHealthStatus = true,
        })]) { Trade = type };
    }
}
