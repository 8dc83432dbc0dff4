using System.Runtime.CompilerServices;

namespace Game;

/// <summary>
/// Build configuration. Constants are the same in all builds. The other
/// values depend on how the program was started, and survive reloads.
/// </summary>
public static class __Config
{
    /// <summary>Sent with each call. The server compares it with the minimum version that it supports.</summary>
    public const int versionCode = 812;
    public const string versionName = "0.8.12";

    /// <summary>Identifier of the program in the app stores of phones.</summary>
    public const string packageName = "com.vornhaven.game";

    /// <summary>Seconds without focus after which the game reloads.</summary>
    public const float pauseTimeOutInSeconds = 1800;

    /// <summary>Seconds after which the login window automatically signs the player in as a guest.</summary>
    public const int autoLoginDelayInSeconds = 10;

    public const int testLocalNotificationDelayInSeconds = 60;

    /// <summary>True would make the interface smaller on desktop screens.</summary>
    public const bool useDesktopScaling = false;

    static Settings It => Launch.instance.GetOrCreate(() => new Settings());

    public static ConfigModes MODE => Launch.instance.Mode;

    /// <summary>Shows the developer panels, and lets the game continue if the server requires a newer version.</summary>
    public static bool IS_DEV_BUILD { get => It.IsDeveloper; set => It.IsDeveloper = value; }

    public static bool IS_DEV_BUILD_LOGIN { get => It.IsDeveloperLogin; set => It.IsDeveloperLogin = value; }

    /// <summary>Disables preloading and the cache of downloaded files.</summary>
    public static bool IS_PRELOADER_DISABLED { get => It.LoadsNothingAhead; set => It.LoadsNothingAhead = value; }

    /// <summary>Leaves it to the server to check whether the player can afford or do something.</summary>
    public static bool IS_CLIENT_SIDE_CHECKS_DISABLED { get => It.ChecksNothing; set => It.ChecksNothing = value; }

    /// <summary>Loads pictures as single files, even if there are bundles.</summary>
    public static bool IS_TEXTURE_ASSET_BUNDLE_DISABLED { get => It.LoadsPlainPictures; set => It.LoadsPlainPictures = value; }

    public static bool IS_ANALYTICS_ENABLED { get => It.Reports; set => It.Reports = value; }

    /// <summary>Makes the units of the developer almost invincible.</summary>
    public static bool IS_GOD_MODE_ENABLED { get => It.IsGodMode; set => It.IsGodMode = value; }

    public static bool SHOW_TEST_LOCAL_NOTIFICATIONS { get => It.TestsNotifications; set => It.TestsNotifications = value; }

    /// <summary>One of <see cref="ConfigPlatforms"/>.</summary>
    public static string platform => Launch.instance.Platform;

    /// <summary>Suffix of files that were made for this operating system, such as "_wn". Empty if there are none.</summary>
    public static string buildTargetPostFix { get; } = Util.GetCurrentBuildTargetKey() is { Length: > 0 } key ? "_" + key : "";

    // Without a slash at the end. The server handles calls and provides files at the same address.
    public static string apiPath => Launch.instance.Server;
    public static string mediaPath => Launch.instance.Server;
    public static string bootloaderPath => Launch.instance.Server;

    // Web pages of the operator of the game; empty if there are none.
    public static string TermsOfServiceUrl => Deployed();
    public static string PrivacyPolicyUrl => Deployed();
    public static string storePageUrl => Deployed();
    public static string helpdeskUrl => Deployed();
    public static string faqUrl => Deployed();
    public static string devEmail => Deployed();
    public static string fbPageUrl => Deployed();
    public static string fbGroupUrl => Deployed();
    public static string fbAppUrl => Deployed();
    public static string fbPageReviewUrl => Deployed();

    /// <summary>Has to be called before the services are created.</summary>
    public static void Init()
    {
        if (MODE != ConfigModes.Live) return;
        IS_TEXTURE_ASSET_BUNDLE_DISABLED = IS_DEV_BUILD_LOGIN = IS_PRELOADER_DISABLED = false;
        IS_ANALYTICS_ENABLED = true;
    }

    /// <summary>Returns the address of a web page that the configuration refers to by name; empty if there is none.</summary>
    public static string PageOf(string name) => Launch.instance.Deployment[name]?.Text ?? "";

    static string Deployed([CallerMemberName] string name = "") => PageOf(name);

    /// <summary>Switches that the developer panels can change while the game runs.</summary>
    sealed class Settings
    {
        public bool IsDeveloper = Launch.instance.IsDeveloper, IsDeveloperLogin = Launch.instance.IsDeveloper;
        public bool LoadsNothingAhead, ChecksNothing, LoadsPlainPictures, IsGodMode, TestsNotifications;
        public bool Reports = true;
    }
}
