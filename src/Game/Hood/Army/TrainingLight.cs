using Catalogue;

namespace Game;

/// <summary>A light above a building of the player while units are trained or improved there.</summary>
sealed class TrainingLight(SceneItemBaseCtrl house)
{
    /// <summary>Height of the light as a fraction of the building's height, because chimneys and signs are higher than the roof.</summary>
    const float Roof = 0.7f;

    ParticleItemBaseCtrl? _particle;

    /// <summary>
    /// Called every second while the light is on. Until the building's pictures have been loaded, its height is unknown.
    /// </summary>
    public void Show(bool isBusy)
    {
        isBusy &= SceneController.instance!.sceneMode == SceneModes.Play && house.state == SceneItemState.Idle;
        if (!isBusy)
        {
            _particle?.ForceStop();
            return;
        }
        _particle ??= house.particleHelper.ApplyParticle(house.itemConf!.particlesConfig?.particleResearch?[0],
            callback: () => _particle = null);
        if (_particle is not null && house.renderHelper.Thing?.Look is { } look) _particle.Node.Position = new(0, Roof * look.Height, 0);
    }
}
