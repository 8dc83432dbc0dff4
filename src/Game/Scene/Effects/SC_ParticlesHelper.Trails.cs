namespace Game;

public sealed partial class SC_ParticlesHelper
{
    /// <summary>What wheels have left on the ground.</summary>
    public Node TrailItemsContainer { get; private set; } = null!;

    /// <summary>Until nothing of it can be seen.</summary>
    public void KeepTrail(Trail trail)
    {
        trail.MoveTo(TrailItemsContainer);
        parent.After(trail.Seconds, trail.Destroy);
    }

    public void ClearAllSkidMarks() => TrailItemsContainer.DestroyChildren();
}
