using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Balance;

/// <summary>Controls an army in the way that players do.</summary>
sealed class Commander(QuickFight fight)
{
    const int Out = LandingPlaces.Out;

    /// <summary>Drops the army in waves: tough units first, then the others side by side, and supporting units last.</summary>
    /// <param name="side">Direction from which the army comes, relative to the
    /// centre of the hood. Null for the direction with the fewest guns.</param>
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

    /// <summary>Drops the whole army at once, where the most guns are.</summary>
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
