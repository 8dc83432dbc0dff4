using Catalogue;

namespace Game;

public sealed partial class IO
{
    public const int MAX_AUTO_RETRY = 3;

    const float SecondsBetweenAttempts = 1;

    readonly List<PendingRequest> _waitingForDisk = [], _waitingForRetry = []; // until the player decides, or until the next attempt

    /// <summary>Failed requests, with their last response, about which the player is being asked.</summary>
    readonly List<(PendingRequest Request, IOResponse Response)> _inQuestion = [];

    /// <summary>Calls whose reply has not been handled yet.</summary>
    readonly List<PendingRequest> _underWay = [];

    /// <summary>
    /// True if failed requests are waiting to be sent again. Later actions of the player must not reach the server before them.
    /// </summary>
    internal bool HasPendingRetries => _waitingForDisk.Count + _waitingForRetry.Count > 0;

    /// <summary>
    /// Returns false if the server has not executed the last call with this path yet. Also considers replies that are handled in the next
    /// frame, because there is none while the game is suspended, or after its end.
    /// </summary>
    internal bool HasArrived(string path) =>
        !_waitingForDisk.Concat(_waitingForRetry).Concat(_underWay.Where(HasFailed)).Any(call => call.Options.ApiPath == path);

    /// <summary>Sends all failed requests one last time, because the game is about to end.</summary>
    internal void RetryFailedRequests()
    {
        PendingRequest[] failed = [.. _waitingForRetry, .. _waitingForDisk, .. _underWay.Where(HasFailed)];
        _waitingForRetry.Clear();
        _waitingForDisk.Clear();
        _underWay.Clear();
        foreach (var call in failed) Repeat(call);
    }

    /// <summary>
    /// Repeats a failed request, asks the player whether to repeat it, or reports the failure to the caller. A repeated
    /// request is identical, so that the server can recognise by its signature if it has already been processed.
    /// </summary>
    internal void HandleResponseError(PendingRequest request, IOResponse response)
    {
        var options = request.Options;
        if (options.ApiPath is not null) Analytics.instance.TrackFailedCall(response, request.Url, GetRequestParamsLength(request.Fields));
        if (response.error == CallFailure.Disk && (options.waitTillSuccess || options.showErr == 1)) AskForDisk(request, response.json!);
        else if (options.waitTillSuccess || options.autoReconnectCount < MAX_AUTO_RETRY - 1)
        {
            options.autoReconnectCount++;
            if (!options.waitTillSuccess) IORequestRetryWindowCtrl.instance?.ShowMessage(options);
            if (options.ApiPath is not null) _waitingForRetry.Add(request); // files can be loaded in any order
            Main.instance?.After(SecondsBetweenAttempts, () =>
            {
                _waitingForRetry.Remove(request);
                Repeat(request);
            });
        }
        else
        {
            IORequestRetryWindowCtrl.instance?.HideIfShown(response); // there are no more automatic attempts
            if (options.showErr == 1) Ask(request, response);
            else request.Callback?.Invoke(response);
        }
    }

    void Ask(PendingRequest request, IOResponse response)
    {
        const string Title = "Unable To Reach Server";
        if (request.Options.retryTillSuccess)
            UIController.instance?.Confirm(Title, "Please click 'Retry' to connect again.", ["Logout", "Reload App", "Retry"],
                closableOnExitButton: false, hideCloseButton: true, callback: answer =>
            {
                if (answer == 0) Login.instance.LogOut();
                else if (answer == 1) Util.ReloadApplication();
                else if (answer == 2) StartOver(request);
                else Ask(request, response); // the window was closed without an answer
            });
        else if (UIController.instance is { } hub)
        {
            _inQuestion.Add((request, response));
            if (_inQuestion.Count > 1) return; // the answer applies to all of them
            hub.Confirm(Title, "Do you want to retry?", ["Cancel", "Yes, Retry"], answer =>
            {
                var asked = _inQuestion.ToArray();
                _inQuestion.Clear();
                foreach (var (failed, last) in asked)
                {
                    if (answer == 1) StartOver(failed);
                    else CancelRequest(failed, last);
                }
            });
        }
    }

    /// <summary>
    /// Asks the player to fix a problem with the saved games. The question is only asked once; all affected requests wait for the answer.
    /// </summary>
    void AskForDisk(PendingRequest request, Json reply)
    {
        _waitingForDisk.Add(request);
        if (_waitingForDisk.Count > 1) return;
        var (title, message) = (reply[CallFailure.Title]?.Text ?? "", Texts.EscapeMarkup(reply[CallFailure.Message]?.Text ?? ""));
        bool isLost = reply[CallFailure.IsLoss]?.Whole == 1;
        UIController.instance?.Confirm(title, message, ["Exit Game", isLost ? "New Game" : "Try Again"],
            closableOnExitButton: false, hideCloseButton: true, needsHand: isLost, callback: answer =>
        {
            if (answer == 0)
            {
                App.Current.Quit();
                return;
            }
            PendingRequest[] waiting = [.. _waitingForDisk];
            _waitingForDisk.Clear();
            if (isLost) StartNewGame();
            else foreach (var call in waiting) StartOver(call);
        });
    }

    /// <summary>
    /// Starts a new game after the saved one was lost. Requests that were waiting are dropped, because they belong to the lost game.
    /// </summary>
    static void StartNewGame() => Api("saves/begin_anew", callback: static _ =>
    {
        LocalStore.instance.ForgetUsers();
        LocalPushNotificationHandler.instance.CancelAllScheduledNotifications();
        Util.ReloadApplication();
    });

    void StartOver(PendingRequest request)
    {
        request.Options.autoReconnectCount = 0;
        Repeat(request);
    }

    void Repeat(PendingRequest request) => Main.instance?.Run(Send(request));

    static bool HasFailed(PendingRequest call) => call.Attempt?.Arrived is not { Status: 200 } answer
        || Json.Parse(answer.Text) is not { IsObject: true } reply || reply[CallFailure.Code] is not null;

    static void CancelRequest(PendingRequest request, IOResponse response)
    {
        response.isCancelled = true;
        if (request.Options.callbackOnCancel) request.Callback?.Invoke(response);
        // The server may have executed the call, and only its reply was lost.
        if (request.Options.signMode == IORequestOptions.SignMode.Signed) SceneController.instance?.ioHelper.Refresh();
    }
}
