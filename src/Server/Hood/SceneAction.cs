using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>An action of the player in the hood. Clients send actions in batches. Each of them succeeds or fails separately.</summary>
/// <param name="instance">Instance id of the item concerned.</param>
/// <param name="form">Parameters of the action.</param>
sealed class SceneAction(Player player, Items items, string instance, Json form, long now, bool developer)
{
    public Player Player { get; } = player;
    public Items Items { get; } = items;
    public Facts Facts { get; } = new(player, items);
    public string Instance { get; } = instance;
    public Json Form { get; } = form;
    public long Now { get; } = now;

    /// <summary>
    /// Time at which the player did the action, in Unix seconds. It can be some seconds
    /// ago. Training counts from then on, and income is collected up to then.
    /// </summary>
    public required long ActionTime { get; init; }

    public bool Developer { get; } = developer;
    public Json Reply { get; } = new() { [ReplySection.Status] = "s" };

    /// <summary>The item concerned.</summary>
    /// <exception cref="Refusal">The player has no such item.</exception>
    public SceneItem Item
    {
        get => Player.Hood[Instance] ?? throw new Refusal(Refused.BadRequest);
        set => Player.Hood[Instance] = value;
    }

    /// <summary>Configuration of the item at its current level.</summary>
    public Items.ItemConf Conf => Items.GetItem(Item.Item)!.AtLevel(Item.Level);

    /// <summary>The item as the rules need it.</summary>
    public HoodItem HoodItem => Facts.GetInstance(Instance)!.Value;

    public string Text(string key) => Form[key] is { } value ? value.Text ?? value.ToString() : "";

    /// <summary>Returns a whole number, which clients send either as a number or as text.</summary>
    /// <exception cref="Refusal">The parameter is not a whole number.</exception>
    public int Number(string key) =>
        int.TryParse(Text(key), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number)
            ? number : throw new Refusal(Refused.BadRequest);

    /// <summary>Adds some fields of an item to the reply. The client keeps its values for all others.</summary>
    public void Tell(string instance, params ReadOnlySpan<string> fields)
    {
        var record = SceneItem.Write(Player.Hood[instance]!);
        (record[ThingField.Owner], record[ThingField.NextLevel], record[ThingField.Research]) =
            (Player.Id, record[ThingField.NextLevel] ?? -1, record[ThingField.Research] ?? "");
        Json told = new();
        foreach (string field in fields) told[field] = record[field];
        Tell(instance, told);
    }

    public void Tell(string instance, Json fields) => GetSection(ReplySection.Things)[instance] = fields;

    /// <summary>Removes a mark from the item, and tells the client.</summary>
    public void Unmark(string mark)
    {
        var marks = Item.Marks!.Copy();
        marks.Remove(mark);
        Item = Item with { Marks = marks };
        Tell(Instance, new Json { [mark] = new Json() });
    }

    /// <summary>
    /// Adds all queues and camps to the reply. Only needed if the client's state is
    /// wrong, because the client then loses units that it has queued in the meantime.
    /// </summary>
    public void TellQueues()
    {
        foreach (string building in Facts.TrainingQueue.Keys) GetSection(ReplySection.Queues)[building] = Facts.TrainingQueue[building];
        foreach (string camp in Facts.Units.Keys) GetSection(ReplySection.Units)[camp] = Facts.Units[camp];
    }

    /// <summary>Returns a section of the reply, and creates it if necessary.</summary>
    public Json GetSection(string key) => Reply[key] ??= new();
}
