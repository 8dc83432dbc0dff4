namespace Game;

/// <summary>Purpose of a build.</summary>
public enum ConfigModes
{
    None,

    /// <summary>For development: the configuration is loaded from the server at each start, and there are no content updates.</summary>
    Local,

    /// <summary>For players.</summary>
    Live,

    /// <summary>For development on the players' servers.</summary>
    LiveDev,
}

/// <summary>Identifiers of the builds for different shops and operating systems.</summary>
public static class ConfigPlatforms
{
    public const string Default = "default", Android = "android", iOS = "ios", WebGL = "web", Steam = "steam";
}
