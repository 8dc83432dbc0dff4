namespace Game;

/// <summary>Members of <see cref="Util"/> for the operating system and the application.</summary>
public static class UtilPlatform
{
    extension(Util)
    {
        /// <summary>True when the program has started to shut down.</summary>
        public static bool IsApplicationQuit => App.Current.IsQuitting;

        /// <summary>
        /// Restarts the game with the splash screen. Objects that were kept with <see cref="Launch.GetOrCreate"/> survive.
        /// </summary>
        public static void ReloadApplication() => App.Current.Restart();

        public static string GetOperatingSystem() => Device.OperatingSystem;

        /// <summary>Suffix of files that were made for this operating system. Most files have none.</summary>
        public static string GetCurrentBuildTargetKey() =>
            OperatingSystem.IsMacOS() ? "o" : OperatingSystem.IsWindows() ? "wn" : "";

        /// <summary>Opens the page from which players can download a new version.</summary>
        public static void GotoAppStore()
        {
            if (__Config.platform == ConfigPlatforms.WebGL) Util.OpenURLConfirm(__Config.fbAppUrl, "Facebook App Page");
            else Util.OpenURL(__Config.storePageUrl);
        }

        /// <summary>Asks the player to rate the game. Does nothing in builds that do not belong to a shop.</summary>
        public static void GotoAppStoreReview()
        {
            switch (__Config.platform)
            {
                case ConfigPlatforms.iOS when IStoreReviews.instance is { } shop: // this shop shows its question inside the game
                    shop.RequestReview(static asks =>
                    {
                        if (!asks) Util.GotoAppStore();
                    });
                    break;
                case ConfigPlatforms.Android or ConfigPlatforms.iOS: Util.GotoAppStore(); break;
                case ConfigPlatforms.WebGL: Util.OpenURLConfirm(__Config.fbPageReviewUrl, "Facebook Review Page"); break;
            }
        }

        /// <summary>Opens a web page or an e-mail outside the game.</summary>
        public static void OpenURL(string? url)
        {
            if (IHostPage.instance is { } page) page.CallBrowser("OpenURL", new Dictionary<string, string> { ["url"] = url ?? "" });
            else Launch.instance.Browser.Open(url);
        }

        /// <param name="urlName">Name of the page, for the question that browser
        /// builds ask first. Other builds open the page without a question.</param>
        /// <param name="callback">Receives true if the page was opened.</param>
        /// <param name="windowId">Identifies the page if the game has to close it later.</param>
        public static void OpenURLConfirm(string url, string urlName, Action<bool>? callback = null, string windowId = "")
        {
            if (IHostPage.instance is { } page)
            {
                string question = $"This will open {urlName} in your web browser window. Continue?";
                page.BrowserConfirmCallback(question, "", "Cancel", "Yes, Continue", answer =>
                {
                    if (answer == 1) page.CallBrowser("OpenURL", new Dictionary<string, string> { ["url"] = url, ["windowId"] = windowId });
                    callback?.Invoke(answer == 1);
                });
                return;
            }
            Util.OpenURL(url);
            callback?.Invoke(true);
        }

        /// <summary>For web pages that the player only reads. Phones show them inside the game.</summary>
        public static void OpenInAppUrl(string url, string pageTitle)
        {
            if (IPhone.instance is { } phone) phone.ShowPage(url, pageTitle);
            else Util.OpenURLConfirm(url, pageTitle);
        }

        public static void OpenTermsOfService() => Util.OpenInAppUrl(__Config.TermsOfServiceUrl, "Vornhaven: Terms of Service");

        public static void OpenPrivacyPolicy() => Util.OpenInAppUrl(__Config.PrivacyPolicyUrl, "Vornhaven: Privacy Policy");

        /// <param name="to">Empty if the player enters the recipient.</param>
        public static void ComposeEmail(string messageSubject, string messageBody, string to = "") => Util.OpenURLConfirm(
            $"mailto:{to}?subject={Util.FliterEscapeURL(messageSubject)}&body={Util.FliterEscapeURL(messageBody)}",
            "Email Window");

        /// <summary>Opens the share dialog of a phone. Does nothing on computers.</summary>
        public static void NativeShare(string messageSubject, string messageBody) => IPhone.instance?.Share(messageSubject, messageBody);

        /// <summary>Does nothing if the player has turned off vibration.</summary>
        /// <param name="useFallback">Also vibrates on phones that do not support different kinds of vibration.</param>
        public static void Vibrate(Haptic type, bool useFallback = false)
        {
            if (type != Haptic.None && User.instance.settings.enableVibrationAlerts
                && IPhone.instance is { } phone && (phone.HasHaptics || useFallback)) phone.Vibrate(type);
        }

        public static void CopyToSystemClipboard(string message)
        {
            App.Current.Clipboard.Text = message;
            IHostPage.instance?.CallBrowser("CopyToClipboard", new Dictionary<string, string> { ["value"] = message });
        }

        public static string CopyFromClipboard() => App.Current.Clipboard.Text;

        /// <summary>Hides offensive words in texts of other players, if the player has enabled this filter.</summary>
        public static string FilterLanguage(string message) =>
            User.instance.settings.enableFoulLanguageFilter ? BadWords.Hide(message) : message;

        /// <summary>Writes an e-mail to the developers.</summary>
        public static void EmailDev(string emailType) =>
            Util.ComposeEmail($"Vornhaven_@{emailType}_@{User.instance.userId}_@{__Config.platform}_@{__Config.versionName}", "",
                __Config.devEmail);
    }
}
