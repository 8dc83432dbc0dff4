using Catalogue;

namespace Game;

/// <summary>An item in a fight: its health, its weapon, whom it is after, and the cells round it on which others stand.</summary>
public sealed partial class SI_AIHelper(SceneItemBaseCtrl item)
{
    const double Never = double.PositiveInfinity;

    /// <summary>Nothing is built beyond. The last cells end at the second corner.</summary>
    public static readonly Vector3
        PLAYABLE_AREA_MIN = new(BuildingArea.First, 0, BuildingArea.First), PLAYABLE_AREA_MAX = new(BuildingArea.End, 0, BuildingArea.End);

    int _attackAffinityOverride = -1, _rangeOverride = -1;

    /// <summary>How fast it moves, over its usual speed: above 1 it runs.</summary>
    public float fpsScale { get; set; } = 1;

    /// <summary>In place of what the configuration says; -1 for none.</summary>
    public float hpMaxOverride { get; private set; } = -1;

    internal SceneItemBaseCtrl Item => item;

    /// <summary>Who is in its range.</summary>
    internal SI_RangeColliderCtrl Range { get; } = new(item);

    /// <summary>Others can notice it.</summary>
    internal bool IsSolid { get; private set; }

    /// <summary>Its number among those who fight.</summary>
    internal int Place { get; set; } = -1;

    /// <summary>The middle of its footprint, as it was when everybody looked round last.</summary>
    internal Vector3 Center { get; private set; }

    internal float HalfWidth { get; private set; }

    static SceneController Scene => SceneController.instance!;
    static SC_CombatHelper Combat => Scene.combatHelper;
    static Battle Battle => Combat.Battle;
    Items.AIConfig Weapon => item.itemConf!.aiConfig;

    public void SetHpMaxOverride(float value) => hpMaxOverride = value;

    /// <summary>How much others want to attack it where nobody fights; -1 and 0: not at all.</summary>
    public void SetAttackAffinityOverride(int value) => _attackAffinityOverride = value;

    public int GetAttackAffinityOverride() => _attackAffinityOverride;

    /// <summary>In place of what the configuration says; -1 for none.</summary>
    public void SetRangeOverride(int value) => _rangeOverride = value;

    /// <summary>Cells that it reaches.</summary>
    public float GetRange() => _rangeOverride != -1 ? _rangeOverride : Weapon.range;

    /// <summary>With what its side has learned or bought.</summary>
    public float GetMaxHP() => Boosted(hpMaxOverride != -1 ? hpMaxOverride : Weapon.healthPoints, Battle.BoostOf(item).Health);

    /// <summary>From 0 to 1. What has no health is whole.</summary>
    public float GetHealthPercentage() => GetMaxHP() is > 0 and var most ? Math.Clamp((most - (item.stats?.damage ?? 0)) / most, 0, 1) : 1;

    internal void FindCenter() => (Center, HalfWidth) = (item.GetTransformCenterPoint(), item.itemConf!.sceneItemInfo.volumeSize.X / 2);

    /// <param name="boost">Percent.</param>
    static float Boosted(float value, long boost) =>
        boost == 0 ? value : value + MathF.Round(value * boost / 100, 2, MidpointRounding.AwayFromZero);
}
