namespace Doors.Page;

/// <summary>Plays the page around a window of its own: asks its questions in the game, and has the system's browser open pages.</summary>
public sealed class WebPageStandIn(Mood mood) : IWebPage
{
    public string CanvasHost => "canvas.example";

    public void Hear(string message)
    {
        var told = Json.Parse(message)!;
        switch (told["action"]?.Text)
        {
            case "OpenURL": Launch.instance.Browser.Open(told["data"]?["url"]?.Text); break;
            case "ReloadPage": Util.ReloadApplication(); break;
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
        if (message == "") (title, message) = ("Your browser", title); // as browsers do it: a question is no headline
        UIController.instance?.Confirm(title, message, answers, answer =>
        {
            Json reply = new() { ["action"] = "JSConfirmCallback", ["data"] = new Json { ["btnIndex"] = answer } };
            BrowserBridge.instance?.CallGame(reply.ToString());
        });
    }
}
