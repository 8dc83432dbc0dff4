namespace Game;

/// <summary>Random numbers without a state: the same seed, position and question always return the same number.</summary>
public sealed class Chance(int seed)
{
    /// <summary>Returns a random number from 0 to 1 for a position.</summary>
    /// <param name="question">Distinguishes several random numbers for the same position.</param>
    public float At(int x, int z, int question)
    {
        uint hash = (uint)(seed * 0x1F123BB5 + x * 0x27D4EB2F + z * 0x165667B1 + question * 0x3C6EF372);
        hash = (hash ^ hash >> 15) * 0x2C1B3C6D;
        hash = (hash ^ hash >> 12) * 0x297A2D39;
        return (hash ^ hash >> 15) / 4294967296f;
    }
}
