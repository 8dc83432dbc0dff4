using System.Diagnostics;

namespace Game;

/// <summary>Opens web pages and e-mails outside the game.</summary>
public sealed class Browser
{
    Uri? _opened;

    /// <summary>False during automated runs: nothing is opened then, but <see cref="TakeLastOpened"/> returns the address.</summary>
    public bool IsEnabled { get; set; }

    /// <summary>Opens a web page or an e-mail. Ignores all other addresses, because they can come from outside the game.</summary>
    public void Open(string? url)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https" or "mailto")) return;
        _opened = address;
        if (!IsEnabled) return;
        Device.Open(
            OperatingSystem.IsWindows() ? new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true }
            : new(OperatingSystem.IsMacOS() ? "open" : "xdg-open", [address.AbsoluteUri]));
    }

    /// <summary>Returns the address that was opened last, and forgets it.</summary>
    public Uri? TakeLastOpened()
    {
        var opened = _opened;
        _opened = null;
        return opened;
    }
}
