using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>Information about a player whose hood is being visited.</summary>
public sealed class VisitInfo
{
    const float HoursOfDay = 24;

    /// <param name="told">The data from the server. Missing values are empty.</param>
    public VisitInfo(Json? told = null)
    {
        if (told?[HoodField.Owner]?.Text is { } id) otherUser = UserStore.instance.GetOrAddUser(id);
        cashLootable = Util.GetStr(told, [HoodField.Loot, HoodField.LootCash], "")!;
        productLootable = Util.GetStr(told, [HoodField.Loot, HoodField.LootProduct], "")!;
        hourProgress = Util.GetInt(told, [HoodField.Hour]) / HoursOfDay;
        showUnitsToClanMembers = Util.GetStr(told, [HoodField.ShowsUnits]) == "1";
        isMobMember = Util.GetLong(told, [HoodField.IsMob]) == 1;
        isClanMember = Util.GetLong(told, [HoodField.IsMate]) == 1;
        rivalListHitCountRemaining = Util.GetLong(told, [HoodField.Paybacks]);
    }

    public UserBase? otherUser { get; }

    /// <summary>Minimum and maximum, such as "1000-2500".</summary>
    public string cashLootable { get; }
    public string productLootable { get; }

    /// <summary>Time of day in the hood: 0 is midnight, 0.5 is noon.</summary>
    public float hourProgress { get; }

    public bool showUnitsToClanMembers { get; }

    /// <summary>True if both players have recruited each other for their mobs.</summary>
    public bool isMobMember { get; set; }

    public bool isClanMember { get; }

    /// <summary>Number of retaliatory attacks that the player can still make.</summary>
    public long rivalListHitCountRemaining { get; }

    public string GetLootableCash()
    {
        var (least, most) = Read(cashLootable);
        return least == most ? Write(least, "$") : $"{Write(least, "$")}~{Write(most, "$")}";
    }

    public string GetLootableProduct()
    {
        var (least, most) = Read(productLootable);
        return $"{Write(least, "")}~{Write(most, "")}";
    }

    /// <param name="range">As sent by the server, such as "1000-2500".</param>
    /// <returns>Such as "1K - 2.5K".</returns>
    public static string Describe(string range)
    {
        var (least, most) = Read(range);
        return least == most ? Write(least, "") : $"{Write(least, "")} - {Write(most, "")}";
    }

    static (long Least, long Most) Read(string range)
    {
        string[] ends = range.Split('-');
        long.TryParse(ends[0], CultureInfo.InvariantCulture, out long least);
        return (least, long.TryParse(ends[^1], CultureInfo.InvariantCulture, out long most) ? most : least);
    }

    static string Write(long amount, string prefix) => Util.SerializeNumber(amount, prefix, "###.#");
}
