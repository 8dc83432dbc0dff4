using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Balance;

/// <summary>Leads an army as players do.</summary>
sealed class Commander(QuickFight fight)
{
    const int Out = LandingPlaces.Out;

    /// <summary>First those who can take it, then the others beside each other, helpers last.</summary>
    /// <param name="side">From which they come, counted from the middle of the hood. Null for where the fewest guns stand.</param>
    public void Attack(IReadOnlyDictionary<Items.ItemConf, int> army, (int X, int Z)? side = null)
    {
        var place = side is { } wanted ? Places().MinBy(place => Math.Abs(place.X - Out * wanted.X) + Math.Abs(place.Z - Out * wanted.Z))
            : Places().MinBy(Danger);
        foreach (var wave in army.Keys.GroupBy(TurnOf).OrderBy(static wave => wave.Key))
        {
            foreach (var unit in wave) Spread(unit, army[unit], place);
            fight.Play(2);
        }
        fight.PlayToEnd();
    }

    /// <summary>All at once, and where most guns wait for them.</summary>
    public void Rush(IReadOnlyDictionary<Items.ItemConf, int> army)
    {
        var (x, z) = Places().MaxBy(Danger);
        foreach (var (unit, count) in army) fight.Drop(unit.itemIdOrg, x, z, count);
        fight.PlayToEnd();
    }

    static int TurnOf(Items.ItemConf unit) =>
        unit.aiConfig.targetSameTeam ? 3
        : unit.sceneItemInfo.classType == ClassTypes.Boss || unit.aiConfig.healthPoints / unit.sceneItemInfo.unitSpace > 400 ? 0
        : unit.aiConfig.damageType == "bomber" ? 1 : 2;

    void Spread(Items.ItemConf unit, int count, (int X, int Z) place)
    {
        bool isEast = Math.Abs(place.X) == Out;
        for (int i = 0; i < count; i++)
        {
            int beside = i % 7 - 3;
            fight.Drop(unit.itemIdOrg, place.X + (isEast ? 0 : beside), place.Z + (isEast ? beside : 0));
        }
    }

    IEnumerable<(int X, int Z)> Places() => LandingPlaces.Find(fight.CanDrop);

    float Danger((int X, int Z) place) => LandingPlaces.GetDanger(fight.Everybody, place);
}
