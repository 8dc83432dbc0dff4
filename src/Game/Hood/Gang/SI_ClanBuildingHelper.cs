using Catalogue;

namespace Game;

/// <summary>Whom the gang sends as backup lives here until he is needed.</summary>
public sealed class SI_ClanBuildingHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    /// <summary>Beds that nobody sleeps in.</summary>
    public int Room =>
        parent.itemConf!.sceneItemInfo.campCapacity - SceneController.instance!.unitsHelper.GetSpaceUsedInCamp(parent.instanceId);

    /// <summary>It stands, and is not a building site any more.</summary>
    public bool IsOpen => parent.stageHelper is not { IsFirstBuild: true } && SceneController.instance!.eventsHelper.buyItem != parent;

    /// <summary>Seconds until the player may ask again; below 1 when he may.</summary>
    public static long GetRequestRemainingTime() =>
        User.instance.info.clanLastRequestTime + Items.instance.BackupPause - (long)User.instance.Now();

    public override void OnParentInit()
    {
        if (SceneController.instance is not { sceneMode: SceneModes.Play } scene) return;
        scene.unitsHelper.SetClanBuildingInstanceId(parent.instanceId);
        FollowClock(true);
        SocketController.instance.OnSceneUpdate += OnSceneUpdate;
    }

    public override void OnParentSetSelected(bool selected) => OnTimerTick();

    public override void OnMoveSceneItemToBuffer()
    {
        FollowClock(false);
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
                UIController.instance?.Flier($"You received 1 <b>{unit.locale.name}</b> from <b>{Texts.Plain(sender.info.name)}</b>");
        });
    }
}
