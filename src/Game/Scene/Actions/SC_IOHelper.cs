using Catalogue;

namespace Game;

/// <summary>
/// Takes what the player changes in his hood to the server: gathered for a moment, sent together, one batch at a time. Each action
/// gets an answer of its own.
/// </summary>
public sealed partial class SC_IOHelper : SceneHelper
{
    /// <summary>Seconds from the last action until all leave, and when one of them is urgent.</summary>
    const float Gathering = 2, AtOnce = 0.01f;

    const float Polling = 0.5f;

    readonly Dictionary<int, Action<IOResponse>> _doActionBatchedCallbacks = [];
    List<Json> _apiRequestQueue = [];
    int _doActionBatchedCallbackCount;
    Routine? _lastApiFlushTimeout;
    bool _flushWaitingForResponse;

    /// <param name="actionParams">What is done is told by "a"; the rest depends on it.</param>
    /// <param name="callback">Told the answer to this action.</param>
    /// <param name="isInstantApi">It does not wait for others.</param>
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
        StartApiFlushTimeout(Gathering);
    }

    /// <param name="callback">When every answer has been told.</param>
    public void DoActionMulti(Json actionList, Action<IOResponse> callback, bool waitTillSuccess) =>
        IO.Api("scene/do_action_multi", new() { ["al"] = actionList.ToString() }, reply =>
        {
            Signal told = new(); // an answer that cannot be shown holds up neither the others nor the next batch
            if (reply.json?[ReplySection.Batch] is { IsArray: true } answers)
                foreach (int i in Enumerable.Range(0, answers.Count)) told += () => Dispatch(reply, answers[i]!, actionList[i]);
            else
                for (int i = 0; i < actionList.Count; i++) Tell(actionList[i]!, reply); // refused as a whole
            told += () => callback(reply);
            told.Raise();
        }, IORequestOptions.Signed with { waitTillSuccess = waitTillSuccess });

    /// <summary>Sends what waits, and calls back once the server has answered all of it.</summary>
    public void WaitForIOQueueToFinish(Action callback)
    {
        if (IsIdle)
        {
            callback();
            return;
        }
        StartApiFlushTimeout(AtOnce);
        Main.instance!.Run(Poll(callback));
    }

    /// <summary>For when there will be no later. The batch before has been answered, even if nobody has heard of it yet.</summary>
    public void SendNow()
    {
        _flushWaitingForResponse = false;
        FlushApiQueueSent();
    }

    bool IsIdle => _apiRequestQueue.Count == 0 && !_flushWaitingForResponse;

    bool HasUrgent => _apiRequestQueue.Exists(static action => action["_ins"] is not null);

    IEnumerator<Wait> Poll(Action callback)
    {
        while (!IsIdle) yield return Wait.Seconds(Polling);
        callback();
    }

    /// <summary>It runs on in another scene.</summary>
    void StartApiFlushTimeout(float seconds)
    {
        _lastApiFlushTimeout?.Stop();
        _lastApiFlushTimeout = Main.instance!.After(!_flushWaitingForResponse && HasUrgent ? AtOnce : seconds, () =>
        {
            if (_flushWaitingForResponse) StartApiFlushTimeout(Gathering);
            else FlushApiQueueSent();
        });
    }

    void FlushApiQueueSent()
    {
        if (_apiRequestQueue.Count == 0 || _flushWaitingForResponse) return;
        var batch = Json.List([.. _apiRequestQueue]);
        _apiRequestQueue = [];
        _flushWaitingForResponse = true;
        DoActionMulti(batch, _ =>
        {
            _flushWaitingForResponse = false;
            if (HasUrgent) FlushApiQueueSent();
        }, waitTillSuccess: true);
    }

    /// <summary>Everybody who follows replies hears of each action by itself, and may keep what he hears.</summary>
    void Dispatch(IOResponse reply, Json answer, Json? action)
    {
        IOResponse own = new()
        {
            orgOptions = reply.orgOptions.For(action), json = answer["response"], success = reply.success, timeLapsed = reply.timeLapsed,
        };
        IO.TriggerIOResponseEvent(own);
        Tell(answer, own);
        if (own.json?[Refused.Code] is null) return;
        string? id = answer["i"]?.Text;
        if (parent.itemsHelper.GetSceneItem(id) is { } item) ShowErrorMessage(own.json, item);
        else if (id == "") ShowErrorMessage(own.json, null);
    }

    void Tell(Json action, IOResponse reply)
    {
        if (!_doActionBatchedCallbacks.Remove(Util.GetInt(action, ["_cb"]), out var callback)) return;
        Signal told = new(); // one that throws keeps nobody else from his answer
        told += () => callback(reply); // also whoever has gone meanwhile: he may have left something undone
        told.Raise();
    }
}
