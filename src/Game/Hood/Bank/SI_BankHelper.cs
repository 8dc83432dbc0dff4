using Catalogue;

namespace Game;

/// <summary>The bank, which stores cash and pays interest.</summary>
public sealed class SI_BankHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    long? _timeRemaining;
    bool _lastShowCollect;

    /// <summary>
    /// Time of the last payment when the notification for the next one was scheduled; -1 if no notification has been scheduled.
    /// </summary>
    long _announced = -1;

    /// <summary>Returns true if interest is ready to be collected.</summary>
    public bool GetShowCollect() => _lastShowCollect;

    /// <summary>Returns the number of seconds until the next interest payment; null if nothing earns interest.</summary>
    public long? GetTimeRemaining() => _timeRemaining;

    /// <summary>Returns the amount of the next interest payment.</summary>
    public long GetPayout() => parent.itemConf!.sceneItemInfo.GetBankInterest(User.instance.stats.bankBalance);

    public override void OnParentInit()
    {
        if (SceneController.instance!.sceneMode != SceneModes.Play) return;
        EnableTimer(true);
        User.instance.OnStatsUpdate += CheckStage;
        CheckStage();
    }

    public void CheckStage()
    {
        var user = User.instance;
        bool isOpen = SceneController.instance!.sceneMode == SceneModes.Play && parent.state == SceneItemState.Idle;
        _timeRemaining = isOpen
            ? Items.instance.GetInterestTime(user.stats.bankBalance, user.info.lastBankCollectTime, (long)user.Now()) : null;
        long since = _timeRemaining is null ? 0 : user.info.lastBankCollectTime;
        if (isOpen && since != _announced)
            LocalPushNotificationHandler.instance.RegisterBankInterestCollectNotification(_timeRemaining ?? 0);
        _announced = since;
        bool isReady = _timeRemaining < 1;
        parent.uiHelper.ShowBankInfo(isReady ? null : _timeRemaining);
        if (isReady == _lastShowCollect) return;
        _lastShowCollect = isReady;
        parent.uiHelper.ShowCollectIcon(isReady);
    }

    public override void OnMoveSceneItemToBuffer()
    {
        EnableTimer(false);
        User.instance.OnStatsUpdate -= CheckStage;
    }

    protected override void OnTimerTick() => CheckStage();
}
