using System.Text.Json;

namespace Server;

/// <summary>
/// Snapshots from which the simulation can continue. They make sure that the past does not change
/// when the rules of the game do, and that the server does not have to simulate years at each start.
/// </summary>
sealed partial class Life
{
    static readonly JsonSerializerOptions Whole = new() { IncludeFields = true };

    sealed record Moment(long Time, ResidentState[] People, int[] Enemies, int Leader, long Pool);

    /// <summary>Returns a snapshot.</summary>
    /// <param name="now">Time up to which the simulation has run.</param>
    public string Write(long now) =>
        JsonSerializer.Serialize(new Moment(now, _people, _enemies, _leader?.Number ?? -1, Pool), Whole);

    /// <summary>Restores a snapshot.</summary>
    /// <returns>Time of the snapshot.</returns>
    long Resume(string kept)
    {
        var moment = JsonSerializer.Deserialize<Moment>(kept, Whole)!;
        foreach (var (person, standing) in _people.Zip(moment.People)) person.Resume(standing);
        moment.Enemies.CopyTo(_enemies, 0);
        _leader = moment.Leader < 0 ? null : _people[moment.Leader];
        Pool = moment.Pool;
        return moment.Time;
    }
}
