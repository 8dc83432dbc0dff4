using System.Net;
using System.Text.RegularExpressions;

namespace Game;

/// <summary>Submits forms on web pages that the game has opened, like a user in a browser.</summary>
static partial class PageVisitor
{
    /// <param name="button">Text of the button to press. Empty to only load the page.</param>
    /// <exception cref="ArgumentException">The page has no such button.</exception>
    /// <exception cref="TimeoutException">The page does not respond.</exception>
    public static void Press(Uri address, string button)
    {
        using HttpClient browser = new() { Timeout = TimeSpan.FromSeconds(30) };
        try
        {
            string page = browser.GetStringAsync(address).GetAwaiter().GetResult();
            if (button == "") return;
            var pressed = Buttons().Matches(page)
                .FirstOrDefault(one => Text(one, "text").Equals(button, StringComparison.OrdinalIgnoreCase))
                ?? throw new ArgumentException($"There is no button '{button}' on the page.");
            var fields = Inputs().Matches(page).Append(pressed);
            using FormUrlEncodedContent form = new(fields.Select(static one => KeyValuePair.Create(Text(one, "name"), Text(one, "value"))));
            using var answer = browser.PostAsync(new Uri(address, Text(Forms().Match(page), "action")), form).GetAwaiter().GetResult();
        }
        catch (Exception error) when (error is HttpRequestException or OperationCanceledException)
        {
            throw new TimeoutException($"The page does not answer: {error.Message}", error);
        }
    }

    static string Text(Match found, string name) => WebUtility.HtmlDecode(found.Groups[name].Value);

    [GeneratedRegex("""<form [^>]*action="(?<action>[^"]*)""")]
    private static partial Regex Forms();

    [GeneratedRegex("""<input [^>]*name="(?<name>[^"]*)" value="(?<value>[^"]*)""")]
    private static partial Regex Inputs();

    [GeneratedRegex("""<button [^>]*name="(?<name>[^"]*)" value="(?<value>[^"]*)"[^>]*>(?<text>[^<]*)""")]
    private static partial Regex Buttons();
}
