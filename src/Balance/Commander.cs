using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Balance;

/// <summary>Leads an army as players do.</summary>
sealed class Commander(QuickFight fight)
{
    /// <summary>Cells from one landing place to the next, and from the middle of the hood to them.</summary>
    const int Step = 4, Out = 25;

    /// <summary>First those who can take it, then the others beside each other, helpers last.</summary>
    /// <param name="side">From which they come, counted from the middle of the hood. Null for where the fewest guns stand.</param>
    public void Attack(IReadOnlyDictionary<Items.ItemConf, int> army, (int X, int Z)? side = null)
    {
        var place = side is { } wanted ? Places().MinBy(place => Math.Abs(place.X - Out * wanted.X) + Math.Abs(place.Z - Out * wanted.Z)) : Places().MinBy(Danger);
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

    IEnumerable<(int X, int Z)> Places()
    {
        for (int at = -5 * Step; at <= 5 * Step; at += Step)
            foreach (var place in ((int, int)[])[(Out, at), (-Out, at), (at, Out), (at, -Out)]) if (fight.CanDrop(place.Item1, place.Item2)) yield return place;
    }

    /// <summary>Guns count for more the nearer they are.</summary>
    float Danger((int X, int Z) place) => fight.Everybody.Where(static item => item.itemConf!.sceneItemInfo.classType is ClassTypes.Turret or ClassTypes.Tower)
        .Sum(gun => gun.itemConf!.aiConfig.defensePower / MathF.Max(1, Vector3.Distance(gun.GetTransformCenterPoint(), new(place.X, 0, place.Z)) - gun.itemConf.aiConfig.range));
}
