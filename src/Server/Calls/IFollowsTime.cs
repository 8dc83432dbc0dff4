namespace Server;

/// <summary>A part of the server that has something to tell while nobody calls.</summary>
interface IFollowsTime
{
    /// <summary>
    /// Every few seconds while somebody is online, like a call: what it changes is stored, and told to those whom it concerns.
    /// </summary>
    /// <param name="since">Where it was told of everything before.</param>
    void Follow(long since, long now);
}
