using Basics;

namespace Catalogue;

/// <summary>How well a player knows a job.</summary>
/// <param name="Done">Times that it has succeeded.</param>
/// <param name="Steps">Those since he mastered it last.</param>
/// <param name="Mastery">Times that he has mastered it.</param>
public readonly record struct JobMastery(long Done, long Steps, long Mastery)
{
    public static JobMastery Read(Json? record) =>
        new(Util.GetLong(record, ["mdic"]), Util.GetLong(record, ["mdicm"]), Util.GetLong(record, ["mml"]));

    public Json Write() => new() { ["mdic"] = Done, ["mdicm"] = Steps, ["mml"] = Mastery };
}

/// <summary>How well a player knows a city with jobs.</summary>
/// <param name="Done">Jobs that he has done there.</param>
/// <param name="Steps">Jobs that he has mastered since he mastered the city last.</param>
/// <param name="Mastery">Times that he has mastered the city.</param>
public readonly record struct CityMastery(long Done, long Steps, long Mastery)
{
    public static CityMastery Read(Json? record) =>
        new(Util.GetLong(record, ["msmdic"]), Util.GetLong(record, ["msmmc"]), Util.GetLong(record, ["msml"]));

    public Json Write() => new() { ["msmdic"] = Done, ["msmmc"] = Steps, ["msml"] = Mastery };
}
