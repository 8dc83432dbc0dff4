using Catalogue;

namespace Game;

/// <summary>The building where backup units from the gang wait until the player needs them.</summary>
public sealed class SI_ClanBuildingHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    /// <summary>Free space for backup units.</summary>
    public int Room =>
        parent.itemConf!.sceneItemInfo.campCapacity - SceneController.instance!.unitsHelper.GetSpaceUsedInCamp(parent.instanceId);

    /// <summary>False during the first construction, and while the player chooses a position for the building.</summary>
    public bool IsOpen => parent.stageHelper is not { IsFirstBuild: true } && SceneController.instance!.eventsHelper.buyItem != parent;

    /// <summary>Returns the number of seconds until the player can request backup again; less than 1 if that is possible now.</summary>
    public static long GetRequestRemainingTime()
    {
        long pause = Items.instance.BackupCooldown;
        // the game's clock can be a second behind the server's
        return Math.Min(pause, User.instance.info.clanLastRequestTime + pause - (long)User.instance.Now());
    }

    public override void OnParentInit()
    {
        if (SceneController.instance is not { sceneMode: SceneModes.Play } scene) return;
        scene.unitsHelper.SetClanBuildingInstanceId(parent.instanceId);
        EnableTimer(true);
        SocketController.instance.OnSceneUpdate += OnSceneUpdate;
    }

    public override void OnParentSetSelected(bool selected) => OnTimerTick();

    public override void OnMoveSceneItemToBuffer()
    {
        EnableTimer(false);
        SocketController.instance.OnSceneUpdate -= OnSceneUpdate;
    }

    public override void OnDestroy() => OnMoveSceneItemToBuffer();

    protected override void OnTimerTick()
    {
        parent.uiHelper.ShowBackupRequestTimer(GetRequestRemainingTime() > 0);
        parent.uiHelper.ShowNewBackupRequestIcon(User.instance.atomic.clanGiftRequestCount > 0);
    }

    void OnSceneUpdate(SocketResponse told)
    {
        const float Walk = 1;
        if (told.json["id"]?.Text == parent.instanceId && told.json["a"]?.Text == "new_unit")
            parent.After(Walk, () => Welcome(told.json));
    }

    void Welcome(Json told)
    {
        if (Items.instance.GetItem(Util.GetInt(told, ["iid"])) is not { } unit) return;
        SceneController.instance!.unitsHelper.AddBackup(parent.instanceId, unit.itemId, told["units"]);
        UserStore.instance.GetOrFetchUser(told["f"]?.Text ?? "", sender =>
        {
            if (sender is not null)
                UIController.instance?.Flier(
                    $"You received 1 <b>{unit.locale.name}</b> from <b>{Texts.EscapeMarkup(sender.info.name)}</b>");
        });
    }
}
