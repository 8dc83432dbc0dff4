using Catalogue;

namespace Game;

/// <summary>A house of the player's shines while somebody learns something in it.</summary>
sealed class Shine(SceneItemBaseCtrl house)
{
    ParticleItemBaseCtrl? _particle;

    public void Show(bool isBusy)
    {
        isBusy &= SceneController.instance!.sceneMode == SceneModes.Play && house.state == SceneItemState.Idle;
        if (isBusy == (_particle is not null)) return;
        if (isBusy)
            _particle = house.particleHelper.ApplyParticle(house.itemConf!.particlesConfig?.particleResearch?[0],
                callback: () => _particle = null);
        else _particle!.ForceStop();
    }
}
