using Catalogue;

namespace Server;

/// <summary>Actions that are only used in the tutorial.</summary>
/// <param name="reinforcements">Mercs who join the player on the first day: the number of each, by item name.</param>
sealed class Guided(Func<IReadOnlyDictionary<string, int>> reinforcements) : IActions
{
    const string Waiting = "_dfmrc";

    public void AddTo(Dictionary<string, Action<SceneAction>> actions)
    {
        actions[HoodAction.WelcomeMercs] = WelcomeMercs;
        // The current client does not use these two.
        actions["tko"] = TakeOver;
        actions["bswc"] = static action => _ = action.Item; // confirms that the player has seen that the mansion is defended
    }

    /// <summary>Adds the reinforcements, once.</summary>
    void WelcomeMercs(SceneAction action)
    {
        if (action.Text("custa") != "def_mercs" || action.Item.Marks?[Waiting] is not { IsNull: false })
            throw new Refusal(Refused.BadRequest);
        foreach (var (name, count) in reinforcements())
        {
            var unit = action.Items.GetItemByName(name)!;
            string camp = action.Facts.GetInstances(unit.info.requireTrainingCentre!.sceneItemInfo.linkedCampItemId).First().InstanceId;
            Camp.Add(action.Facts.Units, camp, unit.itemId, count);
            action.GetSection(ReplySection.Units)[camp] = action.Facts.Units[camp];
        }
        action.Unmark(Waiting);
    }

    /// <summary>The building has always belonged to the player. Now the client shows it.</summary>
    static void TakeOver(SceneAction action)
    {
        _ = action.Item;
        action.Tell(action.Instance, new Json { [ThingField.Owner] = new Json() });
        action.Reply[ReplySection.Guided] = new Json { [Trade.Gains] = Json.NewObject() };
    }
}
