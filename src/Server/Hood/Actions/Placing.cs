using Catalogue;

namespace Server;

/// <summary>Actions that place, move and remove items.</summary>
sealed class Placing : IActions
{
    const int LongestName = 40;

    public void AddTo(Dictionary<string, Action<SceneAction>> actions)
    {
        actions[HoodAction.Place] = actions[""] = Place; // the road editor sends no code
        actions[HoodAction.MoveWalls] = MoveWalls;
        actions[HoodAction.Edit] = Edit;
    }

    static void Place(SceneAction action)
    {
        int x = action.Number("x"), z = action.Number("z");
        if (action.Player.Hood[action.Instance] is { } known) Move(action, known with { X = x, Z = z });
        else Build(action, new(action.Number("i"), 0, x, z));
    }

    static void Move(SceneAction action, SceneItem moved)
    {
        Grid grid = new(action.Player, action.Items, isOpen: action.Developer);
        if (!grid.CanStand(action.Instance, moved)) throw BackToTheirPlaces(Refused.NoRoom, action.Player, [action.Instance]);
        action.Item = moved;
    }

    static void Build(SceneAction action, SceneItem item)
    {
        var (items, facts, player) = (action.Items, action.Facts, action.Player);
        if (items.GetItem(item.Item) is not { masteryLevel: 0 } conf || !IsForSale(conf, items, action) || !IsName(action.Instance))
            throw new Refusal(Refused.BadRequest);
        if (!new Grid(player, items, isOpen: action.Developer).CanStand(action.Instance, item)) throw new Refusal(Refused.NoRoom);
        Requirements.Check(items.EvalItemBuildRequirements(conf, facts));
        Builders.Check(conf, action);

        var price = items.GetPrice(conf, facts);
        player.Pay(price);
        if (conf.buildInfo.GetBuildTime(items, facts) > 0)
        {
            item = item with { NextLevel = 0, BuildBegan = action.Now, Paid = price };
            player.Stats[Stat.BuildsBegun]++;
        }
        else player.AddExperience(conf.buildInfo.xp, action.Reply);
        action.Item = item;
        action.Tell(action.Instance, ThingField.Item, "x", "z", ThingField.Owner, ThingField.Level, ThingField.NextLevel,
            ThingField.BuildBegan);
    }

    /// <summary>Returns true if the player can buy the item. On a developer's server, all items can be built.</summary>
    static bool IsForSale(Items.ItemConf conf, Items items, SceneAction action) =>
        action.Developer || !Items.IsValidityExpired(conf, action.Now)
            && (items.IsStreet(conf.itemId) ? IsBelowRoadLimit(action, items) : conf.marketGroup?.group.groupName == "BUILD_LIST");

    static bool IsBelowRoadLimit(SceneAction action, Items items) =>
        action.Player.Hood.Count(row => items.IsStreet(row.Value.Item)) < items.GetStreetLimit();

    /// <summary>Returns a new road. The base editor does not request its roads one by one, but only sends the finished layout.</summary>
    public static SceneItem NewRoad(string instance, int item, Items items) =>
        IsName(instance) && items.IsStreet(item) ? new(item, 0, 0, 0) : throw new Refusal(Refused.BadRequest);

    /// <summary>Checks the instance id of a new item, which is chosen by the client.</summary>
    static bool IsName(string instance) =>
        instance.Length is > 0 and <= LongestName && instance.All(letter => char.IsAsciiLetterOrDigit(letter) || letter == '_');

    static void MoveWalls(SceneAction action)
    {
        if (action.Form["walls"] is not { IsObject: true, Count: > 0 } walls) throw new Refusal(Refused.NoWalls);
        Dictionary<string, SceneItem> moved = [];
        foreach (string instance in walls.Keys)
        {
            if (action.Player.Hood[instance] is not { } wall
                || action.Items.GetItem(wall.Item)!.sceneItemInfo.classType != Items.SceneItemInfoClassTypes.Wall)
                throw new Refusal(Refused.BadRequest);
            moved[instance] = wall with { X = Util.GetInt(walls[instance], ["x"]), Z = Util.GetInt(walls[instance], ["z"]) };
        }
        Grid grid = new(action.Player, action.Items, isOpen: action.Developer);
        if (TryMoveTogether(action.Player, grid, moved).Count == 0) return;
        throw BackToTheirPlaces(Refused.NoRoomForAll, action.Player, moved.Keys); // the client has already moved the whole row
    }

    /// <summary>Moves all items to their new places. If one does not fit, none is moved.</summary>
    public static void MoveTogether(Player player, Grid grid, Dictionary<string, SceneItem> moved)
    {
        if (TryMoveTogether(player, grid, moved) is { Count: > 0 } refused) throw BackToTheirPlaces(Refused.NoRoomForAll, player, refused);
    }

    /// <summary>Moves all items if they fit.</summary>
    /// <returns>Items that don't fit. If there are any, nothing was moved.</returns>
    static List<string> TryMoveTogether(Player player, Grid grid, Dictionary<string, SceneItem> moved)
    {
        foreach (string instance in moved.Keys)
            if (player.Hood[instance] is { } before) grid.Clear(instance, before);
        List<string> refused = [];
        foreach (var (instance, item) in moved)
        {
            if (grid.CanStand(instance, item)) grid.Fill(instance, item);
            else refused.Add(instance);
        }
        if (refused.Count == 0) foreach (var (instance, item) in moved) player.Hood[instance] = item;
        return refused;
    }

    static Refusal BackToTheirPlaces(string code, Player player, IEnumerable<string> instances)
    {
        Json places = new();
        foreach (string instance in instances)
            if (player.Hood[instance] is { } item) places[instance] = new Json { ["x"] = item.X, ["z"] = item.Z };
        return new Refusal(code).With(Refused.Places, places);
    }

    /// <summary>Players can only remove roads with this action. All other uses require a developer's server.</summary>
    static void Edit(SceneAction action)
    {
        string instance = action.Text("id");
        if (instance != action.Instance) throw new Refusal(Refused.BadRequest);
        if (action.Text("isdel") == "1")
        {
            if (action.Conf.sceneItemInfo.classType != Items.SceneItemInfoClassTypes.Road && !action.Developer)
                throw new Refusal(Refused.BadRequest);
            Guarding.SendHome(action);
            action.Player.Hood.Remove(instance);
            return;
        }
        if (!action.Developer || action.Form["d"] is not { IsObject: true } record) throw new Refusal(Refused.BadRequest);
        action.Item = SceneItem.Read(record, action.Items) ?? throw new Refusal(Refused.BadRequest);
        action.Tell(instance, ThingField.Item, "x", "z", ThingField.Owner, ThingField.Level, ThingField.NextLevel);
    }
}
