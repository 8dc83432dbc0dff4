using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Server;

/// <summary>Cash and product that can be taken from a hood.</summary>
readonly record struct Loot(long Cash, long Product)
{
    /// <summary>Key in a fight's result for the loss of the hood's owner.</summary>
    public const string Lost = "dbupo";

    public static Loot operator +(Loot one, Loot other) => new(one.Cash + other.Cash, one.Product + other.Product);

    /// <summary>Returns what remains after a part was taken.</summary>
    public Loot Without(Loot gone) => new(Math.Max(0, Cash - gone.Cash), Math.Max(0, Product - gone.Product));

    public Loot UpTo(Loot limit) => new(Math.Min(Cash, limit.Cash), Math.Min(Product, limit.Product));

    public static Json Write(Loot loot) => new() { [Stat.Cash] = loot.Cash, [Stat.Product] = loot.Product };

    public static Loot Read(Json? json) => new(Util.GetLong(json, [Stat.Cash]), Util.GetLong(json, [Stat.Product]));

    /// <summary>Distributes the loot: half to the stores, a fifth to the mansion, and the rest to the buildings that earn it.</summary>
    /// <param name="houses">Buildings that can be attacked, by instance id.</param>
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
        double left = shares.Sum(static share => share.Part); // without a store, the other buildings hold its part
        foreach (var (instance, part) in shares)
        {
            long here = Math.Min(amount, (long)Math.Round(amount * part / left));
            (amount, left) = (amount - here, left - part);
            if (here > 0) yield return (instance, here);
        }
    }
}
