namespace Game;

/// <summary>Opens the settings of the computer.</summary>
public static class DeviceSettingsManager
{
    /// <summary>Where the player can connect to a network.</summary>
    public static void OpenNetworkSettings() => Device.Open(
        OperatingSystem.IsWindows() ? new("ms-settings:network") { UseShellExecute = true }
        : OperatingSystem.IsMacOS() ? new("open", ["x-apple.systempreferences:com.apple.Network-Settings.extension"])
        : new("nm-connection-editor"));
}
