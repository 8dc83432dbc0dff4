using Catalogue;

namespace Game;

/// <summary>A house of the player's shines while somebody learns something in it.</summary>
sealed class Shine(SceneItemBaseCtrl house)
{
    /// <summary>Part of the house's height: chimneys and signs rise over it.</summary>
    const float Roof = 0.7f;

    ParticleItemBaseCtrl? _particle;

    public void Show(bool isBusy)
    {
        isBusy &= SceneController.instance!.sceneMode == SceneModes.Play && house.state == SceneItemState.Idle;
        if (isBusy == (_particle is not null)) return;
        if (!isBusy)
        {
            _particle!.ForceStop();
            return;
        }
        _particle = house.particleHelper.ApplyParticle(house.itemConf!.particlesConfig?.particleResearch?[0],
            callback: () => _particle = null);
        if (_particle is not null && house.renderHelper.Thing?.Look is { } look) _particle.Node.Position = new(0, Roof * look.Height, 0);
    }
}
