using Balance;

namespace Play.Tests;

/// <summary>A fight that was recorded, played back as the game does it.</summary>
sealed class QuickReplay : QuickScene
{
    /// <param name="hood">As it was when the fight began.</param>
    /// <param name="info">What was known of the fight then.</param>
    /// <param name="record">Its events.</param>
    public QuickReplay(Items items, Json hood, Json info, Json record, float frame = (float)SC_CombatHelper.Beat)
        : base(items, hood, SceneModes.Replay, frame)
    {
        Scene.replayHelper.Take(new() { ["_lattack"] = new Json { ["info"] = info } }, AttackEvent.Read(record));
        Scene.replayHelper.OnCompleteLoadUserSceneForReplay();
    }

    public double Elapsed => Scene.replayHelper.GetTimeElapsed();
}
