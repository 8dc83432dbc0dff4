/*
 * Checks the JSON messages that the game and the surrounding web page exchange. Open starts a game
 * whose BrowserBridge writes to a Paper in place of a page. What the game says is collected in
 * Paper.Heard, in order, and the page's side is played by passing text to CallGame.
 */
using Doors.Page;

namespace Play.Tests;

/// <summary>Messages between the game and the web page that contains it.</summary>
public sealed class BrowserBridgeTests
{
    readonly Paper _page = new();

    /// <summary>
    /// The second value is what the callback gets: 1 for yes, -1 for no, and 0 if it is not called.
    /// Only the number 1 means yes; the text "1" or missing data count as no. An unknown action or
    /// unreadable text leaves the question open.
    /// </summary>
    [Theory]
    [InlineData("""{"action":"JSConfirmCallback","data":{"btnIndex":1}}""", 1)]
    [InlineData("""{"action":"JSConfirmCallback","data":{"btnIndex":0}}""", -1)]
    [InlineData("""{"action":"JSConfirmCallback","data":{"btnIndex":"1"}}""", -1)]
    [InlineData("""{"action":"JSConfirmCallback"}""", -1)]
    [InlineData("""{"action":"jsconfirmcallback","data":{"btnIndex":1}}""", 0)]
    [InlineData("""{"action":["JSConfirmCallback"]}""", 0)]
    [InlineData("<html>", 0)]
    [InlineData("", 0)]
    [InlineData("[1]", 0)]
    public void Only_a_valid_confirmation_from_the_page_counts_as_yes(string message, int heard)
    {
        using Home home = Open();
        List<string> answers = [];
        BrowserBridge.instance!.BrowserConfirmCallback("a", "", "no", "yes", answer => answers.Add($"a {answer}"));
        BrowserBridge.instance.BrowserConfirmCallback("b", "", "no", "yes", answer => answers.Add($"b {answer}")); // replaces the first
        BrowserBridge.instance.CallGame(message);
        // The same answer again must have no effect, as a question is answered only once: for yes,
        // the list is just "b 1".
        BrowserBridge.instance.CallGame(message);
        Assert.Equal(heard == 0 ? [] : [$"b {heard}"], answers);
    }

    [Fact]
    public void The_page_opens_links_and_shares_its_clipboard()
    {
        using Home home = Open();
        Util.OpenURL("https://somewhere.example/?a=\"b\"");
        Util.CopyToSystemClipboard("HOTSAUCE");
        // The remaining messages must match in full and in order. Analytics are left out here and
        // checked by their beginning below.
        Assert.Equal([
            """{"action":"OnShowSplash"}""",
            """{"action":"OpenURL","data":{"url":"https://somewhere.example/?a=\"b\""}}""",
            """{"action":"CopyToClipboard","data":{"value":"HOTSAUCE"}}""",
        ], _page.Heard.Where(static told => !told.Contains("Analytics", StringComparison.Ordinal)));
        BrowserBridge.instance!.CallGame("""{"action":"PasteToClipboard","data":{"value":"from the page"}}""");
        Assert.Equal("from the page", home.App.Clipboard.Text);
        BrowserBridge.instance.CallGame("""{"action":"ShowAlert","data":{"title":"News","message":"<b>plain</b>"}}""");
        home.Play(1);
        Assert.True(home.Shows("NEWS"));
        Assert.Contains(_page.Heard, static told => told.StartsWith(
            """{"action":"Analytics","method":"Track","eventName":"app_load_module_init","data":{"platform":"web",""", StringComparison.Ordinal));
    }

    /// <summary>
    /// The bridge is not kept here, since the tests reach it through BrowserBridge.instance.
    /// </summary>
    Home Open() => new(platform: ConfigPlatforms.WebGL, doors: secrets => _ = new BrowserBridge(_page));

    sealed class Paper : IWebPage
    {
        public List<string> Heard { get; } = [];
        public string CanvasHost => "canvas";
        public void Receive(string message) => Heard.Add(message);
    }
}
