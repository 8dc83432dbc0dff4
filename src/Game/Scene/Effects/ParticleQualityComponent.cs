namespace Game;

/// <summary>Reduces the number of particles on slow devices.</summary>
public sealed class ParticleQualityComponent : Component<Particles>
{
    public void SetQuality(int percent) => Node.Burst = Node.Burst * percent / 100;
}
