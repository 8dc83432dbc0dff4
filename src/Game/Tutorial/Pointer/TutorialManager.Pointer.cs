namespace Game;

public sealed partial class TutorialManager
{
    /// <summary>Whatever is still to come under it is the last that was asked for.</summary>
    const string Coming = "TutorialWindowMessageItem";

    /// <summary>Shows where to tap. A second one takes the place of the first.</summary>
    /// <param name="callback">When the player has tapped it, or when it has gone before there was anything to show.</param>
    public void ShowPointer(TutorialWindowMessageItemOptions options, Action? callback = null)
    {
        if (options.target is null) return;
        HidePointer();
        Util.LazyExec(Coming, options.waitTime, () =>
        {
            if (!options.target.IsAlive())
            {
                callback?.Invoke();
                return;
            }
            (options.noQueue, options.hasMask, options.soundEffect, options.callback) = (true, false, false, callback);
            options.closableOnExitButton = options.closeOnOutsideClick;
            BaseWindowManager? layer = options.target.Up<TutorialTopOverlayManager>(); // the hand lies over what it points at
            (layer ?? TutorialOverlayManager.instance)?.ShowWindow(Templates.TutorialWindowMessageItem, options);
        });
    }

    /// <summary>Also one that has not come yet.</summary>
    public static void HidePointer()
    {
        Util.LazyExec(Coming, 0, null);
        TutorialWindowMessageItemCtrl.instance?.Close();
    }
}
