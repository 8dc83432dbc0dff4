namespace Server;

/// <summary>For players whom nobody plays and nobody has named.</summary>
static class MadeUpNames
{
    static readonly string[] First =
    [
        "Breezy", "Captain", "Cousin", "Crusty", "Dizzy", "Dusty", "Fancy", "Foxy", "Grumpy",
        "Honest", "Jolly", "Lazy", "Lucky", "Madame", "Minty", "Misty", "Peachy", "Professor",
        "Quick", "Rocky", "Sandy", "Shady", "Silky", "Sleepy", "Smokey", "Snappy",
        "Sneaky", "Spicy", "Stormy", "Sweet", "Tiny", "Toothless", "Windy", "Zesty",
    ];

    static readonly string[] Last =
    [
        "Anchovy", "Barnacle", "Bongo", "Chowder", "Coconut", "Crab", "Dolores", "Driftwood",
        "Fernando", "Flounder", "Gaspard", "Giselle", "Hammer", "Jalapeno", "Kowalski", "Lola",
        "Mackerel", "Mango", "Marge", "Nacho", "Otto", "Paprika", "Pelican", "Pickles", "Ramona",
        "Salsa", "Sergio", "Shrimp", "Snorkel", "Tamale", "Ukulele", "Vera", "Walrus", "Yolanda",
    ];

    /// <summary>Different ones for as many numbers as there are pairs.</summary>
    public static string Make(int number)
    {
        // Both lists are of one length, so each round pairs them with another distance between the two.
        int round = number / First.Length, first = number % First.Length;
        return $"{First[first]} {Last[(first * 5 + round) % Last.Length]}";
    }
}
