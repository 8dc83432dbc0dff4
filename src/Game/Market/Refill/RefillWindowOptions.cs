using Catalogue;

namespace Game;

/// <summary>What the answer is: something to do, an amount of diamonds, or only a nod.</summary>
public enum RefillKind { Way, Price, Notice }

/// <summary>What somebody lacks, or why he cannot have it.</summary>
public sealed class RefillWindowOptions : ClosableWindowOptions
{
    /// <summary>Address of what is missing.</summary>
    public string? picture;

    /// <summary>What the picture stands on.</summary>
    public required Style look;

    /// <summary>0 when there is nothing to count.</summary>
    public long amount;

    public required string message, answer;

    public RefillKind kind;

    /// <summary>Always called once, with whether he wants it. A nod is a no.</summary>
    public Action<bool>? callback;

    /// <param name="property">"c", "p" or "s".</param>
    public static RefillWindowOptions Ask(string property, Refill refill, Action<bool>? callback)
    {
        string count = Texts.Number(refill.Amount), name = Items.instance.GetPropertyName(property, isMultiName: true);
        return new()
        {
            title = refill.Deal.locale.name.ToUpperInvariant(), picture = refill.Deal.info.thumbUrl, look = Look(property),
            amount = refill.Amount,
            message = $"Are you sure you want to refill <b><color=#8DF06A>{count}</color></b> {name} ?",
            answer = Texts.Number(refill.Cost), kind = RefillKind.Price, callback = callback,
        };
    }

    public static RefillWindowOptions NoDiamonds(Action<bool>? callback) => new()
    {
        title = "TOO BAD", picture = Items.instance.GetItemByName("PACK_3")?.info.thumbUrl, look = Styles.PackCardSky,
        message = "You don't have enough <b>Diamonds</b> to do this action", answer = "Buy Diamonds", callback = callback,
    };

    public static RefillWindowOptions NoRoom(string property, Action<bool>? callback)
    {
        var store = Items.instance.GetItemByName(property == "p" ? "DEPOT_L1" : "LAUNDROMAT_L1");
        string name = Items.instance.GetPropertyName(property, isMultiName: true);
        return new()
        {
            title = "NO ROOM", picture = store?.info.thumbUrl, look = Look(property),
            message = $"You can't keep so much {name}. Build or upgrade a <b>{store?.locale.name}</b>.",
            answer = "Alright", kind = RefillKind.Notice, callback = callback,
        };
    }

    /// <summary>The colour says what it is about.</summary>
    public static Style Look(string property) =>
        property switch { "s" => Styles.PackCardGold, "p" => Styles.PackCardHot, _ => Styles.PackCard };
}
