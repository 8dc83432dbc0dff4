using Catalogue;

namespace Game;

/// <summary>The current run of a job.</summary>
/// <param name="target">The target of the job in the city.</param>
public sealed class MissionExecInfo(SceneItemBaseCtrl target)
{
    public enum Status
    {
        /// <summary>The player is deploying the units.</summary>
        Waiting,
        Active,
        Ended,
    }

    public SceneItemBaseCtrl sceneItem => target;

    /// <summary>Id of the target. After the run, there is a new item with the same id.</summary>
    internal string TargetId { get; } = target.instanceId;

    /// <summary>The job at its first level.</summary>
    public Items.ItemConf Job { get; } = target.missionHelper!.Job;

    /// <summary>The job at the player's level when the run started.</summary>
    public Items.ItemConf missionItemConf { get; } = Items.GetPresentJob(target.missionHelper!.Job, User.instance);

    public Status status { get; internal set; }
    public bool success { get; internal set; }

    /// <summary>True if the player has cancelled the job.</summary>
    public bool forceEndCalled { get; internal set; }

    /// <summary>True if the police have followed a unit.</summary>
    public bool copCarTriggered { get; internal set; }

    internal Items.MissionConf Rules => missionItemConf.missionConf!;
}
