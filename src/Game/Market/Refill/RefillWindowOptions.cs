using Catalogue;

namespace Game;

/// <summary>
/// Meaning of the main button. <c>Way</c> leads to a place where the player gets diamonds,
/// <c>Price</c> pays the shown number of diamonds, and <c>Notice</c> only closes the window.
/// </summary>
public enum RefillKind { Way, Price, Notice }

/// <summary>Content of the window that tells the player what is missing, or why an action is not possible.</summary>
public sealed class RefillWindowOptions : ClosableWindowOptions
{
    public const string Question = "Are you sure you want to refill {0}?";

    const string NoDiamondsMessage = "You don't have enough <b>Diamonds</b> to do this action";

    /// <summary>Address of the picture and missing amount of each good. If the amount is 0, only the picture is shown.</summary>
    public required IReadOnlyList<(string? Picture, long Amount)> goods;

    /// <summary>Style of the area behind the goods.</summary>
    public required Style look;

    public required string message, answer;

    public RefillKind kind;

    /// <summary>Always called once, with true if the player has agreed. Always false for <see cref="RefillKind.Notice"/>.</summary>
    public Action<bool>? callback;

    public static RefillWindowOptions Ask(IReadOnlyList<Refill> missing, string question, Action<bool>? callback)
    {
        var amounts = missing.Select(static refill =>
            $"<b><color=#8DF06A>{Texts.Number(refill.Amount)}</color></b> {NameOf(refill.Property)}");
        return new()
        {
            title = (missing.Count == 1 ? missing[0].Deal.locale.name : "Refill").ToUpperInvariant(), look = Look(missing[0].Property),
            goods = [.. missing.Select(static refill => (refill.Deal.info.thumbUrl, refill.Amount))],
            message = question.Replace("{0}", string.Join(" and ", amounts), StringComparison.Ordinal),
            answer = Texts.Number(missing.Sum(static refill => refill.Cost)), kind = RefillKind.Price, callback = callback,
        };
    }

    /// <param name="missing">Goods that the player wanted to buy with diamonds.
    /// The text names them first, because the player can also earn them.</param>
    public static RefillWindowOptions NoDiamonds(IReadOnlyList<Refill> missing, Action<bool>? callback)
    {
        bool sells = PurchaseHandler.instance.SellsDiamonds, isDirect = missing.Count == 0;
        string[] words = [.. missing.Select(static refill => $"<b>Not enough {NameOf(refill.Property)}!</b>"),
            .. missing.Select(GetHint).OfType<string>(),
            isDirect ? NoDiamondsMessage : "A refill costs more <b>Diamonds</b> than you have"];
        return new()
        {
            title = "TOO BAD", look = isDirect ? Styles.PackCardSky : Look(missing[0].Property),
            goods = isDirect ? [(Items.instance.GetItemByName("PACK_3")?.info.thumbUrl, 0)]
                : [.. missing.Select(static refill => (refill.Deal.info.thumbUrl, 0L))],
            message = string.Join('\n', words) + (sells ? "" : ".\nThe Quest Book and new levels bring some."),
            answer = sells ? "Buy Diamonds" : "Earn Diamonds", callback = callback,
        };
    }

    public static RefillWindowOptions NoRoom(string property, Action<bool>? callback)
    {
        var store = Items.instance.GetStore(property);
        return new()
        {
            title = "NO ROOM", look = Look(property), goods = [(store?.info.thumbUrl, 0)],
            message = $"You don't have room for that much {NameOf(property)}. Build or upgrade a <b>{store?.locale.name}</b>.",
            answer = "Alright", kind = RefillKind.Notice, callback = callback,
        };
    }

    /// <summary>Returns the background for a good. Each good has its own colour.</summary>
    public static Style Look(string property) =>
        property switch { Stat.Stamina => Styles.PackCardGold, Stat.Product => Styles.PackCardHot, _ => Styles.PackCard };

    /// <summary>Returns a hint about how to earn the good without diamonds; null if there is none.</summary>
    static string? GetHint(Refill missing)
    {
        var stats = User.instance.stats;
        return missing.Property switch
        {
            Stat.Cash when stats.income > 0 => "Collect Cash from your shops, or raid a rival.",
            Stat.Product when stats.productIncome > 0 => "Collect Product from your labs, or raid a rival.",
            Stat.Cash => $"A {Items.instance.GetItemByName("TACO_SHOP_L1")?.locale.name} earns Cash.",
            Stat.Product => $"A {Items.instance.GetItemByName("LAB_L1")?.locale.name} makes Product.",
            _ => null,
        };
    }

    static string NameOf(string property) => Items.instance.GetPropertyName(property, isMultiName: true);
}
