using System.Runtime.CompilerServices;

namespace Game;

/// <summary>
/// The build configuration. What is fixed for every build stands here; what this start of the program decides is completed by
/// <see cref="Init"/> and lives on through reloads.
/// </summary>
public static class __Config
{
    /// <summary>Sent with every call, and compared with the lowest version that the server still serves.</summary>
    public const int versionCode = 812;
    public const string versionName = "0.8.12";

    /// <summary>By which the shops of phones know the program.</summary>
    public const string packageName = "com.vornhaven.game";

    /// <summary>Seconds away from the game after which it starts anew.</summary>
    public const float pauseTimeOutInSeconds = 1800;

    /// <summary>Seconds until the login window signs a guest in by itself.</summary>
    public const int autoLoginDelayInSeconds = 10;

    public const int testLocalNotificationDelayInSeconds = 60;

    /// <summary>The interface is not made smaller for a desktop's screen.</summary>
    public const bool useDesktopScaling = false;

    static Settings It => Launch.instance.Keep(() => new Settings());

    public static ConfigModes MODE => Launch.instance.Mode;

    /// <summary>Shows the developer's panels, and plays on where the server asks for a newer version.</summary>
    public static bool IS_DEV_BUILD { get => It.IsDeveloper; set => It.IsDeveloper = value; }

    public static bool IS_DEV_BUILD_LOGIN { get => It.IsDeveloperLogin; set => It.IsDeveloperLogin = value; }

    /// <summary>Nothing is loaded ahead, and what was loaded once is not used again.</summary>
    public static bool IS_PRELOADER_DISABLED { get => It.LoadsNothingAhead; set => It.LoadsNothingAhead = value; }

    /// <summary>What the player lacks is found out by the server alone.</summary>
    public static bool IS_CLIENT_SIDE_CHECKS_DISABLED { get => It.ChecksNothing; set => It.ChecksNothing = value; }

    /// <summary>Pictures come as single files, even where there are bundles.</summary>
    public static bool IS_TEXTURE_ASSET_BUNDLE_DISABLED { get => It.LoadsPlainPictures; set => It.LoadsPlainPictures = value; }

    public static bool IS_ANALYTICS_ENABLED { get => It.Reports; set => It.Reports = value; }

    /// <summary>A developer's units can hardly be beaten.</summary>
    public static bool IS_GOD_MODE_ENABLED { get => It.IsGodMode; set => It.IsGodMode = value; }

    public static bool SHOW_TEST_LOCAL_NOTIFICATIONS { get => It.TestsNotifications; set => It.TestsNotifications = value; }

    /// <summary>One of <see cref="ConfigPlatforms"/>.</summary>
    public static string platform => Launch.instance.Platform;

    /// <summary>Ends the names of files that were made for this system alone, such as "_wn". Empty where there are none.</summary>
    public static string buildTargetPostFix { get; } = Util.GetCurrentBuildTargetKey() is { Length: > 0 } key ? "_" + key : "";

    // Without a slash at the end. Our server answers calls and hands out files at one address.
    public static string apiPath => Launch.instance.Server;
    public static string mediaPath => Launch.instance.Server;
    public static string bootloaderPath => Launch.instance.Server;

    // Pages that belong to whoever runs the game for others; empty where there is none.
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

    /// <summary>Before any service is made.</summary>
    public static void Init()
    {
        if (MODE != ConfigModes.Live) return;
        IS_TEXTURE_ASSET_BUNDLE_DISABLED = IS_DEV_BUILD_LOGIN = IS_PRELOADER_DISABLED = false;
        IS_ANALYTICS_ENABLED = true;
    }

    /// <summary>The same for whatever the configuration names; empty where there is none.</summary>
    public static string PageOf(string name) => Launch.instance.Deployment[name]?.Text ?? "";

    static string Deployed([CallerMemberName] string name = "") => PageOf(name);

    /// <summary>What the developer's panels may change while the game runs.</summary>
    sealed class Settings
    {
        public bool IsDeveloper = Launch.instance.IsDeveloper, IsDeveloperLogin = Launch.instance.IsDeveloper;
        public bool LoadsNothingAhead, ChecksNothing, LoadsPlainPictures, IsGodMode, TestsNotifications;
        public bool Reports = true;
    }
}
