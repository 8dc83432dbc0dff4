namespace Game;

/// <summary>Thins an effect out for slow machines.</summary>
public sealed class ParticleQualityComponent : Component<Particles>
{
    public void SetQuality(int percent) => Node.Burst = Node.Burst * percent / 100;
}
