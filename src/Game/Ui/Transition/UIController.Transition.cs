namespace Game;

public sealed partial class UIController
{
    /// <param name="callback">Called when the doors are closed. If they are opening now, the transition
    /// is shown again after that. If they are already closed, the callback is never called.</param>
    /// <param name="transitionTipsType">See <see cref="TransitionWindowOptions.transitionType"/>.</param>
    /// <param name="guest">See <see cref="TransitionWindowOptions.guest"/>.</param>
    public void ShowTransitionWindow(Action? callback, string transitionTipsType = "DEFAULT", Func<Box, ITransitionGuest>? guest = null)
    {
        if (TransitionWindowCtrl.instance is { } open)
        {
            if (open.IsWindowCloseCalled()) Run(Again());
            return;
        }
        Show<EffectsOverlayManager>(Templates.TransitionWindow, new TransitionWindowOptions
        {
            transitionType = transitionTipsType, guest = guest, title = "", noQueue = true, hasMask = false,
            soundEffect = false, // the doors have their own sounds
            initCallback = window => { if (callback is not null) window.OnShow += _ => callback(); },
        });

        IEnumerator<Wait> Again()
        {
            yield return Wait.Until(static () => TransitionWindowCtrl.instance is null);
            ShowTransitionWindow(callback, transitionTipsType, guest);
        }
    }
}
