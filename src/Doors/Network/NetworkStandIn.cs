using Doors.Purchases;
using Doors.SignIn;

namespace Doors.Network;

/// <summary>Simulated social network with a single user. It shows the dialogs of the network's library in the game's window.</summary>
public sealed class NetworkStandIn(Mood mood, ProviderStandIn provider, PaymentStandIn till) : ISocialNetwork
{
    const string Name = "Facebook";

    static readonly Person Owner = Person.Owner;

    /// <summary>The user's currency, and its value in dollars.</summary>
    static readonly Json Currency = new() { ["user_currency"] = "EUR", ["usd_exchange_inverse"] = 0.9 };

    public bool IsInitialized { get; private set; }
    public bool IsLoggedIn => Token is not null;
    public NetworkToken? Token { get; private set; }

    public void Init(Action then) => Main.instance?.After(0.5f, () =>
    {
        IsInitialized = true;
        then();
    });

    public void LogIn(string[] permissions, Action<NetworkResult> then) => Ask(
        $"Let Vornhaven know that you are {Owner.Name}?", "Yes, Sign In", then,
        whenAgreed: () => Token = new(provider.GiveToken("fb", Owner), Owner.Id));

    public void LogOut() => Token = null;

    public void Graph(string path, string method, Action<NetworkResult> then)
    {
        Json answer = Json.NewObject();
        if (path.StartsWith("/me?", StringComparison.Ordinal))
            answer = new() { ["id"] = Owner.Id, ["name"] = Owner.Name, ["email"] = Owner.Email, ["currency"] = Currency };
        else if (path == "/app/purchases") answer["data"] = Json.List([.. till.Unfinished]);
        else if (path.Split('/') is ["", var payment, "consume"]) till.Finish(payment);
        Main.instance?.After(0.5f, () => then(new(answer.ToString())));
    }

    public void AppRequest(string message, IReadOnlyList<string> recipients, string data, string title, Action<NetworkResult> then) =>
        Ask(Texts.EscapeMarkup(message), "Send", then);

    public void ShareLink(string url, string title, string description, string photoUrl, Action<NetworkResult, string> then) =>
        Ask(Texts.EscapeMarkup($"{title}\n{url}"), "Share", result => then(result, result is { Error: "", IsCancelled: false } ? "1" : ""));

    public void Pay(string product, string requestId, Action<NetworkResult> then)
    {
        till.Ask(product, Answer, reason => Answer(new() { ["error_code"] = reason }));

        void Answer(Json response) => then(new(new Json { ["response"] = response }.ToString()));
    }

    public void GetAppLink(Action<string?> then) => Main.instance?.After(0.5f, () => then(null));

    public void AllowTracking(bool isAllowed) => Util.Log($"{Name} {(isAllowed ? "may" : "must not")} recognise the player elsewhere");

    public void ActivateApp() => Util.Log($"{Name} knows that the game is played");

    public void LogEvent(string name, Json parameters) => Util.Log($"{Name} notes {name}");

    /// <param name="whenAgreed">Called before <paramref name="then"/>.</param>
    void Ask(string question, string yes, Action<NetworkResult> then, Action? whenAgreed = null)
    {
        if (mood == Mood.Stalls) return;
        if (mood is Mood.Refuses or Mood.Dies) Main.instance?.After(1, () => then(new(Error: "The network is closed today.")));
        else UIController.instance?.Confirm(Name, question, ["Not Now", yes], answer =>
        {
            if (answer == 1) whenAgreed?.Invoke();
            then(new("{}", IsCancelled: answer != 1));
        });
    }
}
