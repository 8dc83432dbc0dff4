using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>Actions that assign guards to buildings. Guards keep their beds in the camps.</summary>
sealed class Guarding : IActions
{
    public void AddTo(Dictionary<string, Action<SceneAction>> actions)
    {
        actions[HoodAction.SendGuard] = action => Assign(action, 1);
        actions[HoodAction.RecallGuard] = action => Assign(action, -1);
    }

    /// <summary>Releases all guards of a building that is removed.</summary>
    public static void SendHome(SceneAction action)
    {
        foreach (var (unit, count, _) in Camp.Entries(action.Item.Guards))
            for (int i = 0; i < count; i++) Enlist(action, unit, -1);
    }

    /// <summary>Adds or removes a guard.</summary>
    /// <param name="change">1 to add a guard, -1 to remove one.</param>
    static void Assign(SceneAction action, int change)
    {
        int unit = action.Number("iid");
        string id = unit.ToString(CultureInfo.InvariantCulture);
        var guards = action.Item.Guards?.Copy() ?? Json.NewObject();
        if (change > 0 && action.Item.IsFirstBuild) throw new Refusal(Refused.NotBuilt); // cancelling the site would remove the guard
        if (change > 0 && action.Items.FindGuardRefusal(action.Conf, guards, unit) is { } refusal) throw new Refusal(refusal);
        if (change < 0 && Util.GetInt(guards, [id]) == 0) throw new Refusal(Refused.NoGuardThere);
        string camp = Enlist(action, unit, change) ?? throw new Refusal(change > 0 ? Refused.NoGuardFree : Refused.NoGuardThere);

        guards[id] = Util.GetInt(guards, [id]) + change;
        if (Util.GetInt(guards, [id]) == 0) guards.Remove(id);
        action.Item = action.Item with { Guards = guards };
        action.Tell(action.Instance, ThingField.Guards);
        action.GetSection(change > 0 ? ReplySection.Assigned : ReplySection.Unassigned)[action.Instance] =
            new Json { [MoveField.Camp] = camp, [MoveField.Unit] = id };
    }

    /// <summary>Marks a unit in one of the camps as a guard, or as free again.</summary>
    /// <returns>The camp in which the unit has its bed; null if there is no such unit.</returns>
    static string? Enlist(SceneAction action, int unit, int change)
    {
        var units = action.Facts.Units;
        string? camp =
            units.Keys.FirstOrDefault(camp => (change > 0 ? Camp.Free(units[camp], unit) : Camp.Assigned(units[camp], unit)) > 0);
        if (camp is null) return null;
        Camp.Assign(units[camp]!, unit, change);
        action.GetSection(ReplySection.Units)[camp] = units[camp];
        return camp;
    }
}
