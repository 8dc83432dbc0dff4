using System.Text.Json;

namespace Server;

/// <summary>
/// Moments from which life can go on. With them the past stays as it was when the rules of the game change, and no start has to live
/// through years again.
/// </summary>
sealed partial class Life
{
    static readonly JsonSerializerOptions Whole = new() { IncludeFields = true };

    sealed record Moment(long Time, Standing[] People, int[] Enemies, int Leader, long Pool);

    /// <param name="now">Until when everybody has lived.</param>
    public string Write(long now) =>
        JsonSerializer.Serialize(new Moment(now, _people, _enemies, _leader?.Number ?? -1, Pool), Whole);

    /// <returns>The moment.</returns>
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
