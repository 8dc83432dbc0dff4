using Catalogue;

namespace Game;

/// <summary>The combat state of an item: its health, its weapon, its target and the cells around it.</summary>
public sealed partial class SI_AIHelper(SceneItemBaseCtrl item)
{
    const double Never = double.PositiveInfinity;

    /// <summary>Corners of the area in which items can be built. The second corner is exclusive.</summary>
    public static readonly Vector3
        PLAYABLE_AREA_MIN = new(BuildingArea.First, 0, BuildingArea.First), PLAYABLE_AREA_MAX = new(BuildingArea.End, 0, BuildingArea.End);

    int _attackAffinityOverride = -1, _rangeOverride = -1;

    /// <summary>Factor for the speed of the animation. Above 1, the unit is shown running.</summary>
    public float fpsScale { get; set; } = 1;

    /// <summary>Replaces the configured maximum health; -1 for none.</summary>
    public float hpMaxOverride { get; private set; } = -1;

    internal SceneItemBaseCtrl Item => item;

    /// <summary>Detects the targets within the item's range.</summary>
    internal SI_RangeColliderCtrl Range { get; } = new(item);

    /// <summary>True if others can detect this item.</summary>
    internal bool IsSolid { get; private set; }

    /// <summary>Index in the fighters of <see cref="SC_CombatHelper"/>; -1 for none.</summary>
    internal int Place { get; set; } = -1;

    /// <summary>True if the item has joined the current fight. In replays, guards only join when they attack.</summary>
    internal bool IsFighter => Place >= 0;

    /// <summary>Centre of the footprint at the time of the last range check.</summary>
    internal Vector3 Center { get; private set; }

    internal float HalfWidth { get; private set; }

    static SceneController Scene => SceneController.instance!;
    static SC_CombatHelper Combat => Scene.combatHelper;
    static Battle Battle => Combat.Battle;
    Items.AIConfig Weapon => item.itemConf!.aiConfig;

    public void SetHpMaxOverride(float value) => hpMaxOverride = value;

    /// <summary>Replaces the configured priority that attackers give to this item; 0 or less for none.</summary>
    public void SetAttackAffinityOverride(int value) => _attackAffinityOverride = value;

    public int GetAttackAffinityOverride() => _attackAffinityOverride;

    /// <summary>Replaces the configured range in cells; -1 for none.</summary>
    public void SetRangeOverride(int value) => _rangeOverride = value;

    /// <summary>Range of the item in cells.</summary>
    public float GetRange() => _rangeOverride != -1 ? _rangeOverride : Weapon.range;

    /// <summary>Maximum health, including the boost of the item's side.</summary>
    public float GetMaxHP() => Boosted(hpMaxOverride != -1 ? hpMaxOverride : Weapon.healthPoints, Battle.BoostOf(item).Health);

    /// <summary>Remaining health from 0 to 1. Items without health return 1.</summary>
    public float GetHealthPercentage() => GetMaxHP() is > 0 and var most ? Math.Clamp((most - (item.stats?.damage ?? 0)) / most, 0, 1) : 1;

    internal void FindCenter() => (Center, HalfWidth) = (item.GetTransformCenterPoint(), item.itemConf!.sceneItemInfo.volumeSize.X / 2);

    /// <param name="boost">In percent.</param>
    static float Boosted(float value, long boost) =>
        boost == 0 ? value : value + MathF.Round(value * boost / 100, 2, MidpointRounding.AwayFromZero);
}
