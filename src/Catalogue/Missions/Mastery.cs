using Basics;

namespace Catalogue;

/// <summary>A player's progress in a job.</summary>
/// <param name="Done">Number of times that the player has completed the job.</param>
/// <param name="Steps">Number of completions since the job was last mastered.</param>
/// <param name="Mastery">Number of times that the job was mastered.</param>
public readonly record struct JobMastery(long Done, long Steps, long Mastery)
{
    public static JobMastery Read(Json? record) =>
        new(Util.GetLong(record, ["mdic"]), Util.GetLong(record, ["mdicm"]), Util.GetLong(record, ["mml"]));

    public Json Write() => new() { ["mdic"] = Done, ["mdicm"] = Steps, ["mml"] = Mastery };
}

/// <summary>A player's progress in a city with jobs.</summary>
/// <param name="Done">Number of jobs that the player has completed there.</param>
/// <param name="Steps">Number of jobs mastered since the city was last mastered.</param>
/// <param name="Mastery">Number of times that the city was mastered.</param>
public readonly record struct CityMastery(long Done, long Steps, long Mastery)
{
    public static CityMastery Read(Json? record) =>
        new(Util.GetLong(record, ["msmdic"]), Util.GetLong(record, ["msmmc"]), Util.GetLong(record, ["msml"]));

    public Json Write() => new() { ["msmdic"] = Done, ["msmmc"] = Steps, ["msml"] = Mastery };
}
