namespace Server;

/// <summary>A part of the server that also acts between calls.</summary>
interface IPeriodicTask
{
    /// <summary>
    /// Called every few seconds while a player is online. As with a call, changes are stored, and the players concerned are notified.
    /// </summary>
    /// <param name="since">Time of the previous call in Unix seconds. Everything before has already been handled.</param>
    void OnTimer(long since, long now);
}
