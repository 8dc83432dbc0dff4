using Basics;
using Server;

namespace Desktop;

/// <summary>What a developer's build meets outside, in all of its runs.</summary>
/// <param name="Open">See <see cref="Game.Launch.OpenDoors"/>. Told the secrets of the game's server.</param>
/// <param name="Providers">See <see cref="ServerOptions.Providers"/>.</param>
/// <param name="Addresses">See <see cref="Game.Launch.Deployment"/>; null for those that come with the program.</param>
/// <param name="Outside">Ends with the program.</param>
sealed record Surroundings(
    Action<Secrets> Open, IReadOnlyDictionary<string, Provider> Providers, Json? Addresses, IDisposable Outside);
