namespace Game;

/// <summary>What <see cref="Util"/> does with the system and with the game as a whole.</summary>
public static class UtilPlatform
{
    extension(Util)
    {
        /// <summary>The program has begun to end.</summary>
        public static bool IsApplicationQuit => App.Current.IsQuitting;

        /// <summary>Begins again with the splash. What the program keeps for the game lives on.</summary>
        public static void ReloadApplication() => App.Current.Restart();

        public static string GetOperatingSystem() => Device.OperatingSystem;

        /// <summary>Ends the names of files that are made for this system alone. Most have none.</summary>
        public static string GetCurrentBuildTargetKey() =>
            OperatingSystem.IsMacOS() ? "o" : OperatingSystem.IsWindows() ? "wn" : "";

        /// <summary>Where newer versions of the game are found.</summary>
        public static void GotoAppStore() => Util.OpenURL(__Config.storePageUrl);

        /// <summary>Leaves an address to the system: pages and mails only, since addresses may come from elsewhere.</summary>
        public static void OpenURL(string? url)
        {
            if (!Uri.TryCreate(url, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https" or "mailto")) return;
            Device.Open(
                OperatingSystem.IsWindows() ? new(address.AbsoluteUri) { UseShellExecute = true }
                : new(OperatingSystem.IsMacOS() ? "open" : "xdg-open", [address.AbsoluteUri]));
        }

        /// <param name="urlName">What it leads to, where the player has to agree first. On a computer nobody is asked.</param>
        /// <param name="callback">Whether it was opened.</param>
        public static void OpenURLConfirm(string? url, string urlName, Action<bool>? callback = null)
        {
            Util.OpenURL(url);
            callback?.Invoke(true);
        }

        public static void ComposeEmail(string messageSubject, string messageBody) => Util.OpenURLConfirm(
            $"mailto:{__Config.devEmail}?subject={Util.FliterEscapeURL(messageSubject)}&body={Util.FliterEscapeURL(messageBody)}",
            "Email Window");

        public static void CopyToSystemClipboard(string message) => App.Current.Clipboard.Text = message;

        public static string CopyFromClipboard() => App.Current.Clipboard.Text;

        /// <summary>For whatever players wrote, if the player wants to be spared.</summary>
        public static string FilterLanguage(string message) =>
            User.instance.settings.enableFoulLanguageFilter ? BadWords.Hide(message) : message;

        /// <summary>To those who made the game.</summary>
        public static void EmailDev(string emailType) =>
            Util.ComposeEmail($"Vornhaven_@{emailType}_@{User.instance.userId}_@{__Config.platform}_@{__Config.versionName}", "");
    }
}
