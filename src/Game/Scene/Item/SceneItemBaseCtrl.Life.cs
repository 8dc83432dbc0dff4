using Catalogue;

namespace Game;

public sealed partial class SceneItemBaseCtrl
{
    /// <summary>Its health has reached zero. A building stays as a ruin, and its cells are free.</summary>
    public void SetDestroyed()
    {
        if (isDestroyed) return;
        isDestroyed = true;
        SetState(SceneItemState.Destroyed);
        SceneController.instance!.particlesHelper.ApplyParticleEffects(itemConf!.particlesConfig?.particleExplosion, GetTransformCenterPoint());
        PlaySound(itemConf!.soundInfo.dieSoundAsset, targeted: false);
        FreeCells();
        wallHelper?.OnSetDestroyed();
    }

    /// <summary>Whoever restores it puts it back on its cells.</summary>
    public void RestoreDestroyed()
    {
        if (!isDestroyed) return;
        isDestroyed = false;
        if (stats is not null) stats = new();
        SetState(SceneItemState.Idle);
        Node.Active = true;
    }

    /// <summary>The server tells what has changed in its record.</summary>
    public void UpdateInstanceData(Json newData)
    {
        bool hasLevelChanged = false, isRemoved = false;
        foreach (string key in newData.Keys)
        {
            data[key] = newData[key];
            hasLevelChanged |= key == "ml";
            isRemoved |= key == "_r";
            if (key == "uid" && newData[key] is null or { IsNull: true }) ownerId = User.instance.userId;
        }
        if (isRemoved)
        {
            SceneController.instance!.itemsHelper.RemoveSceneItem(instanceId);
            return;
        }
        if (hasLevelChanged && GetMasteryConfig(data) is { } conf) itemConf = conf;
        stageHelper?.CheckStage();
        renderHelper.UpdateRenderView();
        if (hasLevelChanged) renderHelper.ShakeSelection();
        LocalPushNotificationHandler.instance.OnInstanceUpdate(this);
    }

    void FreeCells()
    {
        UpdateCellInfo(isAdd: false);
        SceneController.instance!.grid.UpdateSceneItemGraphNodesFromCellInfo(GetPosition(), GetSize());
    }
}
