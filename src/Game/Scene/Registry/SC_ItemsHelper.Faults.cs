using Catalogue;

namespace Game;

/// <summary>Reports invalid item data in the log. The same error is reported only once for each kind of item.</summary>
public sealed partial class SC_ItemsHelper
{
    readonly HashSet<string> _reported = [];

    /// <summary>Returns false if the position is outside the ground, which can only be a mistake in the data.</summary>
    static bool IsOnGround(Json data, Items.ItemConf conf)
    {
        if (data["x"]?.Number is not { } x || data["z"]?.Number is not { } z || conf.sceneItemInfo.isoValidPos != Vector3.Zero) return true;
        var size = conf.sceneItemInfo.isoSize;
        return x + size.X > Ground.First && z + size.Z > Ground.First && x <= Ground.Last && z <= Ground.Last;
    }

    /// <summary>
    /// Reports an invalid level or an occupied position. The item is created
    /// nevertheless, with its highest level and at the given position.
    /// </summary>
    void ReportFaults(Json data, Items.ItemConf conf)
    {
        if (Util.GetInt(data, [ThingField.Level]) is var level && (level < 0 || level >= conf.masteries.Count))
            Report(data, $"has no level {level}");
        if (FindOccupant(data, conf) is { } other) Report(data, $"stands on {other.itemConf} {other.instanceId}");
    }

    SceneItemBaseCtrl? FindOccupant(Json data, Items.ItemConf conf)
    {
        if (!Placing.TakesCells(conf)) return null;
        var foot = Footprint.Of(conf, Util.GetInt(data, ["x"]), Util.GetInt(data, ["z"]));
        for (int i = 0; i < foot.Count; i++)
            if (parent.grid.GetCellAt(foot[i].X, foot[i].Z)?.sceneItem is { } other) return other;
        return null;
    }

    void Report(Json data, string fault)
    {
        if (_reported.Add($"{data[ThingField.Item]} {fault}")) Util.LogWarning($"Item {data[ThingField.Item]} {fault}: {data}");
    }
}
