namespace Game;

/// <summary>How a request is made, and what happens if it fails. All attempts of a request share one instance.</summary>
public sealed record IORequestOptions
{
    /// <summary>Expected content of the response.</summary>
    public enum Type { JSON, Texture, Audio, Text, AssetBundle, File }

    public enum SignMode { Default = -1, NotSigned, Signed }

    /// <summary>
    /// New options for a call by a signed-in player, whose callback is also called if the player gives up. Never share them between calls.
    /// </summary>
    public static IORequestOptions Signed => new() { signMode = SignMode.Signed, callbackOnCancel = true };

    /// <summary>
    /// 1 asks the player what to do after the automatic attempts have failed. Otherwise, the caller is notified of the failure.
    /// </summary>
    public int showErr { get; set; } = -1;

    public Type type { get; init; }
    public SignMode signMode { get; init; } = SignMode.Default;

    /// <summary>Name of a master file that answers the request if it is on this device.</summary>
    public string? apiCacheKey { get; init; }

    /// <summary>Repeats the request every second until it succeeds. The player is not asked.</summary>
    public bool waitTillSuccess { get; init; }

    /// <summary>For requests without which the game cannot continue: the player can only retry, reload or log out.</summary>
    public bool retryTillSuccess { get; init; }

    /// <summary>Also calls the callback if the player gives up.</summary>
    public bool callbackOnCancel { get; init; }

    /// <summary>Path of a call to the game server; null for other requests, for which no reconnection message is shown.</summary>
    public string? ApiPath { get; internal set; }

    /// <summary>Start of the call in seconds since the start of the game.</summary>
    public double ApiStartTime { get; internal set; }

    /// <summary>Number of automatic retries so far.</summary>
    public int autoReconnectCount { get; internal set; }

    /// <summary>Copy of the parameters of the first attempt; null if there were none.</summary>
    public IReadOnlyDictionary<string, string?>? originalRequestParams { get; internal set; }

    /// <summary>For a batch of actions in a hood: the action to which this part of the reply belongs.</summary>
    public Json? sceneActionListItem { get; private set; }

    /// <summary>Returns a copy of the options for one action of a batch.</summary>
    internal IORequestOptions For(Json? action)
    {
        var own = (IORequestOptions)MemberwiseClone();
        own.sceneActionListItem = action;
        return own;
    }
}
