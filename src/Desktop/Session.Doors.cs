/*
 * Checks the platform and the mood of the simulated services, then hands them to the session that
 * is being constructed. The constructor takes a result that is still null as a build without these
 * services.
 */
using Doors;
using Game;

namespace Desktop;

/// <summary>Simulated external services, which exist only in developer builds.</summary>
sealed partial class Session
{
    static readonly string[] Platforms =
        [ConfigPlatforms.Default, ConfigPlatforms.Android, ConfigPlatforms.iOS, ConfigPlatforms.WebGL, ConfigPlatforms.Steam];

    static partial void FindDoors(Options options, ref ExternalServices? found)
    {
        if (!Platforms.Contains(options.Platform)) throw new ArgumentException($"--platform is one of {string.Join(", ", Platforms)}.");
        if (!Enum.TryParse(options.Outside, ignoreCase: true, out Mood mood))
            throw new ArgumentException($"--outside is one of {string.Join(", ", Enum.GetNames<Mood>()).ToLowerInvariant()}.");
        SimulatedServices outside = new(mood, options.Platform);
        // Assigned only after both checks, so a wrong option throws and leaves the caller's field
        // untouched.
        found = new(outside.Open, outside.Providers, outside.Addresses, outside);
    }
}
