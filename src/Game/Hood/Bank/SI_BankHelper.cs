using Catalogue;

namespace Game;

/// <summary>Keeps money, and pays for it. It tells when the next interest is due.</summary>
public sealed class SI_BankHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    long? _timeRemaining;
    bool _lastShowCollect;

    /// <summary>When the bank paid last, as it was announced to the player; -1 before.</summary>
    long _announced = -1;

    /// <summary>The interest waits to be collected.</summary>
    public bool GetShowCollect() => _lastShowCollect;

    /// <summary>Seconds until the next interest; null while there is nothing to pay for.</summary>
    public long? GetTimeRemaining() => _timeRemaining;

    /// <summary>The interest that is paid next.</summary>
    public long GetPayout() => parent.itemConf!.sceneItemInfo.GetBankInterest(User.instance.stats.bankBalance);

    public override void OnParentInit()
    {
        if (SceneController.instance!.sceneMode != SceneModes.Play) return;
        FollowClock(true);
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
        FollowClock(false);
        User.instance.OnStatsUpdate -= CheckStage;
    }

    protected override void OnTimerTick() => CheckStage();
}
