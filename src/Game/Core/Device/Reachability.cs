using System.Net.NetworkInformation;

namespace Game;

/// <summary>The way to the game's server, not to the internet.</summary>
public enum Reachability
{
    None,
    MobileData,
    LocalNetwork,
}

public static class ReachabilityOfServer
{
    extension(Reachability)
    {
        /// <summary>A server on this computer can always be reached. One that does not answer shows as failed calls.</summary>
        public static Reachability Now =>
            Launch.instance.Reachability
            ?? (!Uri.TryCreate(Launch.instance.Server, UriKind.Absolute, out var server)
                || server.IsLoopback || NetworkInterface.GetIsNetworkAvailable()
                ? Reachability.LocalNetwork
                : Reachability.None);
    }
}
