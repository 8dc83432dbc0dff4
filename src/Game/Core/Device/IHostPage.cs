namespace Game;

/// <summary>The web page that contains the game, in builds for browsers.</summary>
public interface IHostPage : IDestroyable
{
    /// <summary>Null in all other builds.</summary>
    static IHostPage? instance
    {
        get => Single<IHostPage>.It;
        set => Single<IHostPage>.It = value;
    }

    /// <summary>Runs an action of the page. There is no response.</summary>
    void CallBrowser(string action, IReadOnlyDictionary<string, string>? data = null);

    /// <summary>Sends an analytics event to the page.</summary>
    /// <param name="method">How the page handles the event: "Track", "SetIdentity" or "PeopleSet".</param>
    void SendAnalytics(string method, string? eventName, Json data);

    /// <summary>Asks the player on the page itself, because browsers only open windows after a click there.</summary>
    /// <param name="callback">Receives 1 for yes, and -1 for any other answer. Not called if another question replaces this one.</param>
    void BrowserConfirmCallback(string title, string message, string btnTextCancel, string btnTextConfirm, Action<int> callback);
}
