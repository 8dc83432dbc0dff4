using System.Diagnostics;

namespace Game;

/// <summary>Where pages and mails open, outside of the game.</summary>
public sealed class Browser
{
    Uri? _opened;

    /// <summary>Somebody sits before the screen. While steps are played nothing opens: what he would do there is a step, too.</summary>
    public bool IsSeen { get; set; }

    /// <summary>Pages and mails only, since addresses may come from elsewhere.</summary>
    public void Open(string? url)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https" or "mailto")) return;
        _opened = address;
        if (!IsSeen) return;
        Device.Open(
            OperatingSystem.IsWindows() ? new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true }
            : new(OperatingSystem.IsMacOS() ? "open" : "xdg-open", [address.AbsoluteUri]));
    }

    /// <summary>What the game has opened last, once.</summary>
    public Uri? Take()
    {
        var opened = _opened;
        _opened = null;
        return opened;
    }
}
