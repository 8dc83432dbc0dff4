namespace Game;

/// <summary>The web page in which the game runs, in a build for browsers.</summary>
public interface IHostPage : IMortal
{
    /// <summary>Null everywhere else.</summary>
    static IHostPage? instance
    {
        get => Single<IHostPage>.It;
        set => Single<IHostPage>.It = value;
    }

    /// <summary>Has it do something. It does not answer.</summary>
    void CallBrowser(string action, IReadOnlyDictionary<string, string>? data = null);

    /// <summary>Tells whoever runs the page what players do.</summary>
    /// <param name="method">What becomes of it there: "Track", "SetIdentity" or "PeopleSet".</param>
    void SendAnalytics(string method, string? eventName, Json data);

    /// <summary>It asks the player, since browsers open nothing that he has not agreed to.</summary>
    /// <param name="callback">1 for yes, -1 for anything else. Never when another question came first.</param>
    void BrowserConfirmCallback(string title, string message, string btnTextCancel, string btnTextConfirm, Action<int> callback);
}
