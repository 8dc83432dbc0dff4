namespace Game;

/// <summary>Modes of the scene. The names are displayed and reported to the server.</summary>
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
        /// <summary>True if the scene is the player's own hood, where hidden items such as mines are visible.</summary>
        public bool IsHome => mode == SceneModes.Play || mode.IsEditor;

        /// <summary>True while the player edits the hood.</summary>
        public bool IsEditor => mode is SceneModes.RoadEdit or SceneModes.AssignEdit or SceneModes.BaseEdit;

        /// <summary>True for all modes with a fight, also before it begins.</summary>
        public bool IsFight =>
            mode is SceneModes.Attack or SceneModes.BossAttackWave or SceneModes.Replay or SceneModes.Missions or SceneModes.ExplotionCheck;
    }
}
