using System.Collections.Concurrent;
using Catalogue;
using Microsoft.AspNetCore.Http;

namespace Server;

/// <summary>
/// Players who sign in on a page in their browser. The game says first that it waits, with a key that it has made for this attempt.
/// Only then does the page's answer find anybody, once; whoever else sends a browser here leaves no trace. And since the answer
/// comes to the player's own computer, he can't be talked into signing in for somebody elsewhere.
/// </summary>
/// <param name="address">Of this server.</param>
sealed class BrowserSignIns(Providers providers, Func<string> address, WorldClock clock)
{
    /// <summary>The game asks each second. One that has not for so many waits no more.</summary>
    const long Patience = 30;

    const string Page = """
        <!doctype html><html lang="en"><meta name="viewport" content="width=device-width"><title>Vornhaven</title>
        <style>
        body{margin:0;min-height:100vh;display:grid;place-items:center;background:linear-gradient(#1b0f52,#7a1fb0 60%,#ff5fa8)}
        body{font:22px/1.5 sans-serif;color:#fff;text-align:center}
        main{max-width:24em;margin:1em;padding:1.5em 2em;background:#35266acc;border:3px solid #7a63d0;border-radius:16px}</style>
        <main>{text}</main></html>
        """;

    readonly ConcurrentDictionary<string, Attempt> _attempts = new();

    /// <summary>Whether the token is there, or will never come.</summary>
    public void Tell(Call call)
    {
        foreach (var (state, left) in _attempts) if (IsOver(left)) _attempts.TryRemove(state, out _);
        if (call["sskey"].Split(':', 2) is not [var kind, { Length: >= 32 } key]) throw new Refusal(Refused.BadRequest);
        if (!providers.Knows(kind)) throw new Refusal(Refused.ProviderSilent);
        var attempt = _attempts.GetOrAdd(BrowserSignIn.StateOf(kind, key), _ => new(kind) { Asked = Now });
        attempt.Asked = Now;
        if (attempt.End is not { } end) call.Reply[ReplySection.Status] = "w";
        else call.Reply["at"] = end.Token ?? throw new Refusal(end.Failure);
    }

    /// <summary>The kind of sign-in whose answers arrive here; null for another place.</summary>
    public static string? KindOf(string path) => Array.Find(["fb", "gg"], kind => BrowserSignIn.RedirectPath(kind) == path);

    /// <summary>The browser brings what the provider's page has answered.</summary>
    public async Task Receive(HttpContext context, string kind)
    {
        var query = context.Request.Query;
        string text = "This sign-in is over. Go back to the game and begin again.";
        if (_attempts.TryGetValue(query["state"].ToString(), out var attempt) && attempt.Kind == kind && !IsOver(attempt) && attempt.Take())
        {
            attempt.End = await Redeem(kind, query["code"].ToString());
            text = attempt.End.Token is null ? "You are not signed in. Go back to the game to try again."
                : "You are signed in. Go back to the game: it carries on by itself.";
        }
        context.Response.ContentType = "text/html; charset=utf-8";
        context.Response.Headers.CacheControl = "no-store";
        context.Response.Headers["Referrer-Policy"] = "no-referrer"; // the page's own address holds the code
        await context.Response.WriteAsync(Page.Replace("{text}", text, StringComparison.Ordinal));
    }

    long Now => clock.Now.ToUnixTimeSeconds();

    bool IsOver(Attempt attempt) => Now - attempt.Asked > Patience;

    /// <param name="code">Empty when the player has said no.</param>
    async Task<Ending> Redeem(string kind, string code)
    {
        if (code == "") return new(null, "refused");
        var answer = await providers.Redeem(kind, code, address() + BrowserSignIn.RedirectPath(kind));
        return new(answer?["access_token"]?.Text, Refused.ProviderSilent);
    }

    /// <param name="Failure">Holds when there is no token.</param>
    sealed record Ending(string? Token, string Failure);

    sealed class Attempt(string kind)
    {
        volatile Ending? _end;
        int _isTaken;

        public string Kind { get; } = kind;
        public long Asked { get; set; }
        public Ending? End { get => _end; set => _end = value; }

        /// <summary>True once: a page that is loaded anew brings the same answer again.</summary>
        public bool Take() => Interlocked.Exchange(ref _isTaken, 1) == 0;
    }
}
