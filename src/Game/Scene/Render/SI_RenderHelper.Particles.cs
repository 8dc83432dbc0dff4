using Catalogue;

namespace Game;

/// <summary>The effects that go with what an item does.</summary>
public sealed partial class SI_RenderHelper
{
    readonly List<ParticleItemBaseCtrl> _renderParticles = [];
    SceneItemState? _shownState;

    public ParticleItemBaseCtrl? GetParticleInstance(int index) => _renderParticles.ElementAtOrDefault(index);

    /// <summary>What the configuration names. Sites are dusty, and ruins smoke, whatever it says.</summary>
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
            particle.Node.Room = thing.Room;
            particle.SetDirection(_parent.GetDirection());
            particle.SetCallbackLifeTimeEnd(() => _renderParticles.Remove(particle));
            particle.Play();
            _renderParticles.Add(particle);
        }
    }

    /// <summary>Effects have been switched on or off.</summary>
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
