using Basics;
using Server;

namespace Desktop;

/// <summary>Simulated external services of a developer build, for all its games.</summary>
/// <param name="Open">See <see cref="Game.Launch.OpenDoors"/>. Receives the secrets of the game's server.</param>
/// <param name="Providers">See <see cref="ServerOptions.Providers"/>.</param>
/// <param name="Addresses">See <see cref="Game.Launch.Deployment"/>; null for the addresses that come with the program.</param>
/// <param name="Outside">Disposed at the end of the program.</param>
sealed record ExternalServices(
    Action<Secrets> Open, IReadOnlyDictionary<string, Provider> Providers, Json? Addresses, IDisposable Outside);
