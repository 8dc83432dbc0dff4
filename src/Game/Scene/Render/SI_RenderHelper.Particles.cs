using Catalogue;

namespace Game;

/// <summary>The effects that go with what an item does.</summary>
public sealed partial class SI_RenderHelper
{
    readonly List<ParticleItemBaseCtrl> _renderParticles = [];
    SceneItemState? _shownState;

    void UpdateParticleList()
    {
        if (_shownState == item.state || Thing is not { } thing) return;
        _shownState = item.state;
        MoveRenderParticlesToBuffer();
        foreach (string name in GetParticleSet(item.state))
        {
            if (SceneController.instance!.particlesHelper.GetParticleItem(name) is not { } particle) continue;
            particle.Node.MoveTo(thing);
            particle.Node.Position = default;
            particle.Node.Scale = new(item.GetSize().X / 2, 1, item.GetSize().Z / 2);
            particle.SetCallbackLifeTimeEnd(() => _renderParticles.Remove(particle));
            particle.Play();
            _renderParticles.Add(particle);
        }
    }

    public void MoveRenderParticlesToBuffer()
    {
        while (_renderParticles.Count > 0) _renderParticles[^1].ForceStop();
    }

    /// <summary>What the configuration names. Sites are dusty, and ruins smoke, whatever it says.</summary>
    string[] GetParticleSet(SceneItemState state)
    {
        var effects = item.itemConf!.particlesConfig;
        return effects?.particles.GetValueOrDefault(state) ?? state switch
        {
            SceneItemState.Building => ["BUILD_DUST"],
            SceneItemState.Destroyed when effects?.particleDamage is { } smoke => [smoke],
            _ => [],
        };
    }
}
