/*
 * Runs an OAuth provider inside the test process, on a free local port. The constructor starts it,
 * after which Address is known and Register can add games. A sign-in then passes through Agree,
 * which approves at once, while OpenIddict itself answers the token and introspection requests.
 * Pages and Settings describe the same server from two sides, and only Settings contains the
 * secret.
 */
using System.Net;
using System.Security.Claims;
using Doors.SignIn;
using Microsoft.AspNetCore;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.EntityFrameworkCore;
using Microsoft.EntityFrameworkCore.Diagnostics;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Logging;
using OpenIddict.Abstractions;
using OpenIddict.Server.AspNetCore;
using Server;
using static OpenIddict.Abstractions.OpenIddictConstants;

namespace Play.Tests;

/// <summary>OAuth server on which one person is signed in and has already agreed. Two games can be registered.</summary>
sealed class OAuthServer : IDisposable
{
    public const string Game = "vornhaven", OtherGame = "another-game", Secret = "a secret of the game's server", Person = "4711";

    readonly WebApplication _server;

    public OAuthServer()
    {
        var builder = WebApplication.CreateSlimBuilder();
        builder.Logging.ClearProviders();
        // Port 0 lets the system choose a free port, so several servers can run side by side.
        builder.WebHost.ConfigureKestrel(static server => server.Listen(IPAddress.Loopback, 0));
        // Made once, outside the lambda below, because that lambda runs again for each scope. A
        // name made inside it would give each scope an empty database of its own, and registered
        // games would not be found.
        string name = $"{Guid.NewGuid()}";
        // The in-memory database has no transactions and by default throws when one is begun,
        // hence the ignored warning. It cannot run bulk operations either, so they are disabled
        // below.
        builder.Services.AddDbContext<DbContext>(store => store.UseInMemoryDatabase(name).UseOpenIddict()
            .ConfigureWarnings(static warnings => warnings.Ignore(InMemoryEventId.TransactionIgnoredWarning)));
        builder.Services.AddOpenIddict()
            .AddCore(static core => core.UseEntityFrameworkCore().UseDbContext<DbContext>().DisableBulkOperations())
            .AddServer(static server =>
            {
                server.SetAuthorizationEndpointUris("authorize").SetTokenEndpointUris("token");
                server.SetIntrospectionEndpointUris("inspect").SetUserInfoEndpointUris("me");
                // The keys exist only in memory, so tokens from one instance mean nothing to
                // another.
                server.AllowAuthorizationCodeFlow().RegisterScopes(Scopes.Profile).AddEphemeralEncryptionKey().AddEphemeralSigningKey();
                // OpenIddict rejects plain HTTP unless told otherwise. Passthrough hands requests
                // for the authorization and user info addresses on to the handlers mapped below.
                server.UseAspNetCore().DisableTransportSecurityRequirement()
                    .EnableAuthorizationEndpointPassthrough().EnableUserInfoEndpointPassthrough();
            });
        _server = builder.Build();
        // OpenIddict handles its requests within the authentication middleware, so without this
        // call its endpoints would not respond.
        _server.UseAuthentication();
        _server.MapGet("/authorize", Agree);
        _server.MapGet("/me", static () => Results.Json(new { id = Person, name = "Vera Velvet" }));
        _server.StartAsync().GetAwaiter().GetResult();
        // The port is only known once the server has started, so this must come last.
        Address = new(_server.Urls.Single());
    }

    public Uri Address { get; }

    public ProviderPages Pages => new(new(Address, "authorize"), new(Address, "me"), Game);

    public Dictionary<string, Provider> Settings => new() { ["gg"] = new(new(Address, "token"), new(Address, "inspect"), Game, Secret) };

    /// <summary>
    /// WebApplication implements Dispose explicitly, hence the cast.
    /// </summary>
    public void Dispose() => ((IDisposable)_server).Dispose();

    /// <summary>
    /// Answers without showing a page. The subject is the claim OpenIddict requires, and the scopes
    /// are granted just as requested. Results.SignIn then makes OpenIddict issue the code and
    /// redirect to the game's server.
    /// </summary>
    static IResult Agree(HttpContext context)
    {
        ClaimsIdentity person = new(OpenIddictServerAspNetCoreDefaults.AuthenticationScheme);
        person.AddClaim(new(Claims.Subject, Person));
        ClaimsPrincipal principal = new(person);
        principal.SetScopes(context.GetOpenIddictServerRequest()!.GetScopes());
        return Results.SignIn(principal, authenticationScheme: OpenIddictServerAspNetCoreDefaults.AuthenticationScheme);
    }

    /// <summary>Registers a game and the address of its server, to which players are redirected after signing in.</summary>
    public void Register(string game, string server)
    {
        // The application manager is a scoped service, so it cannot be taken from the root
        // provider.
        using var scope = _server.Services.CreateScope();
        OpenIddictApplicationDescriptor known = new()
        {
            ClientId = game,
            ClientSecret = Secret,
            RedirectUris = { new(server + BrowserSignIn.RedirectPath("gg")) },
            Permissions =
            {
                Permissions.Endpoints.Authorization, Permissions.Endpoints.Token, Permissions.Endpoints.Introspection,
                Permissions.GrantTypes.AuthorizationCode, Permissions.ResponseTypes.Code, Permissions.Scopes.Profile,
            },
        };
        scope.ServiceProvider.GetRequiredService<IOpenIddictApplicationManager>().CreateAsync(known).AsTask().GetAwaiter().GetResult();
    }
}
