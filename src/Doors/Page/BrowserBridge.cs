using Doors.Push;

namespace Doors.Page;

/// <summary>The page that the game runs in, as a program beside it.</summary>
public interface IWebPage
{
    /// <summary>Part of the page's address when it lies within the social network.</summary>
    string CanvasHost { get; }

    /// <summary>Hands it a message, which is JSON text. It answers by <see cref="BrowserBridge.CallGame"/>, if at all.</summary>
    void Hear(string message);
}

/// <summary>The game's end of the line to the page around it. Each message is one object: an "action", and "data" for it.</summary>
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

    /// <summary>The game runs within the social network, where nobody has to be asked whether he knows it.</summary>
    public bool IsFBCanvasView => _documentReferrer.Contains(_page.CanvasHost, StringComparison.OrdinalIgnoreCase);

    public void CallBrowser(string action, IReadOnlyDictionary<string, string>? data = null)
    {
        Json message = new() { ["action"] = action };
        if (data is not null)
        {
            var fields = message["data"] = Json.NewObject();
            foreach (var (name, value) in data) fields[name] = value;
        }
        _page.Hear(message.ToString());
    }

    public void SendAnalytics(string method, string? eventName, Json data)
    {
        Json message = new() { ["action"] = "Analytics", ["method"] = method };
        if (eventName is not null) message["eventName"] = eventName;
        message["data"] = data;
        _page.Hear(message.ToString());
    }

    public void BrowserConfirmCallback(string title, string message, string btnTextCancel, string btnTextConfirm, Action<int> callback)
    {
        _nextJSConfirmCallback = data => callback(data?["btnIndex"]?.Number == 1 ? 1 : -1);
        CallBrowser("JSConfirm", new Dictionary<string, string>
        {
            ["title"] = title, ["message"] = message, ["btnTextCancel"] = btnTextCancel, ["btnTextConfirm"] = btnTextConfirm,
        });
    }

    /// <summary>The browser shows messages itself, and nobody comes by them.</summary>
    public void Begin(Action<string> known, Action opened)
    {
        _pushAddressKnown = known;
        CallBrowser("StartPush");
    }

    /// <summary>The page has something to say. What makes no sense is ignored: anything may be on it.</summary>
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
            case "ShowAlert": UIController.instance?.Alert(Texts.Plain(TextOf("title")), Texts.Plain(TextOf("message"))); break;
        }

        string TextOf(string name) => data?[name]?.Text ?? "";
    }
}
