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
        if (options is SquadListOptions own)
            Show(own.isWholeCrew ? ListCrew() : Squad.List(User.instance, Units.GetAllAvailableAttackUnits(ignoreClanBuilding: true)));
    }

    public void Show(IReadOnlyList<Squad> squads)
    {
        Squads.DestroyChildren();
        foreach (var squad in squads)
        {
            var row = Templates.AttackFormationListItem.Create(Squads);
            row.Show(squad, isChosen: false);
            (row.Choose.Text, row.Choose.Active, row.Choose.Style) = ("GET READY", squad.IsIncomplete, Styles.Go);
            row.Choose.Click += () => Units.QuickReadyUnits(squad.Wanted, _ => Renew());
        }
        if (squads.Count > 1) return;
        var line = Templates.EmptyLine.Create(Squads);
        (line.Icon, line.Message) = (Sprite.Named("mob_friends_icon"), "Whoever you take to a fight is kept here as a squad.");
    }

    protected override void OnCreate()
    {
        if (SceneController.instance is null) return;
        Units.OnCampUnitsUpdate += _ => Renew();
        SceneController.instance.bossInfoHelper.OnBossHealthUpdate += _ => Renew();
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
        })]);
    }
}
