using Catalogue;

namespace Game;

public sealed partial class UIController
{
    /// <summary>Explains a value of the HUD.</summary>
    /// <param name="target">Element that the player has clicked.</param>
    /// <param name="infoType">"cash", "product", "stamina", "shield", "builder" or "level".</param>
    public void ShowDetailedInfoWindow(Box target, string infoType) => Explain(new() { target = target, infoType = infoType });

    /// <summary>Explains the visible cash or product counter, after the player was short of this resource.</summary>
    /// <param name="key">Missing stat: cash, product, income or upkeep. Other stats are ignored.</param>
    public void ExplainMoney(string? key)
    {
        string? infoType = key switch { Stat.Cash or Stat.Income or Stat.Upkeep => "cash", Stat.Product => "product", _ => null };
        if (infoType is null || App.Current.Screen.All<MoneyCtrl>() is not [.., var shown]) return;
        var counter = (infoType == "cash" ? shown.Cash : shown.Product).Node;
        if (DetailedInfoWindowCtrl.instance?.GetCurrentTarget() != counter) ShowDetailedInfoWindow(counter, infoType);
    }

    /// <summary>Shows a short text next to an element that the player has clicked, for a few seconds.</summary>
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

    /// <summary>Shows the HUD of the player's own hood.</summary>
    public void ShowPlayModeOverlayWindow()
    {
        // the HUD of the last visit may still be fading out
        if (PlayModeOverlayWindowCtrl.instance is { } open && !open.IsWindowCloseCalled()) return;
        Show<SceneOverlayManager>(Templates.PlayModeOverlayWindow,
            new() { noQueue = true, hasMask = false, soundEffect = false, enableAnalyticsButtonClick = true,
                animationController = Motions.Display });
    }
}
