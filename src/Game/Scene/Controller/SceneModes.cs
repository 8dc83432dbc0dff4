namespace Game;

/// <summary>What happens in the scene. The names are shown and reported.</summary>
public enum SceneModes
{
    Play,
    Attack,
    Visit,
    BossAttackWave,
    Replay,
    Missions,
    Bosses,
    RoadEdit,
    AssignEdit,
    ExplotionCheck,
    BaseEdit,
}
