using Catalogue;

namespace Game;

/// <summary>A job that is being done.</summary>
/// <param name="target">What stands for it in the city.</param>
public sealed class MissionExecInfo(SceneItemBaseCtrl target)
{
    public enum Status
    {
        /// <summary>The player chooses where his people land.</summary>
        Waiting,
        Active,
        Ended,
    }

    public SceneItemBaseCtrl sceneItem => target;

    /// <summary>What stands for the job is another item afterwards, under the same id.</summary>
    internal string TargetId { get; } = target.instanceId;

    /// <summary>At its first mastery.</summary>
    public Items.ItemConf Job { get; } = target.missionHelper!.Job;

    /// <summary>As it was done when the run began.</summary>
    public Items.ItemConf missionItemConf { get; } = Items.GetPresentJob(target.missionHelper!.Job, User.instance);

    public Status status { get; internal set; }
    public bool success { get; internal set; }

    /// <summary>The player has given up.</summary>
    public bool forceEndCalled { get; internal set; }

    /// <summary>The police came after somebody.</summary>
    public bool copCarTriggered { get; internal set; }

    internal Items.MissionConf Rules => missionItemConf.missionConf!;
}
