using System.Collections.Concurrent;
using Catalogue;
using Microsoft.AspNetCore.Http;

namespace Server;

/// <summary>
/// Sign-ins on a page in the player's browser. The client first registers an attempt with a random key.
/// Only then, the answer of the page is accepted, and only once. All other answers are ignored. Because the
/// answer is sent to the player's own computer, nobody can persuade players to sign in for someone else.
/// </summary>
/// <param name="address">Returns the address of this server.</param>
sealed class BrowserSignIns(Providers providers, Func<string> address, WorldClock clock)
{
    /// <summary>Seconds after which an attempt ends if the client has stopped asking. Normally, it asks every second.</summary>
    const long AttemptTimeout = 30;

    const string Page = """
        <!doctype html><html lang="en"><meta name="viewport" content="width=device-width"><title>Vornhaven</title>
        <style>
        body{margin:0;min-height:100vh;display:grid;place-items:center;background:linear-gradient(#1b0f52,#7a1fb0 60%,#ff5fa8)}
        body{font:22px/1.5 sans-serif;color:#fff;text-align:center}
        main{max-width:24em;margin:1em;padding:1.5em 2em;background:#35266acc;border:3px solid #7a63d0;border-radius:16px}</style>
        <main>{text}</main></html>
        """;

    readonly ConcurrentDictionary<string, Attempt> _attempts = new();

    /// <summary>Returns the token if the sign-in has succeeded. The status is "w" while the client has to wait.</summary>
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

    /// <summary>Returns the kind of account whose answers arrive at this path; null for all other paths.</summary>
    public static string? KindOf(string path) => Array.Find(["fb", "gg"], kind => BrowserSignIn.RedirectPath(kind) == path);

    /// <summary>Receives the answer of the provider's page from the browser.</summary>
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
        context.Response.Headers["Referrer-Policy"] = "no-referrer"; // the address of this page contains the code
        await context.Response.WriteAsync(Page.Replace("{text}", text, StringComparison.Ordinal));
    }

    long Now => clock.Now.ToUnixTimeSeconds();

    bool IsOver(Attempt attempt) => Now - attempt.Asked > AttemptTimeout;

    /// <summary>Exchanges the code for a token.</summary>
    /// <param name="code">Empty if the player has refused the sign-in.</param>
    async Task<Ending> Redeem(string kind, string code)
    {
        if (code == "") return new(null, "refused");
        var answer = await providers.Redeem(kind, code, address() + BrowserSignIn.RedirectPath(kind));
        return new(answer?["access_token"]?.Text, Refused.ProviderSilent);
    }

    /// <param name="Failure">Error code if there is no token.</param>
    sealed record Ending(string? Token, string Failure);

    sealed class Attempt(string kind)
    {
        volatile Ending? _end;
        int _isTaken;

        public string Kind { get; } = kind;
        public long Asked { get; set; }
        public Ending? End { get => _end; set => _end = value; }

        /// <summary>Returns true only once, because the browser sends the same answer again if the page is reloaded.</summary>
        public bool Take() => Interlocked.Exchange(ref _isTaken, 1) == 0;
    }
}
