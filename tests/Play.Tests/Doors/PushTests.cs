/*
 * Stands in for the push service of a phone. Begin hands over two callbacks, which the test calls
 * to announce an address or an opened message, and the replies to the game's requests show what
 * was registered.
 */
using Doors.Push;

namespace Play.Tests;

/// <summary>Push notifications on phones.</summary>
public sealed class PushTests : IPushService
{
    Action<string> _known = static _ => { };
    Action _opened = static () => { };

    void IPushService.Begin(Action<string> known, Action opened) => (_known, _opened) = (known, opened);

    [Fact]
    public void The_push_address_is_registered_until_the_player_signs_out()
    {
        using Home home = new(start: "day3", platform: ConfigPlatforms.Android, doors: secrets => _ = new PushMessages(this));
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        List<string> sent = [];
        IO.instance.OnIOResponse += reply =>
        {
            if (reply.orgOptions is { ApiPath: ("push/register" or "push/unregister") and var path, originalRequestParams: { } fields })
                sent.Add($"{path} {fields["id"]} {reply.IsAccepted}");
        };
        // The empty address must not be sent. "new" follows "old" without a sign-out, so both are
        // registered, but only the latest is unregistered at the end.
        foreach (string address in (string[])["", "old", "new"]) _known(address);
        _opened();
        home.Play(1);
        Assert.NotNull(NotificationWindowCtrl.instance);
        Login.instance.LogOut();
        home.Play(0.5f);
        Assert.Equal(["push/register old True", "push/register new True", "push/unregister new True"], sent);
    }
}
