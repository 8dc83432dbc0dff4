using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>Who guards a building. His bed in a camp stays his.</summary>
sealed class Guarding : IActions
{
    public void AddTo(Dictionary<string, Action<SceneAction>> actions)
    {
        actions["asu"] = action => Assign(action, 1);
        actions["uasu"] = action => Assign(action, -1);
    }

    /// <param name="change">1 sends one there, -1 takes one off.</param>
    static void Assign(SceneAction action, int change)
    {
        int unit = action.Number("iid");
        string id = unit.ToString(CultureInfo.InvariantCulture);
        var (units, crew) = (action.Facts.Units, action.Item.Crew?.Copy() ?? Json.NewObject());
        if (change > 0 && action.Item.IsFirstBuild) throw new Refusal("bldst"); // a site can be given up, and would take him along
        if (change > 0) CheckRoom(action, unit, crew);
        else if (Util.GetInt(crew, [id]) == 0) throw new Refusal("uasunf");
        string camp = units.Keys.FirstOrDefault(camp => (change > 0 ? Camp.Free(units[camp], unit) : Camp.Assigned(units[camp], unit)) > 0)
            ?? throw new Refusal(change > 0 ? "asunf" : "uasunf");

        Camp.Assign(units[camp]!, unit, change);
        crew[id] = Util.GetInt(crew, [id]) + change;
        if (Util.GetInt(crew, [id]) == 0) crew.Remove(id);
        action.Item = action.Item with { Crew = crew };
        action.Tell(action.Instance, "as");
        action.Part("_lunits")[camp] = units[camp];
        action.Part(change > 0 ? "_lasu" : "_luasu")[action.Instance] = new Json { ["ic"] = camp, ["iid"] = id };
    }

    static void CheckRoom(SceneAction action, int unit, Json crew)
    {
        var building = action.Conf.sceneItemInfo;
        if (building.unitListAssignable.GetValueOrDefault(unit) <= 0) throw new Refusal("asulas");
        int used = Camp.Entries(crew).Sum(entry => entry.Count * SpaceOf(entry.Unit));
        if (used + SpaceOf(unit) > building.assignCapacity) throw new Refusal("aspnf");

        int SpaceOf(int id) => action.Items.GetItem(id)?.sceneItemInfo.assignSpace ?? 0;
    }
}
