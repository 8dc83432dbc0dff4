/*
 * Works out a fixed list of ranks from the index alone, without chance.
 */
namespace Game;

/// <summary>Ten thousand made-up neighbours, the same each time.</summary>
static class Ranks
{
    static readonly string[] First = ["Vera", "Big Lou", "Santo", "Night Owl", "Mia", "Dice", "Rico", "Stella", "Knuckles", "Duke", "Pepper", "Lola"];
    static readonly string[] Crews = ["Harbour Lions", "Velvet Street", "The Neon Nine", "Sunset Family", "Palm Court"];
    static readonly string[] Faces = ["lady", "bruiser", "boss", "enforcer", "driver", "shooter"];

    /// <summary>
    /// Has to stand below the arrays, since static fields are filled in the order of the text.
    /// Trophies fall with each place, because the 37 a step outweighs the remainder, which is at
    /// most 28.
    /// </summary>
    public static IReadOnlyList<Rank> Everybody { get; } = [.. Enumerable.Range(0, 10_000).Select(static i => new Rank(
        Place: i + 1,
        Name: First[i * 7 % First.Length],
        Crew: Crews[i * 3 % Crews.Length],
        Portrait: Sprite.Named(Faces[i * 5 % Faces.Length]),
        Trophies: 482_000 - i * 37 - i * i % 29,
        IsMe: i == 3))];
}
