using Doors.Push;

namespace Doors.Page;

/// <summary>The web page that contains the game.</summary>
public interface IWebPage
{
    /// <summary>Part of the page's address if the page is embedded in the social network.</summary>
    string CanvasHost { get; }

    /// <summary>Sends a message to the page as JSON text. The page may answer by <see cref="BrowserBridge.CallGame"/>.</summary>
    void Receive(string message);
}

/// <summary>
/// Exchanges messages between the game and the web page that contains
/// it. Each message is an object with an "action" and optional "data".
/// </summary>
public sealed class BrowserBridge : IHostPage, IPushService
{
    const float LargerScreen = 1.1f;

    readonly IWebPage _page;
    Action<Json?>? _nextJSConfirmCallback;
    Action<string>? _pushAddressKnown;
    string _documentReferrer = "";

    public BrowserBridge(IWebPage page)
    {
        _page = page;
        IHostPage.instance = this;
    }

    public static BrowserBridge? instance => IHostPage.instance as BrowserBridge;

    public bool IsGone => false;

    /// <summary>True if the game is embedded in the social network. The player then doesn't need to confirm a sign-in.</summary>
    public bool IsFBCanvasView => _documentReferrer.Contains(_page.CanvasHost, StringComparison.OrdinalIgnoreCase);

    public void CallBrowser(string action, IReadOnlyDictionary<string, string>? data = null)
    {
        Json message = new() { ["action"] = action };
        if (data is not null)
        {
            var fields = message["data"] = Json.NewObject();
            foreach (var (name, value) in data) fields[name] = value;
        }
        _page.Receive(message.ToString());
    }

    public void SendAnalytics(string method, string? eventName, Json data)
    {
        Json message = new() { ["action"] = "Analytics", ["method"] = method };
        if (eventName is not null) message["eventName"] = eventName;
        message["data"] = data;
        _page.Receive(message.ToString());
    }

    public void BrowserConfirmCallback(string title, string message, string btnTextCancel, string btnTextConfirm, Action<int> callback)
    {
        _nextJSConfirmCallback = data => callback(data?["btnIndex"]?.Number == 1 ? 1 : -1);
        CallBrowser("JSConfirm", new Dictionary<string, string>
        {
            ["title"] = title, ["message"] = message, ["btnTextCancel"] = btnTextCancel, ["btnTextConfirm"] = btnTextConfirm,
        });
    }

    /// <summary>
    /// Requests the push address of the browser. The browser shows the messages itself and doesn't report when they are opened.
    /// </summary>
    public void Begin(Action<string> known, Action opened)
    {
        _pushAddressKnown = known;
        CallBrowser("StartPush");
    }

    /// <summary>
    /// Handles a message from the page. Invalid messages are ignored, because other scripts on the page can send them, too.
    /// </summary>
    public void CallGame(string jsonStr)
    {
        var message = Json.Parse(jsonStr);
        var data = message?["data"];
        switch (message?["action"]?.Text)
        {
            case "CopyFromClipboard": Util.CopyToSystemClipboard(Util.CopyFromClipboard()); break;
            case "PasteToClipboard": App.Current.Clipboard.Text = TextOf("value"); break;
            case "SetDocumentReferrer": _documentReferrer = TextOf("referrer"); break;
            case "JSConfirmCallback":
                var callback = _nextJSConfirmCallback;
                _nextJSConfirmCallback = null;
                callback?.Invoke(data);
                break;
            case "PushAddress": _pushAddressKnown?.Invoke(TextOf("token")); break;
            case "ScaleUpResolution":
                var size = App.Current.Screen.Pixels * LargerScreen;
                App.Current.Display.ShowWindow((int)size.X, (int)size.Y);
                break;
            case "ShowFullControls":
                UIController.instance?.ShowNotificationWindow();
                CallBrowser("OnShowFullControls");
                break;
            case "ShowAlert":
                UIController.instance?.Alert(Texts.EscapeMarkup(TextOf("title")), Texts.EscapeMarkup(TextOf("message")));
                break;
        }

        string TextOf(string name) => data?[name]?.Text ?? "";
    }
}
