/*
 * Starts the network settings through Device.Open: a settings address on Windows, "open" on macOS,
 * and the nm-connection-editor program on other systems.
 */
namespace Game;

public static class DeviceSettingsManager
{
    /// <summary>Opens the network settings of the operating system.</summary>
    public static void OpenNetworkSettings() => Device.Open(
        OperatingSystem.IsWindows() ? new("ms-settings:network") { UseShellExecute = true }
        : OperatingSystem.IsMacOS() ? new("open", ["x-apple.systempreferences:com.apple.Network-Settings.extension"])
        : new("nm-connection-editor"));
}
