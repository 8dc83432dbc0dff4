using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

public sealed partial class SceneItemBaseCtrl
{
    /// <summary>Seconds until the body of a defeated unit has disappeared, and seconds for which it fades out before.</summary>
    const float DestroyedHideTime = 2, DestroyedFadeTime = 0.4f;

    /// <summary>
    /// Marks the item as destroyed because it has no health left. A building remains as a ruin, and its cells become free.
    /// </summary>
    public void SetDestroyed()
    {
        if (isDestroyed) return;
        isDestroyed = true;
        particleHelper.ClearAllParticles();
        SoundController.instance.StopSceneSound(Node, except: itemConf!.soundInfo.fireHitSoundAsset); // it comes from the target
        SetState(SceneItemState.Destroyed);
        if (vehicleHelper is null) // vehicles have their own explosion
        {
            particleHelper.ApplyParticles(itemConf.particlesConfig?.particleExplosion);
            // each mine is heard, even if a rocket has just made the same blast
            PlaySound(itemConf.soundInfo.dieSoundAsset, targeted: false, skipRealTimeCheck: mineHelper is not null);
        }
        renderHelper.Collapse();
        FreeCells();
        foreach (var role in _roles) role.OnSetDestroyed();
        HideBody();
    }

    /// <summary>Repairs or revives the item. The caller must occupy its cells again.</summary>
    public void RestoreDestroyed()
    {
        if (!isDestroyed) return;
        isDestroyed = false;
        if (stats is not null) stats = new();
        SetState(SceneItemState.Idle);
        Node.Active = true;
        renderHelper.ShowBody(true);
        foreach (var role in _roles) role.OnRestoreDestroyed();
    }

    public void RemoveFromSceneAfterDelay(float delay) =>
        After(delay, () => SceneController.instance!.itemsHelper.RemoveSceneItem(instanceId));

    /// <summary>
    /// Removes the item from the scene. Its node and pictures are kept for the next
    /// item of the same kind, with a new component that contains no data of this item.
    /// </summary>
    /// <returns>The new component.</returns>
    public SceneItemBaseCtrl MoveSceneItemToBuffer(Node buffer)
    {
        particleHelper.ClearAllParticles();
        foreach (var role in _roles) role.OnMoveSceneItemToBuffer();
        renderHelper.Reset();
        SceneItemBaseCtrl next = new(renderHelper);
        Node.Attach(next);
        Node.Active = false;
        Node.MoveTo(buffer);
        Remove();
        return next;
    }

    /// <summary>Applies changed data from the server.</summary>
    public void UpdateInstanceData(Json newData)
    {
        bool hasLevelChanged = false, isRemoved = false;
        foreach (string key in newData.Keys)
        {
            data[key] = newData[key];
            hasLevelChanged |= key == ThingField.Level;
            isRemoved |= key == "_r";
            if (key == ThingField.Owner && newData[key] is null or { IsNull: true }) ownerId = User.instance.userId;
        }
        if (isRemoved)
        {
            SetState(SceneItemState.Idle);
            LocalPushNotificationHandler.instance.RegisterUpdateBuildCompleteNotification(this);
            SceneController.instance!.sceneLoadHelper.UserSceneData?[HoodField.Things]?.Remove(instanceId);
            SceneController.instance.itemsHelper.RemoveSceneItem(instanceId);
            return;
        }
        if (hasLevelChanged && GetMasteryConfig(data) is { } conf) itemConf = conf;
        stageHelper?.CheckStage();
        foreach (var role in _roles) role.OnInstanceUpdate(hasLevelChanged);
        renderHelper.UpdateRenderView();
        uiHelper.RefreshStatus(); // the item may be finished, or be able to do something else now
        if (hasLevelChanged)
        {
            renderHelper.ShakeSelection();
            OnLevelChanged.Raise();
        }
        LocalPushNotificationHandler.instance.OnInstanceUpdate(this);
    }

    /// <summary>Called when research for this item is complete: its fixed crew gets the new level.</summary>
    public void OnUpgradeComplete(int masteryLevel)
    {
        if (assignmentHelper is null || masteryLevel >= itemConf!.masteries.Count) return;
        AssignFixedCrew(itemConf.masteries[masteryLevel].sceneItemInfo);
    }

    void HideBody()
    {
        var info = itemConf!.sceneItemInfo;
        if (info is not { isWalkable: true, isVehicle: false, classType: ClassTypes.Default
            or ClassTypes.Boss or ClassTypes.Mob or ClassTypes.Merc or ClassTypes.MiscUnit }) return;
        After(DestroyedHideTime - DestroyedFadeTime, () =>
        {
            if (isDestroyed) renderHelper.Fade(isSeen: false, DestroyedFadeTime);
        });
        if (info.classType == ClassTypes.Boss && Items.instance.GetGameConfig("SDFA", 0) <= 0)
            After(DestroyedHideTime, () => Node.Active = !isDestroyed); // the boss may have been revived meanwhile
        else After(DestroyedHideTime, () => renderHelper.ShowBody(!isDestroyed));
    }

    void FreeCells()
    {
        UpdateCellInfo(isAdd: false);
        SceneController.instance!.grid.UpdateSceneItemGraphNodesFromCellInfo(GetPosition(), GetSize());
    }
}
