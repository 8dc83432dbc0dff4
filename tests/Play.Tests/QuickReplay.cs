using Balance;

namespace Play.Tests;

/// <summary>Plays back a recorded fight in the same way as the game does.</summary>
sealed class QuickReplay : QuickScene
{
    /// <param name="hood">The hood at the beginning of the fight.</param>
    /// <param name="info">Data of the fight at its beginning.</param>
    /// <param name="record">Recorded events of the fight.</param>
    public QuickReplay(Items items, Json hood, Json info, Json record, float frame = (float)SC_CombatHelper.Beat)
        : base(items, hood, SceneModes.Replay, frame)
    {
        Scene.replayHelper.Take(new() { ["_lattack"] = new Json { ["info"] = info } }, AttackEvent.Read(record));
        Scene.replayHelper.OnCompleteLoadUserSceneForReplay();
    }

    public double Elapsed => Scene.replayHelper.GetTimeElapsed();
}
