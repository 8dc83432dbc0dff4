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

static class SceneModesInWords
{
    extension(SceneModes mode)
    {
        /// <summary>The player sees his own hood, and everything that he has hidden there.</summary>
        public bool IsHome => mode == SceneModes.Play || mode.IsEditor;

        /// <summary>He arranges something there.</summary>
        public bool IsEditor => mode is SceneModes.RoadEdit or SceneModes.AssignEdit or SceneModes.BaseEdit;

        /// <summary>Somebody fights, or is about to.</summary>
        public bool IsFight =>
            mode is SceneModes.Attack or SceneModes.BossAttackWave or SceneModes.Replay or SceneModes.Missions or SceneModes.ExplotionCheck;
    }
}
