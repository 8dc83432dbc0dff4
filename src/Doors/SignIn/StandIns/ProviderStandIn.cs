using System.Collections.Concurrent;
using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;
using Doors.Store;
using Server;

namespace Doors.SignIn;

/// <summary>
/// Simulates all networks, phones and stores that identify players, with real
/// web pages on this computer. It accepts every name without a password.
/// </summary>
public sealed class ProviderStandIn : IDisposable
{
    static readonly string[] Pages =
    [
        "TermsOfServiceUrl", "PrivacyPolicyUrl", "faqUrl", "storePageUrl", "fbPageUrl", "fbGroupUrl", "fbAppUrl", "fbPageReviewUrl",
        .. from game in (string[])["ebl", "skf", "tlw"]
           from place in (string[])["AndroidPageUrl", "IOSPageUrl", "FacebookAppUrl"]
           select game + place,
    ];

    readonly ConcurrentDictionary<string, (string Client, Person Person)> _codes = new();
    readonly string _clientSecret = BrowserSignIn.MakeKey();
    readonly Mood _mood;
    readonly WebApplication _pages;

    public ProviderStandIn(Mood mood)
    {
        _mood = mood;
        var builder = WebApplication.CreateSlimBuilder();
        builder.Logging.ClearProviders();
        builder.Services.AddSingleton<IHostLifetime, GameHostLifetime>();
        builder.WebHost.ConfigureKestrel(static server => server.Listen(IPAddress.Loopback, 0));
        _pages = builder.Build();
        _pages.MapGet("/authorize", Ask);
        _pages.MapPost("/authorize", Answer);
        _pages.MapPost("/token", Redeem);
        _pages.MapPost("/inspect", Inspect);
        _pages.MapGet("/me", Describe);
        _pages.MapPost("/people", DescribeAll);
        _pages.MapGet("/pages/{name}", static (string name) => ProviderPage.Show(ProviderPage.Placeholder(name)));
        _pages.StartAsync().GetAwaiter().GetResult(); // listens as soon as this call returns
        Address = new(_pages.Urls.Single());
    }

    public Uri Address { get; }

    /// <summary>Settings for the game's server, as an operator would receive them from each provider.</summary>
    public IReadOnlyDictionary<string, Provider> Settings => new[] { "fb", "gg", "gpg", "st" }.ToDictionary(static kind => kind, kind =>
        new Provider(new(Address, "token"), new(Address, "inspect"), ClientId(kind), _clientSecret) { Profiles = new(Address, "people") });

    /// <summary>Addresses of the operator's web pages, and the e-mail address. See <see cref="__Config"/>.</summary>
    public Json Addresses
    {
        get
        {
            Json all = new() { ["devEmail"] = "makers@vornhaven.example" };
            foreach (string page in Pages) all[page] = new Uri(Address, $"pages/{page}").AbsoluteUri;
            return all;
        }
    }

    /// <summary>Returns the id of the game at this provider.</summary>
    /// <param name="kind">Type of sign-in, such as "gg".</param>
    public static string ClientId(string kind) => $"vornhaven-{kind}";

    /// <summary>Returns the web pages of this provider.</summary>
    /// <param name="kind">Type of sign-in, such as "gg".</param>
    public ProviderPages PagesFor(string kind) => new(new(Address, "authorize"), new(Address, "me"), ClientId(kind));

    /// <summary>Returns a token for a person who is signed in on a phone.</summary>
    /// <param name="kind">Type of sign-in, such as "gg".</param>
    public string GiveToken(string kind, Person person) => Sign(person, ClientId(kind));

    /// <summary>Returns a code that the game's server can exchange for a token once.</summary>
    /// <param name="kind">Type of sign-in, such as "gg".</param>
    public string GiveCode(string kind, Person person)
    {
        string code = BrowserSignIn.MakeKey();
        _codes[code] = (ClientId(kind), person);
        return code;
    }

    public void Dispose() => ((IDisposable)_pages).Dispose();

    IResult Ask(string client_id, string redirect_uri, string state) =>
        !IsHere(redirect_uri) ? Results.BadRequest()
        : _mood == Mood.Refuses ? Lead(redirect_uri, state, "error=access_denied")
        : _mood == Mood.Stalls ? ProviderPage.Show(ProviderPage.Waiting)
        : ProviderPage.Show(ProviderPage.Question(("client_id", client_id), ("redirect_uri", redirect_uri), ("state", state)));

    async Task<IResult> Answer(HttpRequest request)
    {
        var form = await request.ReadFormAsync();
        if (!IsHere(form["redirect_uri"])) return Results.BadRequest();
        string kind = form["client_id"].ToString().Split('-')[^1];
        string answer = form["answer"] == "allow" ? $"code={GiveCode(kind, new(form["name"].ToString()))}" : "error=access_denied";
        return Lead(form["redirect_uri"], form["state"], answer);
    }

    async Task<IResult> Redeem(HttpRequest request)
    {
        var form = await request.ReadFormAsync();
        if (_mood == Mood.Dies) request.HttpContext.Abort();
        if (form["client_secret"] != _clientSecret) return Results.Json(new { error = "invalid_client" }, statusCode: 401);
        string client = form["client_id"].ToString();
        var person = Person.Read(form["subject_token"]).Person;
        if (person is null && _codes.TryRemove(form["code"].ToString(), out var given) && given.Client == client) person = given.Person;
        if (person is null) return Results.Json(new { error = "invalid_grant" }, statusCode: 400);
        string token = Sign(person, client);
        return Results.Json(new { access_token = token, id_token = token, token_type = "Bearer" });
    }

    async Task<IResult> Inspect(HttpRequest request)
    {
        var form = await request.ReadFormAsync();
        if (form["client_secret"] != _clientSecret) return Results.Json(new { error = "invalid_client" }, statusCode: 401);
        if (StoreStandIn.ReadTicket(form["token"].ToString()) is { } user)
            return Results.Json(new { active = true, client_id = form["client_id"].ToString(), sub = user });
        var (client, person) = Person.Read(form["token"]);
        return Results.Json(new { active = person is not null, client_id = client, sub = person?.Id });
    }

    static IResult Describe(string access_token) => Person.Read(access_token).Person is { } person
        ? Results.Json(new { id = person.Id, name = person.Name, email = person.Email })
        : Results.Json(new { error = "invalid_token" }, statusCode: 401);

    static async Task<IResult> DescribeAll(HttpRequest request)
    {
        string[] ids = (await request.ReadFormAsync())["ids"].ToString().Split(',');
        return Results.Json(new { players = ids.Select(static id => new { steamid = id, personaname = NameOf(id), avatarfull = "" }) });

        static string NameOf(string id) => id == $"{StoreStandIn.Id}" ? StoreStandIn.Name : $"Player {id}";
    }

    /// <summary>With <see cref="Mood.Lies"/>, the token is genuine but was issued for another game.</summary>
    string Sign(Person person, string client) => person.Sign(_mood == Mood.Lies ? "another-game" : client);

    /// <summary>Only redirects to the game's own server on this computer are allowed.</summary>
    static bool IsHere(string? redirect) => Uri.TryCreate(redirect, UriKind.Absolute, out var address) && address.IsLoopback;

    static IResult Lead(string? redirect, string? state, string answer) =>
        Results.Redirect($"{redirect}?{answer}&state={Uri.EscapeDataString(state ?? "")}");

    /// <summary>Replaces the default behaviour, which would intercept the signals that end the game.</summary>
    sealed class GameHostLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;
        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }
}
