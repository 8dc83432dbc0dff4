/*
 * Init asks the store once, and CheckUpdateInfoResult picks one path from the answer: finish an
 * update under way, start an immediate one, or start a flexible one. The flexible path downloads
 * first, then asks the player, and only then installs. Failures that are shown end in
 * ShowUpdateFailError, which offers the app store instead. Steps on the way are reported through
 * UpdateAnalytics.
 */
using System.Globalization;

namespace Doors.Updates;

/// <summary>Checks once per run whether there is a new version, and lets the phone's app store install it.</summary>
public sealed class InAppUpdateManager(IUpdateService service)
{
    const int FirstSystemLevel = 21, Urgent = 4;

    public void Init()
    {
        if (service.SystemLevel >= FirstSystemLevel) service.Ask(CheckUpdateInfoResult);
    }

    /// <summary>
    /// Order matters: priority 4 with AllowsImmediate takes the whole screen, while priority 4
    /// without it, or priority 2, falls through to the flexible update if that is allowed. If
    /// neither kind fits, or the info is null, nothing happens.
    /// </summary>
    void CheckUpdateInfoResult(UpdateInfo? info)
    {
        // The player has not been asked anything in this run, so a failure stays silent here.
        if (info is { State: UpdateState.UnderWay }) CompleteFlexibleUpdate(showError: false);
        else if (info is not { State: UpdateState.Available }) return;
        else if (info is { Priority: >= Urgent, AllowsImmediate: true }) StartImmediateUpdate();
        else if (info.AllowsFlexible) StartFlexibleUpdate(info.VersionCode);
    }

    void StartImmediateUpdate()
    {
        UpdateAnalytics("show_immediate_update");
        // A successful immediate update ends in the new version, so a return to this callback is
        // treated as a failure.
        service.Start(isImmediate: true, (_, error) => ShowUpdateFailError("immediate", error));
    }

    void StartFlexibleUpdate(int version)
    {
        UpdateAnalytics("show_flexible_update");
        UIController.instance?.Flier("Downloading Application Update...");
        // The error name is ignored: a download that did not complete counts as canceled.
        service.Start(isImmediate: false, (isLoaded, _) =>
        {
            if (isLoaded) ShowAppInstallConfirmationWindow(version);
            else UpdateAnalytics("show_flexible_update_canceled");
        });
    }

    void ShowAppInstallConfirmationWindow(int version)
    {
        UpdateAnalytics("show_install");
        string code = version.ToString(CultureInfo.InvariantCulture);
        UIController.instance?.Confirm("Update Ready To Install", $"Version Code: {code}", ["Cancel", "Install Update"], answer =>
        {
            // The answer is the index of the button, so 1 is "Install Update"; any other value
            // counts as a cancel.
            if (answer == 1) CompleteFlexibleUpdate(showError: true);
            else UpdateAnalytics("show_install_cancel");
        });
    }

    /// <summary>
    /// The store calls back only on failure, so there is no success branch.
    /// </summary>
    void CompleteFlexibleUpdate(bool showError) => service.Complete(error =>
    {
        if (showError) ShowUpdateFailError("flexible", error);
    });

    static void ShowUpdateFailError(string updateType, string error)
    {
        UpdateAnalytics("install_failed_" + updateType, error);
        // The error text comes from the store and is escaped so that the window doesn't read it as
        // markup.
        UIController.instance?.Confirm("Update Install Failed", "Error: " + Texts.EscapeMarkup(error),
            ["Alright", "Check Appstore"], answer =>
        {
            if (answer != 1) return;
            UpdateAnalytics("install_failed_check_store_" + updateType);
            Util.GotoAppStore();
        });
    }

    static void UpdateAnalytics(string action, string? error = null)
    {
        Dictionary<string, string?> told = new() { ["action"] = action };
        if (error is not null) told["error"] = error;
        Analytics.instance.TrackCustom("inapp_update", told, includeUserdata: true);
    }
}
