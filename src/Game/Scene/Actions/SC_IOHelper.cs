using Catalogue;

namespace Game;

/// <summary>
/// Sends the player's actions in the scene to the server. Actions are collected for a short
/// time and sent in batches, one batch at a time. Each action receives its own response.
/// </summary>
public sealed partial class SC_IOHelper : SceneHelper
{
    /// <summary>Seconds from the last action until the batch is sent: normally, and if one of the actions is urgent.</summary>
    const float BatchDelay = 2, UrgentBatchDelay = 0.01f;

    const string BatchPath = "scene/do_action_multi";

    readonly Dictionary<int, Action<IOResponse>> _doActionBatchedCallbacks = [];
    List<Json> _apiRequestQueue = [];
    int _doActionBatchedCallbackCount;
    Routine? _lastApiFlushTimeout;

    /// <summary>Number of batches without a response. More than one only if the game was suspended or ends.</summary>
    int _unansweredBatches;

    /// <summary>Adds an action to the next batch.</summary>
    /// <param name="actionParams">Parameters of the action. "a" is its code; the others depend on the code.</param>
    /// <param name="callback">Receives the response to this action.</param>
    /// <param name="isInstantApi">Sends the batch immediately.</param>
    public void DoActionBatched(string instanceId, Json actionParams, Action<IOResponse>? callback, bool isInstantApi)
    {
        Json action = new() { ["i"] = instanceId, ["ap"] = actionParams };
        if (callback is not null)
        {
            _doActionBatchedCallbacks[++_doActionBatchedCallbackCount] = callback;
            action["_cb"] = _doActionBatchedCallbackCount;
        }
        if (isInstantApi) action["_ins"] = 1;
        _apiRequestQueue.Add(action);
        StartApiFlushTimeout(BatchDelay);
    }

    /// <summary>Requests all data of the player as soon as the server can be reached. Needed after a lost or late reply.</summary>
    public void Refresh()
    {
        if (!_apiRequestQueue.Exists(static action => action["ap"]![HoodAction.Code]?.Text == HoodAction.Refresh))
            DoActionBatched("", new() { [HoodAction.Code] = HoodAction.Refresh }, callback: null, isInstantApi: true);
    }

    /// <summary>Sends a list of actions as one request.</summary>
    /// <param name="callback">Called after the callbacks of all actions.</param>
    public void DoActionMulti(Json actionList, Action<IOResponse> callback, bool waitTillSuccess) =>
        IO.Api(BatchPath, new() { ["al"] = actionList.ToString() }, reply =>
        {
            User.instance.OnActionsAnswered();
            Signal told = new(); // an exception in one callback must not affect the other callbacks or the next batch
            if (reply.json?[ReplySection.Batch] is { IsArray: true } answers)
                foreach (int i in Enumerable.Range(0, answers.Count)) told += () => Dispatch(reply, answers[i]!, actionList[i]);
            else
                for (int i = 0; i < actionList.Count; i++) InvokeCallback(actionList[i]!, reply); // the whole request was refused
            told += () => callback(reply);
            told.Raise();
        }, IORequestOptions.Signed with { waitTillSuccess = waitTillSuccess });

    /// <summary>Sends all pending actions and calls back when the server has responded to all of them.</summary>
    public void WaitForIOQueueToFinish(Action callback)
    {
        if (IsIdle)
        {
            callback();
            return;
        }
        Main.instance!.Run(SendAll(callback));
    }

    /// <summary>
    /// Sends all pending actions immediately because the game ends or pauses. The caller has already waited for the response to the
    /// previous batch, even if its callback has not been called yet. If that batch has failed, the actions must not overtake it.
    /// </summary>
    public void SendNow()
    {
        if (IO.instance.HasArrived(BatchPath)) SendBatch();
    }

    bool IsIdle => _apiRequestQueue.Count + _unansweredBatches == 0;

    bool HasUrgent => _apiRequestQueue.Exists(static action => action["_ins"] is not null);

    IEnumerator<Wait> SendAll(Action callback)
    {
        while (!IsIdle)
        {
            FlushApiQueueSent();
            yield return Wait.Frame;
        }
        callback();
    }

    /// <summary>Restarts the timer after which the batch is sent. The timer continues when the scene changes.</summary>
    void StartApiFlushTimeout(float seconds)
    {
        _lastApiFlushTimeout?.Stop();
        _lastApiFlushTimeout = Main.instance!.After(_unansweredBatches == 0 && HasUrgent ? UrgentBatchDelay : seconds, () =>
        {
            if (_unansweredBatches > 0) StartApiFlushTimeout(BatchDelay);
            else FlushApiQueueSent();
        });
    }

    void FlushApiQueueSent()
    {
        if (_unansweredBatches == 0) SendBatch();
    }

    void SendBatch()
    {
        if (_apiRequestQueue.Count == 0) return;
        var batch = Json.List([.. _apiRequestQueue]);
        _apiRequestQueue = [];
        _unansweredBatches++;
        User.instance.OnActionsSent();
        DoActionMulti(batch, _ =>
        {
            _unansweredBatches--;
            if (HasUrgent) FlushApiQueueSent();
        }, waitTillSuccess: true);
    }

    /// <summary>Raises a separate response event for each action of a batch. The handlers may keep the response object.</summary>
    void Dispatch(IOResponse reply, Json answer, Json? action)
    {
        IOResponse own = new()
        {
            orgOptions = reply.orgOptions.For(action), json = answer["response"], success = reply.success, timeLapsed = reply.timeLapsed,
        };
        if (reply.json![ReplySection.Number] is { } number && own.json is { IsObject: true } changes) changes[ReplySection.Number] = number;
        IO.TriggerIOResponseEvent(own);
        InvokeCallback(answer, own);
        if (own.json?[Refused.Code] is null) return;
        string? id = answer["i"]?.Text;
        if (parent.itemsHelper.GetSceneItem(id) is { } item) ShowErrorMessage(own.json, item);
        else if (id == "") ShowErrorMessage(own.json, null);
    }

    void InvokeCallback(Json action, IOResponse reply)
    {
        if (!_doActionBatchedCallbacks.Remove(Util.GetInt(action, ["_cb"]), out var callback)) return;
        Signal told = new(); // an exception in one callback must not affect the others
        told += () => callback(reply); // called even if the owner of the callback was destroyed, because it may have to finish something
        told.Raise();
    }
}
