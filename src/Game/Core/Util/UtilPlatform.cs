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
        public static void GotoAppStore()
        {
            if (__Config.platform == ConfigPlatforms.WebGL) Util.OpenURLConfirm(__Config.fbAppUrl, "Facebook App Page");
            else Util.OpenURL(__Config.storePageUrl);
        }

        /// <summary>Where players say what they think of it. Without a shop, nowhere.</summary>
        public static void GotoAppStoreReview()
        {
            switch (__Config.platform)
            {
                case ConfigPlatforms.iOS when IStoreReviews.instance is { } shop: // nobody has to leave the game there
                    shop.RequestReview(static asks =>
                    {
                        if (!asks) Util.GotoAppStore();
                    });
                    break;
                case ConfigPlatforms.Android or ConfigPlatforms.iOS: Util.GotoAppStore(); break;
                case ConfigPlatforms.WebGL: Util.OpenURLConfirm(__Config.fbPageReviewUrl, "Facebook Review Page"); break;
            }
        }

        /// <summary>Shows a page, or writes a mail, outside of the game.</summary>
        public static void OpenURL(string? url)
        {
            if (IHostPage.instance is { } page) page.CallBrowser("OpenURL", new Dictionary<string, string> { ["url"] = url ?? "" });
            else Launch.instance.Browser.Open(url);
        }

        /// <param name="urlName">What it leads to, where the player has to agree first. On a computer nobody is asked.</param>
        /// <param name="callback">Whether it was opened.</param>
        /// <param name="windowId">By which it can be closed again, where the game can do that.</param>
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

        /// <summary>For what players only read.</summary>
        public static void OpenInAppUrl(string url, string pageTitle)
        {
            if (IPhone.instance is { } phone) phone.ShowPage(url, pageTitle);
            else Util.OpenURLConfirm(url, pageTitle);
        }

        public static void OpenTermsOfService() => Util.OpenInAppUrl(__Config.TermsOfServiceUrl, "Vornhaven: Terms of Service");

        public static void OpenPrivacyPolicy() => Util.OpenInAppUrl(__Config.PrivacyPolicyUrl, "Vornhaven: Privacy Policy");

        /// <param name="to">Empty when the player knows best to whom he writes.</param>
        public static void ComposeEmail(string messageSubject, string messageBody, string to = "") => Util.OpenURLConfirm(
            $"mailto:{to}?subject={Util.FliterEscapeURL(messageSubject)}&body={Util.FliterEscapeURL(messageBody)}",
            "Email Window");

        /// <summary>Lets the player choose how a text leaves his phone. A computer has no such thing.</summary>
        public static void NativeShare(string messageSubject, string messageBody) => IPhone.instance?.Share(messageSubject, messageBody);

        /// <summary>Felt, not heard; unless the player does not want it.</summary>
        /// <param name="useFallback">Also where the phone can do it only roughly.</param>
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

        /// <summary>For whatever players wrote, if the player wants to be spared.</summary>
        public static string FilterLanguage(string message) =>
            User.instance.settings.enableFoulLanguageFilter ? BadWords.Hide(message) : message;

        /// <summary>To those who made the game.</summary>
        public static void EmailDev(string emailType) =>
            Util.ComposeEmail($"Vornhaven_@{emailType}_@{User.instance.userId}_@{__Config.platform}_@{__Config.versionName}", "",
                __Config.devEmail);
    }
}
