namespace Game;

/// <summary>What a build is for.</summary>
public enum ConfigModes
{
    None,

    /// <summary>For development: the configuration comes from the server at each start, and nothing is updated.</summary>
    Local,

    /// <summary>For players.</summary>
    Live,

    /// <summary>The players' servers with the switches of development.</summary>
    LiveDev,
}

/// <summary>The tags by which builds for different shops and systems are told apart.</summary>
public static class ConfigPlatforms
{
    public const string Default = "default", Android = "android", iOS = "ios", WebGL = "web", Steam = "steam";
}
