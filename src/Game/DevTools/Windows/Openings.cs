/*
 * Shows a window by name, filled with sample text and values. Open reduces the name to its last
 * segment, looks it up in All and then in News, and runs the action with the current UIController.
 * Where one call is not enough, an action first asks for the window and then sets its state
 * through the static instance of its controller, so that order matters. Questions report back
 * through Tell.
 */
namespace Game;

/// <summary>Opens windows as the game would, each with believable content, to be judged by eye.</summary>
public static partial class Openings
{
    static readonly string[] Answers = ["Later", "Take it"];

    /// <summary>
    /// When a key is in both tables, the entry here wins, since Open asks News only after a miss.
    /// </summary>
    static readonly Dictionary<string, Action<UIController>> All = new()
    {
        ["SplashScreen"] = static hub => hub.ShowSplashScreen(),
        ["TransitionWindow"] = static hub =>
        {
            // The window has to be requested first: title and progress go to the controller's
            // instance, and both calls are skipped silently while that is null.
            hub.ShowTransitionWindow(null, "ATTACK");
            TransitionWindowCtrl.instance?.SetTitle("Loading Bundles...");
            TransitionWindowCtrl.instance?.SetProgress(0.4f);
        },
        ["LoadingWindow"] = static hub =>
        {
            EffectsOverlayManager.instance?.ShowWindow(Templates.LoadingWindow, new LoadingWindowOptions { hasMask = false, noQueue = true });
            LoadingWindowCtrl.instance?.UpdateStatus(3, 12);
            LoadingWindowCtrl.instance?.SetDownloadProgress(0.25f);
        },
        ["LoadingWithProgressBarWindow"] = static hub =>
        {
            hub.ShowLoadingWindowWithProgressBar("Loading", "Please wait while we process your attack data...");
            LoadingWithProgressBarWindowCtrl.instance?.UpdateLoadingProgress(0.62f, showProgressPercentage: true);
        },
        ["IORequestRetryWindow"] = static hub =>
        {
            // Requests the window only if none exists, but sets the message either way, so opening
            // it again refreshes the text.
            if (IORequestRetryWindowCtrl.instance is null) hub.ShowIORequestRetryWindow();
            IORequestRetryWindowCtrl.instance?.ShowMessage(new() { ApiPath = "user/get", autoReconnectCount = 2 });
        },
        ["NoInternetWindow"] = static hub =>
        {
            Launch.instance.Reachability = Reachability.None;
            if (NoInternetWindowCtrl.instance is null) hub.ShowInternetReachabilityWindow();
        },
        ["MaintenanceWindow"] = static hub => hub.ShowMaintenanceWindow(),
        ["MessageWindow"] = static hub => hub.Confirm("A gift from Vera",
            "Vera sent <color=#FFD45E><b>12,500 cash</b></color> and a note:\n\"The docks are ours. <color=green>Come tonight</color>, and bring the big car.\"", Answers, Tell),
        ["Alert"] = static hub => hub.Alert("Oops!", "Sorry! This name is already taken by another player"),
        ["Flier"] = static hub => hub.Flier("You need more cash!"),
        ["Fliers"] = static hub =>
        {
            hub.Flier("Storage is full!");
            // Both delays count from this call, not from each other, so 0.4 and 0.8 space the
            // three fliers evenly.
            hub.After(0.4f, () => hub.Flier("Builder needed"));
            hub.After(0.8f, () => hub.Flier("Congrats! You have successfully sent a request to Maximilian the Unforgettable"));
        },
        ["Queue"] = static hub =>
        {
            // Three requests are made at once with noQueue false, to show how windows wait for one
            // another.
            for (int i = 1; i <= 3; i++) hub.ShowMessageWindow($"Number {i}", "One after the other, please.", [new() { text = "Next", selected = true }], null, noQueue: false);
        },
        ["DealerMessageWindow"] = static hub => hub.ShowDealerMessageWindow(
            new DealerMessageWindowOptions { characterImageSpriteNameLeft = "girl_attack" },
            new() { message = "You're out! Six months, and not one postcard. Welcome back to the hood, Boss. I kept your chair warm.", buttonText = "Hmm..." }),
        ["DealerMessageWindowBottomTransparent"] = static hub => hub.ShowFAQDialouges("Tap any taco shop: all your cash comes at once.===Cash piles up for twelve hours.", "girl_default"),
        ["ConfirmDealer"] = static hub => hub.ConfirmDealer("Do we go for the docks tonight?", ["Never", "Maybe", "Of course"], Tell),
    };

    /// <param name="name">Of the window's template, or another one that is known here.</param>
    /// <returns>Whether it is known here.</returns>
    public static bool Open(string name)
    {
        // "Game.Alert" becomes "Alert". Without a dot LastIndexOf gives -1, so the slice starts at
        // 0 and keeps the whole name.
        name = name[(name.LastIndexOf('.') + 1)..];
        // Also returns false for a known name while there is no UIController.
        if (UIController.instance is not { } hub || (All.GetValueOrDefault(name) ?? News.GetValueOrDefault(name)) is not { } open) return false;
        open(hub);
        return true;
    }

    /// <summary>
    /// Shows the number handed to the callback, so that one can see which button was reported.
    /// </summary>
    static void Tell(int answer) => UIController.instance?.Flier($"Answer {answer}");
}
