using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

public sealed partial class SceneItemBaseCtrl
{
    /// <summary>Seconds in which somebody falls, and lies there.</summary>
    const float DestroyedHideTime = 2;

    /// <summary>Its health has reached zero. A building stays as a ruin, and its cells are free.</summary>
    public void SetDestroyed()
    {
        if (isDestroyed) return;
        isDestroyed = true;
        particleHelper.ClearAllParticles();
        SoundController.instance.StopSceneSound(Node);
        SetState(SceneItemState.Destroyed);
        if (vehicleHelper is null) // what drives explodes by itself
        {
            particleHelper.ApplyParticles(itemConf!.particlesConfig?.particleExplosion);
            PlaySound(itemConf.soundInfo.dieSoundAsset, targeted: false);
        }
        renderHelper.Collapse();
        FreeCells();
        foreach (var role in _roles) role.OnSetDestroyed();
        HideBody();
    }

    /// <summary>Whoever restores it puts it back on its cells.</summary>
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
    /// Leaves the scene and rests. Its node and its pictures serve the next item of the same kind, which begins as a new component and
    /// so knows nothing of this one.
    /// </summary>
    /// <returns>The one that rests in its place.</returns>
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

    /// <summary>The server tells what has changed in its record.</summary>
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
        if (hasLevelChanged)
        {
            renderHelper.ShakeSelection();
            OnLevelChanged.Raise();
        }
        LocalPushNotificationHandler.instance.OnInstanceUpdate(this);
    }

    /// <summary>Research has made those who belong to it stronger.</summary>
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
        if (info.classType == ClassTypes.Boss && Items.instance.GetGameConfig("SDFA", 0) <= 0)
            After(DestroyedHideTime, () => Node.Active = !isDestroyed); // he may be back by then
        else After(DestroyedHideTime, () => renderHelper.ShowBody(!isDestroyed));
    }

    void FreeCells()
    {
        UpdateCellInfo(isAdd: false);
        SceneController.instance!.grid.UpdateSceneItemGraphNodesFromCellInfo(GetPosition(), GetSize());
    }
}
