using Basics;

namespace Catalogue;

/// <summary>
/// What the rules ask about a player. The game answers from its own state and hood, the server from its records, and so
/// both come to the same price, time and limit.
/// </summary>
public interface IPlayerFacts
{
    /// <summary>The name of his talent; empty before he has chosen one.</summary>
    string Race { get; }

    /// <summary>He is being shown round.</summary>
    bool IsTutorialActive { get; }

    /// <summary>By its short name, such as "c" for cash, "cm" for the room for it, "l" for the level. What he lacks is 0.</summary>
    long GetStat(string key);

    /// <summary>Null when nothing of that name stands in his hood.</summary>
    HoodItem? GetInstance(string instanceId);

    /// <summary>All that he has of a kind, whatever its level, but not what he is only about to place.</summary>
    IEnumerable<HoodItem> GetInstances(int itemId);

    /// <summary>
    /// For each camp, how many of a unit live there: <c>{"mc01":{"101":5,"101a":2}}</c>. Two of these five are crew somewhere.
    /// </summary>
    Json Units { get; }

    /// <summary>For each building that trains: <c>{"am01":{"tle":1700000000,"list":[{"iid":"101","c":3}]}}</c>.</summary>
    Json TrainingQueue { get; }

    /// <summary>How far he has come in each research, by the id that its levels share: <c>{"205":2}</c>.</summary>
    Json Researches { get; }

    /// <summary>By the id that all masteries of the job share.</summary>
    JobMastery GetJob(int jobId);

    /// <inheritdoc cref="GetJob"/>
    CityMastery GetCity(int cityId);
}

/// <summary>Something that stands in a hood.</summary>
/// <param name="Conf">At its present level.</param>
/// <param name="X">Its cell.</param>
/// <param name="IsFirstBuild">It has never been finished. Something that is being upgraded has.</param>
/// <param name="IsUpgrading">Its next level is being built.</param>
/// <param name="IsResearching">Something is found out there.</param>
/// <param name="Guards">How many of each unit guard it; null for nobody.</param>
/// <param name="Marks">Fields that only the tutorial asks for, and maybe others.</param>
public readonly record struct HoodItem(
    string InstanceId, Items.ItemConf Conf, int X, int Z, bool IsFirstBuild = false,
    bool IsUpgrading = false, bool IsResearching = false, Json? Guards = null, Json? Marks = null);
