/*
 * Plays the phone itself: each test sets IPhone.instance to the test object, which notes every
 * page, message and vibration in _done. The tests then compare these notes, in order, with what
 * the player did. xUnit creates a new object for each test, so the notes start empty.
 */
namespace Play.Tests;

/// <summary>Functions that only phones have: web pages within the game, sharing and vibration.</summary>
public sealed class PhoneTests : IPhone
{
    readonly List<string> _done = [];
    bool _hasHaptics = true;

    bool IDestroyable.IsGone => false;
    bool IPhone.HasHaptics => _hasHaptics;
    void IPhone.Vibrate(Haptic kind) => _done.Add($"{kind}");
    /// <summary>
    /// Keeps only what follows the last slash, so a message ending in "/123" is noted as "123".
    /// </summary>
    void IPhone.Share(string subject, string message) => _done.Add($"{subject}: {message.Split('/')[^1]}");

    void IPhone.ShowPage(string url, string title) => _done.Add($"{title}, {url}");

    [Fact]
    public void Web_pages_open_within_the_game()
    {
        using Home home = new(platform: ConfigPlatforms.Android, doors: _ => IPhone.instance = this,
            addresses: new() { ["TermsOfServiceUrl"] = "https://terms.example" });
        home.PlayUntil(static () => LoginWindowCtrl.instance is not null, "the login");
        home.Do("click TermsButton; click DeviceLoginButton; until ACCEPT; wait 1; click ACCEPT");
        home.PlayAsNewcomer();
        home.Do("click MenuButton; wait 1; click TermsButton");
        Assert.Equal(Enumerable.Repeat("Vornhaven: Terms of Service, https://terms.example", 2), _done);
    }

    [Fact]
    public void Phones_share_codes_and_vibrate_if_vibration_is_enabled()
    {
        using Home home = new(start: "day3", platform: ConfigPlatforms.Android, doors: _ => IPhone.instance = this);
        home.PlayToHood();
        home.Do("open FriendInviteOfferWindow; wait 1; click SHARE");
        Util.Vibrate(Haptic.Success);
        // Without haptics, Warning is dropped, but Failure still arrives because it allows the
        // fallback. Once the setting is "0", even the fallback must stay silent.
        _hasHaptics = false;
        Util.Vibrate(Haptic.Warning);
        Util.Vibrate(Haptic.Failure, useFallback: true);
        User.instance.settings.UpdateLocalSettings("stuiv", "0");
        Util.Vibrate(Haptic.HeavyImpact, useFallback: true);
        Assert.Equal([$"Join my mob in Vornhaven: {User.instance.info.mobCode}", "Success", "Failure"], _done);
    }
}
