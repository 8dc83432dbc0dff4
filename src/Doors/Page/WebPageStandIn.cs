/*
 * Plays the page's side of BrowserBridge: Receive chooses a case by the message's action and drops
 * actions without a case, such as Analytics. Replies return as JSON text through
 * BrowserBridge.CallGame. Where the mood blocks a case, no reply follows and the game's callback
 * stays uncalled.
 */
namespace Doors.Page;

/// <summary>Simulated web page. It shows its dialogs in the game, and opens links in the system's browser.</summary>
public sealed class WebPageStandIn(Mood mood) : IWebPage
{
    public string CanvasHost => "canvas.example";

    public void Receive(string message)
    {
        var told = Json.Parse(message)!;
        switch (told["action"]?.Text)
        {
            case "OpenURL": Launch.instance.Browser.Open(told["data"]?["url"]?.Text); break;
            case "ReloadPage": Util.ReloadApplication(); break;
            // The reply arrives before Receive returns; BrowserBridge.Begin therefore has to store
            // its callback before it sends StartPush.
            case "StartPush" when mood == Mood.Serves:
                BrowserBridge.instance?.CallGame("""{"action":"PushAddress","data":{"token":"browser-1"}}""");
                break;
            case "JSConfirm" when mood != Mood.Stalls: Ask(told["data"]!); break;
        }
    }

    void Ask(Json question)
    {
        string[] answers = [question["btnTextCancel"]!.Text!, question["btnTextConfirm"]!.Text!];
        var (title, message) = (question["title"]!.Text!, question["message"]!.Text!);
        if (message == "") (title, message) = ("Your browser", title); // browsers show questions as text, not as a title
        UIController.instance?.Confirm(title, message, answers, answer =>
        {
            // Answer 1, the confirm button, reaches the game's callback as 1; answer 0 is turned
            // into -1 by the bridge.
            Json reply = new() { ["action"] = "JSConfirmCallback", ["data"] = new Json { ["btnIndex"] = answer } };
            BrowserBridge.instance?.CallGame(reply.ToString());
        });
    }
}
