using Catalogue;

namespace Game;

/// <summary>Creates players for sample content.</summary>
static class SamplePlayer
{
    /// <param name="isLong">True for the longest name and the largest possible numbers.</param>
    public static UserBase Create(bool isLong)
    {
        UserBase player = new();
        player.InitData(Json.Parse(isLong
            ? """{"info":{"n":"Maximilian the Unforgettable","cc":"IT","r":"p"},"stats":{"l":120,"xp":6240,"c":987654321012,"cm":999999999999,"p":386400000,"pm":860000000,"sc":192000,"s":247,"sm":262}}"""
            : """{"info":{"n":"Vera","cc":"IT","r":"p"},"stats":{"l":17,"xp":6240,"c":1248730,"cm":1700000,"p":386400,"pm":860000,"sc":1920,"s":47,"sm":62}}""")!);
        return player;
    }

    /// <summary>Creates one of the computer-controlled neighbours.</summary>
    /// <param name="face">Number of the portrait, from 1 to 10.</param>
    public static UserBase Neighbour(int face, int level)
    {
        UserBase player = new();
        var item = Items.instance.GetItemByName($"NPC_{face}");
        player.InitData(new()
        {
            [CardField.Player] = $"{9_000 + face}", [CardField.Stats] = new Json { [Stat.Level] = level },
            [CardField.Info] = new Json
            {
                [PlayerInfo.Name] = item?.locale.name ?? "Vera", ["cc"] = "IT",
                [PlayerInfo.Race] = "p", [PlayerInfo.Avatar] = $"item:{item?.itemId}",
            },
        });
        return player;
    }
}
