namespace Catalogue;

/// <summary>What a scene item is doing. Sprites, models and effects are configured for each state.</summary>
public enum SceneItemState
{
    Idle = 0,
    Walk = 1,
    Attack = 2,
    Building = 3,
    Upgrading = 4,
    Destroyed = 5,
    Destroying = 6,
    WalkRun = 7,
    SpecialAction = 8,
    Victory = 9,
    Misc_Bullets = 10,
    Idle2 = 20,
    Attack2 = 22,
    AttackDown = 23,
    AttackUp = 24,
    Default = 99,
}
