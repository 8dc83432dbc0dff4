namespace Engine;

/// <summary>Record of a sound that was started.</summary>
/// <param name="Time">Seconds of real time since the start of the game.</param>
public readonly record struct Played(double Time, string Name);
