using Basics;

namespace Catalogue;

/// <summary>
/// Facts about a player that the rules depend on. The game takes them from its own state
/// and the server from its records, so that both compute the same prices, times and limits.
/// </summary>
public interface IPlayerFacts
{
    /// <summary>Name of the player's talent; empty until the player has chosen one.</summary>
    string Race { get; }

    /// <summary>True while the player is in the tutorial.</summary>
    bool IsTutorialActive { get; }

    /// <summary>
    /// Returns a stat by its short name, such as "c" for cash, "cm" for the cash limit or "l" for the level; 0 if the player lacks it.
    /// </summary>
    long GetStat(string key);

    /// <summary>Returns null if there is no item with this id in the player's hood.</summary>
    HoodItem? GetInstance(string instanceId);

    /// <summary>Returns all of the player's items of one kind, at any level. An item that is still being placed is left out.</summary>
    IEnumerable<HoodItem> GetInstances(int itemId);

    /// <summary>Number of units in each camp: <c>{"mc01":{"101":5,"101a":2}}</c>. Here, two of the five units guard a building.</summary>
    Json Units { get; }

    /// <summary>Queue of each building that trains units: <c>{"am01":{"tle":1700000000,"list":[{"iid":"101","c":3}]}}</c>.</summary>
    Json TrainingQueue { get; }

    /// <summary>Number of completed levels of each research, by the id that its levels share: <c>{"205":2}</c>.</summary>
    Json Researches { get; }

    /// <summary>Returns the player's progress in a job, by the id that all its mastery levels share.</summary>
    JobMastery GetJob(int jobId);

    /// <inheritdoc cref="GetJob"/>
    CityMastery GetCity(int cityId);
}

/// <summary>An item in a hood.</summary>
/// <param name="Conf">The item at its current level.</param>
/// <param name="X">First cell of the item along x.</param>
/// <param name="IsFirstBuild">True until the item has been finished for the first time. It stays false during upgrades.</param>
/// <param name="IsUpgrading">True while the next level is being built.</param>
/// <param name="IsResearching">True while a research takes place in the building.</param>
/// <param name="Guards">Number of guards of each unit; null for none.</param>
/// <param name="Marks">Additional fields of the item, mostly for the tutorial.</param>
public readonly record struct HoodItem(
    string InstanceId, Items.ItemConf Conf, int X, int Z, bool IsFirstBuild = false,
    bool IsUpgrading = false, bool IsResearching = false, Json? Guards = null, Json? Marks = null);
