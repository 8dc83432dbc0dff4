using Catalogue;

namespace Server;

/// <summary>What only a newcomer does, while he is shown round.</summary>
/// <param name="reinforcements">Mercs who join him on the first day, by their item.</param>
sealed class Guided(Func<IReadOnlyDictionary<string, int>> reinforcements) : IActions
{
    const string Waiting = "_dfmrc";

    public void AddTo(Dictionary<string, Action<SceneAction>> actions)
    {
        actions[HoodAction.WelcomeMercs] = WelcomeMercs;
        // No game of ours asks for these two.
        actions["tko"] = TakeOver;
        actions["bswc"] = static action => _ = action.Item; // he has seen that his mansion is defended
    }

    /// <summary>They come once.</summary>
    void WelcomeMercs(SceneAction action)
    {
        if (action.Text("custa") != "def_mercs" || action.Item.Marks?[Waiting] is not { IsNull: false })
            throw new Refusal(Refused.BadRequest);
        foreach (var (name, count) in reinforcements())
        {
            var unit = action.Items.GetItemByName(name)!;
            string camp = action.Facts.GetInstances(unit.info.requireTrainingCentre!.sceneItemInfo.linkedCampItemId).First().InstanceId;
            Camp.Add(action.Facts.Units, camp, unit.itemId, count);
            action.Part(ReplySection.Units)[camp] = action.Facts.Units[camp];
        }
        action.Unmark(Waiting);
    }

    /// <summary>It has been his all the time; now the game shows it.</summary>
    static void TakeOver(SceneAction action)
    {
        _ = action.Item;
        action.Tell(action.Instance, new Json { [ThingField.Owner] = new Json() });
        action.Reply[ReplySection.Guided] = new Json { [Trade.Gains] = Json.NewObject() };
    }
}
