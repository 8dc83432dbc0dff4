using System.Net.NetworkInformation;

namespace Game;

/// <summary>How the game server can be reached. This can differ from the connection to the internet.</summary>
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
        /// <summary>A server on this computer counts as reachable. If it does not respond, the calls fail.</summary>
        public static Reachability Now =>
            Launch.instance.Reachability
            ?? (Launch.instance.HasLocalServer || NetworkInterface.GetIsNetworkAvailable()
                ? Reachability.LocalNetwork
                : Reachability.None);
    }
}
