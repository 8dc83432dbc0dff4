using Catalogue;

namespace Game;

/// <summary>Replays a recorded fight: the landings, walks, attacks and defeats.</summary>
public sealed partial class SC_ReplayHelper : SceneHelper
{
    /// <summary>Seconds for the arrival of the units before the first event.</summary>
    const double Arrival = 5;

    List<AttackEvent> _events = [];
    double _startedAt;
    int _next;

    /// <summary>Raised when the replay is over.</summary>
    public Signal Ended;

    /// <summary>The current replay: the owner of the hood, and the id of the fight.</summary>
    public (UserBase User, string AttackId)? Shown { get; private set; }

    /// <summary>Title of the original result, if the fight was not won.</summary>
    public string Excuse => SC_AttackHelper.ExcuseFor(isTimeOver: Has(FightEvent.TimeOver), hasGivenUp: Has(FightEvent.GivenUp));

    bool IsRunning => _next > 0 && _next < _events.Count;

    /// <param name="callback">Receives the hood as it was before the attack; null if the recording is lost. The player is told so.</param>
    public void FetchUserSceneForReplay(UserBase user, string attackId, Action<Json?> callback) =>
        IO.Api("attack/get_attack", new() { ["aid"] = attackId }, reply =>
    {
        if (reply.IsAccepted && AttackEvent.Read(reply.json![ReplySection.AttackEvents]) is [{ Action: FightEvent.Began }, ..] events
            && reply.json[ReplySection.Attack]?[HoodField.Hood] is { } hood)
        {
            Take(reply.json, events);
            Shown = (user, attackId);
            callback(hood);
            return;
        }
        IOErrors.ShowError(reply.IsAccepted ? new() { [Refused.Code] = Refused.NoReplay } : reply.json);
        callback(null);
    }, IORequestOptions.Signed with { retryTillSuccess = true });

    /// <param name="told">The fight as stored by the server.</param>
    internal void Take(Json told, List<AttackEvent> events)
    {
        parent.attackHelper.ResetValues();
        parent.attackHelper.UpdateData(told);
        (_events, _next) = (events, 0);
    }

    /// <summary>Prepares the hood, and starts the replay after a few seconds.</summary>
    public void OnCompleteLoadUserSceneForReplay()
    {
        parent.attackHelper.OnCompleteLoadUserSceneForReplay();
        PlaceGuards();
        parent.combatHelper.After(Arrival, PlayDueEvents);
    }

    /// <summary>
    /// Places the guards where they first act. Before the fight, they walked around, which is not recorded.
    /// </summary>
    void PlaceGuards()
    {
        HashSet<string> placed = [];
        foreach (var told in _events)
            if (told.Action is FightEvent.Walks or FightEvent.Aims && placed.Add(told.InstanceId)
                && parent.itemsHelper.GetSceneItem(told.InstanceId) is { walkHelper: not null } guard) guard.aiHelper.Put(told.From);
    }

    /// <summary>Seconds since the start of the fight.</summary>
    public double GetTimeElapsed() => _next > 0 ? parent.combatHelper.Now - _startedAt : 0;

    public double GetTimeRemaining() => _events.Count > 0 ? Math.Max(0, _events[^1].Time - GetTimeElapsed()) : 0;

    /// <summary>Ends the replay at the player's request.</summary>
    public void ForceEndReplay()
    {
        if (_next >= _events.Count) return;
        parent.attackHelper.attackInfo.forcedEndAttackCalled = true;
        parent.combatHelper.OnBeat(End);
    }

    /// <summary>Plays all events that are due, each in the same beat as in the original fight.</summary>
    void PlayDueEvents()
    {
        while (_next < _events.Count && (_next == 0 || _events[_next].Time <= parent.combatHelper.Now - _startedAt + 1e-6))
            Play(_events[_next++]);
        if (IsRunning) parent.combatHelper.After(_startedAt + _events[_next].Time - parent.combatHelper.Now, PlayDueEvents);
        else End();
    }

    void Play(in AttackEvent told)
    {
        var items = parent.itemsHelper;
        if (told.Action == FightEvent.Began)
        {
            _startedAt = parent.combatHelper.Now;
            parent.attackHelper.OnStartReplay();
        }
        else if (told.Action == FightEvent.UnitDropped) parent.attackHelper.ReplayLanding(told);
        else if (items.GetSceneItem(told.InstanceId) is { isDestroyed: false } item)
        {
            var target = told.TargetInstanceId is { } id ? items.GetSceneItem(id) : null;
            switch (told.Action)
            {
                case FightEvent.Walks:
                    item.aiHelper.ReplayWalk(told.From, told.To, target);
                    parent.grid.ProcessRequests(); // as in the fight, the path is found before the next building falls
                    break;
                case FightEvent.Aims when target is not null: item.aiHelper.ReplayAttack(told.From, target); break;
                case FightEvent.TargetChanged: item.aiHelper.ReTargetToNextOpponentExec(target, told.From); break;
                case FightEvent.MineWentOff when item.mineHelper is { } trap && target is not null: trap.TriggerExplode(target); break;
                case FightEvent.RaiderFell or FightEvent.GuardFell or FightEvent.HouseFell: item.aiHelper.OnHealthReachZero(); break;
            }
        }
    }

    bool Has(string action) => _events.Exists(told => told.Action == action);

    void End()
    {
        if (parent.combatHelper.IsDecided) return;
        _next = _events.Count;
        parent.combatHelper.Decide();
        Ended.Raise();
    }
}
