using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

/// <summary>Finds places around a hood where units can land, and rates their danger. Used for fights without a player.</summary>
public static class LandingPlaces
{
    /// <summary>Cells between two places, and between the centre of the hood and the places.</summary>
    public const int Step = 4, Out = 25;

    public static IEnumerable<(int X, int Z)> Find(Func<int, int, bool> isOpen)
    {
        for (int at = -5 * Step; at <= 5 * Step; at += Step)
            foreach (var (x, z) in ((int, int)[])[(Out, at), (-Out, at), (at, Out), (at, -Out)]) if (isOpen(x, z)) yield return (x, z);
    }

    /// <summary>Returns the danger of a place. Guns and towers count more if they are near.</summary>
    public static float GetDanger(IEnumerable<SceneItemBaseCtrl> hood, (int X, int Z) place) => hood
        .Where(static item => item.itemConf!.sceneItemInfo.classType is ClassTypes.Turret or ClassTypes.Tower)
        .Sum(gun => gun.itemConf!.aiConfig.defensePower
            / MathF.Max(1, Vector3.Distance(gun.GetTransformCenterPoint(), new(place.X, 0, place.Z)) - gun.itemConf.aiConfig.range));
}
