/*
 * Builds the HTML that ProviderStandIn returns. Waiting, Question and Placeholder supply the
 * content, and Show puts it into a common frame. The form of Question posts to /authorize, where
 * the hidden fields, the name and the pressed button are read back. Show inserts its content as
 * markup, so variable text must be encoded before it gets there.
 */
using System.Net;
using Microsoft.AspNetCore.Http;

namespace Doors.SignIn;

/// <summary>Web pages of the simulated sign-in provider.</summary>
static class ProviderPage
{
    public const string Waiting = "<p>One moment, please...</p>";

    /// <summary>Asks the player whether the game may know who they are.</summary>
    /// <param name="fields">Hidden fields that are sent with the answer.</param>
    public static string Question(params (string Name, string? Value)[] fields) => $"""
        <p><b>Vornhaven</b> would like to know who you are.</p>
        <form method="post" action="/authorize">
        {string.Concat(fields.Select(static field => Hidden(field.Name, field.Value)))}
        <input aria-label="Your name" maxlength="40" name="name" value="{Person.Owner.Name}">
        <button name="answer" value="allow">Allow</button> <button name="answer" value="refuse">Refuse</button>
        </form>
        """;

    /// <summary>Replaces a page that doesn't exist yet.</summary>
    public static string Placeholder(string name) => $"<p>The game has opened <b>{WebUtility.HtmlEncode(name)}</b>.</p>";

    /// <summary>
    /// Only the value is encoded, so the name must be a fixed word without special characters. A
    /// quotation mark in the value becomes &amp;quot; and can't end the attribute early. Null gives
    /// an empty value.
    /// </summary>
    static string Hidden(string name, string? value) => $"""<input type="hidden" name="{name}" value="{WebUtility.HtmlEncode(value)}">""";

    /// <summary>
    /// The two dollar signs make double braces mark the inserted content, so the single braces of
    /// the style sheet remain plain text.
    /// </summary>
    public static IResult Show(string content) => Results.Content($$"""
        <!doctype html><html lang="en"><meta name="viewport" content="width=device-width"><title>Vornhaven (stand-in)</title>
        <style>
        body{margin:0;min-height:100vh;display:grid;place-items:center;background:#eef1f6;font:18px/1.5 sans-serif;color:#223}
        main{max-width:22em;margin:1em;padding:1.5em 2em;background:#fff;border-radius:14px;box-shadow:0 8px 30px #0002}
        input,button{font:inherit;padding:.5em .8em;border-radius:8px;border:1px solid #aab;margin:.3em 0}
        input{width:100%;box-sizing:border-box} button{cursor:pointer} small{color:#667}
        button:first-of-type{background:#3a9b3f;border-color:#2d7a31;color:#fff}
        </style>
        <main>{{content}}<small>This page plays somebody outside while the game is being made. It is no real one.</small></main></html>
        """, "text/html; charset=utf-8");
}
