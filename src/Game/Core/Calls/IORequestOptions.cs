namespace Game;

/// <summary>How a request is made, and what becomes of it when it fails. All attempts share one.</summary>
public sealed record IORequestOptions
{
    /// <summary>What is expected to come back.</summary>
    public enum Type { JSON, Texture, Audio, Text, AssetBundle, File }

    public enum SignMode { Default = -1, NotSigned, Signed }

    /// <summary>
    /// For calls of somebody who has signed in. Whoever makes one always hears how it ended, also when the player gives up. Each call gets
    /// options of its own.
    /// </summary>
    public static IORequestOptions Signed => new() { signMode = SignMode.Signed, callbackOnCancel = true };

    /// <summary>1: after the attempts made by itself the player is asked. Otherwise the caller hears of the failure.</summary>
    public int showErr { get; set; } = -1;

    public Type type { get; init; }
    public SignMode signMode { get; init; } = SignMode.Default;

    /// <summary>Answered from the master file of that name, if it is on this device.</summary>
    public string? apiCacheKey { get; init; }

    /// <summary>Tried again each second until it succeeds, without a word.</summary>
    public bool waitTillSuccess { get; init; }

    /// <summary>The game cannot go on without it: the player may only try again, reload or log out.</summary>
    public bool retryTillSuccess { get; init; }

    /// <summary>The caller hears of it when the player gives up.</summary>
    public bool callbackOnCancel { get; init; }

    /// <summary>Of a call to the game server. Other requests show no bar while they are tried again.</summary>
    public string? ApiPath { get; internal set; }

    /// <summary>Seconds since the start of the game.</summary>
    public double ApiStartTime { get; internal set; }

    /// <summary>Attempts that the game has repeated by itself.</summary>
    public int autoReconnectCount { get; internal set; }

    /// <summary>What was sent, as it was the first time. Null when there was nothing.</summary>
    public IReadOnlyDictionary<string, string?>? originalRequestParams { get; internal set; }

    /// <summary>Of a batch of actions in a hood: the one that a reply is about.</summary>
    public Json? sceneActionListItem { get; private set; }

    /// <summary>The same request, seen from one of its actions.</summary>
    internal IORequestOptions For(Json? action)
    {
        var own = (IORequestOptions)MemberwiseClone();
        own.sceneActionListItem = action;
        return own;
    }
}
