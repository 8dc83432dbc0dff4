namespace Game;

public sealed partial class TutorialManager
{
    /// <summary>Key of the delayed call that shows the pointer. A new call replaces the previous one.</summary>
    const string PointerKey = "TutorialWindowMessageItem";

    /// <summary>Shows a pointer at a control. Replaces the previous pointer.</summary>
    /// <param name="callback">Called when the player has tapped the target, or
    /// if the target no longer exists when the pointer should appear.</param>
    public void ShowPointer(TutorialWindowMessageItemOptions options, Action? callback = null)
    {
        if (options.target is null) return;
        HidePointer();
        Util.LazyExec(PointerKey, options.waitTime, () =>
        {
            if (!options.target.IsAlive())
            {
                callback?.Invoke();
                return;
            }
            (options.noQueue, options.hasMask, options.soundEffect, options.callback) = (true, false, false, callback);
            options.closableOnExitButton = options.closeOnOutsideClick;
            BaseWindowManager? layer = options.target.Up<TutorialTopOverlayManager>(); // the pointer has to lie above its target
            (layer ?? TutorialOverlayManager.instance)?.ShowWindow(Templates.TutorialWindowMessageItem, options);
        });
    }

    /// <summary>Hides the pointer, or cancels it if it has not appeared yet.</summary>
    public static void HidePointer()
    {
        Util.LazyExec(PointerKey, 0, null);
        TutorialWindowMessageItemCtrl.instance?.Close();
    }
}
