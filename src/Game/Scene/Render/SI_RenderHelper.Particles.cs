using Catalogue;

namespace Game;

/// <summary>Particle effects that belong to the current state of an item.</summary>
public sealed partial class SI_RenderHelper
{
    readonly List<ParticleItemBaseCtrl> _renderParticles = [];
    SceneItemState? _shownState;

    public ParticleItemBaseCtrl? GetParticleInstance(int index) => _renderParticles.ElementAtOrDefault(index);

    /// <summary>
    /// Returns the names of the effects given in the configuration. By default, building sites have dust, and ruins have smoke.
    /// </summary>
    public string[] GetParticleSet(SceneItemState state)
    {
        var effects = _parent.itemConf!.particlesConfig;
        return effects?.particles.GetValueOrDefault(state) ?? state switch
        {
            SceneItemState.Building => ["BUILD_DUST"],
            SceneItemState.Destroyed when effects?.particleDamage is { } smoke && !_parent.itemConf.sceneItemInfo.isWalkable => [smoke],
            _ => [],
        };
    }

    public void UpdateParticleList()
    {
        if (_shownState == _parent.state || Thing is not { } thing) return;
        _shownState = _parent.state;
        MoveRenderParticlesToBuffer();
        foreach (string name in GetParticleSet(_parent.state))
        {
            if (SceneController.instance!.particlesHelper.GetParticleItem(name) is not { } particle) continue;
            particle.Node.MoveTo(thing);
            particle.Node.Room = thing.HalfSize;
            particle.SetDirection(_parent.GetDirection());
            particle.SetCallbackLifeTimeEnd(() => _renderParticles.Remove(particle));
            particle.Play();
            _renderParticles.Add(particle);
        }
    }

    /// <summary>Recreates the effects after the player has enabled or disabled them.</summary>
    public void RenewParticles()
    {
        MoveRenderParticlesToBuffer();
        _shownState = null;
        UpdateParticleList();
    }

    public void MoveRenderParticlesToBuffer()
    {
        while (_renderParticles.Count > 0) _renderParticles[^1].ForceStop();
    }
}
