using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Server;

/// <summary>What lies about in somebody's hood for others to take.</summary>
readonly record struct Loot(long Cash, long Product)
{
    /// <summary>Of the result of a fight: what the owner of the hood has lost.</summary>
    public const string Lost = "dbupo";

    public static Loot operator +(Loot one, Loot other) => new(one.Cash + other.Cash, one.Product + other.Product);

    /// <summary>What is left when some of it is gone.</summary>
    public Loot Without(Loot gone) => new(Math.Max(0, Cash - gone.Cash), Math.Max(0, Product - gone.Product));

    public Loot UpTo(Loot limit) => new(Math.Min(Cash, limit.Cash), Math.Min(Product, limit.Product));

    public static Json Write(Loot loot) => new() { [Stat.Cash] = loot.Cash, [Stat.Product] = loot.Product };

    public static Loot Read(Json? json) => new(Util.GetLong(json, [Stat.Cash]), Util.GetLong(json, [Stat.Product]));

    /// <summary>Where it lies: half in the stores, a fifth in the mansion, the rest where it is earned.</summary>
    /// <param name="houses">Those that can be fought, by their instance.</param>
    public Dictionary<string, Loot> Spread(IReadOnlyList<(string Instance, ClassTypes Type)> houses)
    {
        Dictionary<string, Loot> shares = [];
        foreach (var (instance, amount) in Spread(Cash, houses, ClassTypes.CashStore, ClassTypes.ResourceCash))
            shares[instance] = new(amount, 0);
        foreach (var (instance, amount) in Spread(Product, houses, ClassTypes.ProductStore, ClassTypes.ResourceProduct))
            shares[instance] = shares.GetValueOrDefault(instance) with { Product = amount };
        return shares;
    }

    static IEnumerable<(string Instance, long Amount)> Spread(long amount,
        IReadOnlyList<(string Instance, ClassTypes Type)> houses, ClassTypes store, ClassTypes source)
    {
        (ClassTypes Type, double Part)[] parts = [(source, 0.3), (ClassTypes.TownCenter, 0.2), (store, 0.5)];
        var shares = parts.SelectMany(part => houses.Where(house => house.Type == part.Type) is var kind && kind.Count() is var count
            ? kind.Select(house => (house.Instance, Part: part.Part / count)) : []).ToArray();
        double left = shares.Sum(static share => share.Part); // who has no store keeps it elsewhere
        foreach (var (instance, part) in shares)
        {
            long here = Math.Min(amount, (long)Math.Round(amount * part / left));
            (amount, left) = (amount - here, left - part);
            if (here > 0) yield return (instance, here);
        }
    }
}
