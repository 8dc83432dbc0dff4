using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>One thing that a player does in his hood. The game sends them in batches; each succeeds or fails alone.</summary>
/// <param name="instance">What he does it to.</param>
/// <param name="form">Its parameters.</param>
sealed class SceneAction(Player player, Items items, string instance, Json form, long now, bool developer)
{
    public Player Player { get; } = player;
    public Items Items { get; } = items;
    public Facts Facts { get; } = new(player, items);
    public string Instance { get; } = instance;
    public Json Form { get; } = form;
    public long Now { get; } = now;

    /// <summary>Second in which the player did it, from which on training counts. It may lie a little back.</summary>
    public required long Acted { get; init; }

    public bool Developer { get; } = developer;
    public Json Reply { get; } = new() { [ReplySection.Status] = "s" };

    /// <summary>What it is done to.</summary>
    /// <exception cref="Refusal">He has nothing of that name.</exception>
    public SceneItem Item
    {
        get => Player.Hood[Instance] ?? throw new Refusal(Refused.BadRequest);
        set => Player.Hood[Instance] = value;
    }

    /// <summary>The same at its present level.</summary>
    public Items.ItemConf Conf => Items.GetItem(Item.Item)!.AtLevel(Item.Level);

    /// <summary>The same as the rules see it.</summary>
    public HoodItem Place => Facts.GetInstance(Instance)!.Value;

    public string Text(string key) => Form[key] is { } value ? value.Text ?? value.ToString() : "";

    /// <summary>Whole numbers arrive as numbers or as text.</summary>
    /// <exception cref="Refusal">It is none.</exception>
    public int Number(string key) =>
        int.TryParse(Text(key), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number)
            ? number : throw new Refusal(Refused.BadRequest);

    /// <summary>Tells the game some fields of a record; what it knows of the others stays.</summary>
    public void Tell(string instance, params ReadOnlySpan<string> fields)
    {
        var record = SceneItem.Write(Player.Hood[instance]!);
        (record[ThingField.Owner], record[ThingField.NextLevel], record[ThingField.Research]) =
            (Player.Id, record[ThingField.NextLevel] ?? -1, record[ThingField.Research] ?? "");
        Json told = new();
        foreach (string field in fields) told[field] = record[field];
        Tell(instance, told);
    }

    public void Tell(string instance, Json fields) => Part(ReplySection.Things)[instance] = fields;

    /// <summary>Takes a mark off what it is done to, and tells the game.</summary>
    public void Unmark(string mark)
    {
        var marks = Item.Marks!.Copy();
        marks.Remove(mark);
        Item = Item with { Marks = marks };
        Tell(Instance, new Json { [mark] = new Json() });
    }

    /// <summary>
    /// Queues and camps as they are. Units that the game has queued since then are lost to it, so only where it was wrong.
    /// </summary>
    public void TellQueues()
    {
        foreach (string building in Facts.TrainingQueue.Keys) Part(ReplySection.Queues)[building] = Facts.TrainingQueue[building];
        foreach (string camp in Facts.Units.Keys) Part(ReplySection.Units)[camp] = Facts.Units[camp];
    }

    /// <summary>Part of the reply, made when it is first needed.</summary>
    public Json Part(string key) => Reply[key] ??= new();
}
