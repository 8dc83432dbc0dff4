namespace Engine;

/// <summary>A sound that was started.</summary>
/// <param name="Time">In seconds of real time since the game began.</param>
public readonly record struct Played(double Time, string Name);
