using Catalogue;

namespace Game;

/// <summary>An item in a fight: its health, and the cells round it on which others stand.</summary>
public sealed partial class SI_AIHelper(SceneItemBaseCtrl item)
{
    /// <summary>Nothing is built beyond. The last cells end at the second corner.</summary>
    public static readonly Vector3
        PLAYABLE_AREA_MIN = new(BuildingArea.First, 0, BuildingArea.First), PLAYABLE_AREA_MAX = new(BuildingArea.End, 0, BuildingArea.End);

    int _attackAffinityOverride = -1, _rangeOverride = -1;

    /// <summary>How fast it moves, over its usual speed: above 1 it runs.</summary>
    public float fpsScale { get; set; } = 1;

    /// <summary>In place of what the configuration says; -1 for none.</summary>
    public float hpMaxOverride { get; private set; } = -1;

    public void SetHpMaxOverride(float value) => hpMaxOverride = value;

    /// <summary>How much others want to attack it where nobody fights; -1 and 0: not at all.</summary>
    public void SetAttackAffinityOverride(int value) => _attackAffinityOverride = value;

    public int GetAttackAffinityOverride() => _attackAffinityOverride;

    /// <summary>In place of what the configuration says; -1 for none.</summary>
    public void SetRangeOverride(int value) => _rangeOverride = value;

    /// <summary>Cells that it reaches.</summary>
    public float GetRange() => _rangeOverride != -1 ? _rangeOverride : item.itemConf!.aiConfig.range;

    public float GetMaxHP() => hpMaxOverride != -1 ? hpMaxOverride : item.itemConf!.aiConfig.healthPoints;

    /// <summary>From 0 to 1. What has no health is whole.</summary>
    public float GetHealthPercentage() => GetMaxHP() is > 0 and var most ? Math.Clamp((most - (item.stats?.damage ?? 0)) / most, 0, 1) : 1;
}
