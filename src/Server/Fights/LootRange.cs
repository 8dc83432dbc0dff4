using System.Globalization;

namespace Server;

/// <summary>Minimum and maximum of the loot of one resource.</summary>
readonly record struct LootRange(long Least, long Most)
{
    public LootRange UpTo(long limit) => new(Math.Min(Least, limit), Math.Min(Most, limit));

    public long At(Dice luck) => Least + (long)((Most - Least) * (double)luck.Between(0f, 1f));

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Least}-{Most}");
}
