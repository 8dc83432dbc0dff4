using Catalogue;

namespace Game;

public sealed partial class UIController
{
    /// <summary>Explains a figure of the display.</summary>
    /// <param name="target">What was tapped.</param>
    /// <param name="infoType">"cash", "product", "stamina", "shield", "builder" or "level".</param>
    public void ShowDetailedInfoWindow(Box target, string infoType) => Explain(new() { target = target, infoType = infoType });

    /// <summary>Something is missing: the counter in view tells where it comes from.</summary>
    /// <param name="key">Cash, product, or what they grow by, by their short names.</param>
    public void ExplainMoney(string? key)
    {
        string? infoType = key switch { Stat.Cash or Stat.Income or Stat.Upkeep => "cash", Stat.Product => "product", _ => null };
        if (infoType is null || App.Current.Screen.All<MoneyCtrl>() is not [.., var shown]) return;
        var counter = (infoType == "cash" ? shown.Cash : shown.Product).Node;
        if (DetailedInfoWindowCtrl.instance?.GetCurrentTarget() != counter) ShowDetailedInfoWindow(counter, infoType);
    }

    /// <summary>Says a few words beside something that was tapped, for as long as they take to read.</summary>
    /// <param name="isBeside">See <see cref="DetailedInfoWindowOptions.isBeside"/>.</param>
    public void ShowStatusInfoWindow(Box target, string title, string message, bool isBeside = false) =>
        Explain(new() { target = target, facts = [new(title.ToUpperInvariant(), "", message)], isBeside = isBeside, autoCloseDelay = 5 });

    static void Explain(DetailedInfoWindowOptions options)
    {
        if (DetailedInfoWindowCtrl.instance is { } open)
        {
            open.Close();
            if (open.GetCurrentTarget() == options.target) return;
        }
        (options.hasMask, options.noQueue, options.closableOnExitButton, options.soundEffect) = (false, true, true, false);
        Show<TutorialOverlayManager>(Templates.DetailedInfoWindow, options);
    }

    /// <summary>While the player is in his own hood.</summary>
    public void ShowPlayModeOverlayWindow()
    {
        // that of the last visit may still fade
        if (PlayModeOverlayWindowCtrl.instance is { } open && !open.IsWindowCloseCalled()) return;
        Show<SceneOverlayManager>(Templates.PlayModeOverlayWindow,
            new() { noQueue = true, hasMask = false, soundEffect = false, enableAnalyticsButtonClick = true,
                animationController = Motions.Display });
    }
}
