namespace Server;

/// <summary>Generates names for residents who are not part of the story.</summary>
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

    static readonly string[] Women = ["Madame", "Dolores", "Giselle", "Lola", "Marge", "Ramona", "Vera", "Yolanda"];
    static readonly string[] Men = ["Fernando", "Gaspard", "Otto", "Sergio"];

    /// <summary>Returns true if a woman's or a man's portrait fits the name. Most names fit both.</summary>
    public static bool Fits(string name, bool isWoman) => !(isWoman ? Men : Women).Intersect(name.Split(' ')).Any();

    /// <summary>A name is repeated only after all combinations were used.</summary>
    public static string Make(int number)
    {
        // Both lists have the same length. In each round, the last names are shifted by one more position.
        int round = number / First.Length, first = number % First.Length;
        return $"{First[first]} {Last[(first * 5 + round) % Last.Length]}";
    }
}
