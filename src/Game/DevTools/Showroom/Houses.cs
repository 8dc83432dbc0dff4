using Models;

namespace Game;

/// <summary>What can be built, by the side of the lot in cells.</summary>
public static class Houses
{
    static readonly int[] Levels = [7, 3, 10, 5, 1];

    static readonly string[] Landmarks = ["pizza", "pawn", "club", "casino", "bank", "warehouse", "garage", "villa", "flats", "ammo", "laundry"];

    static readonly Dictionary<int, List<string>> All = Enumerable.Range(2, 5).ToDictionary(static side => side, Mix);

    public static IReadOnlyList<string> Of(int side) => All[side];

    /// <summary>The same at its next level, or null when it has none.</summary>
    public static string? Next(string look) =>
        look.Split('/') is [var name, var level] && int.TryParse(level, out int number) && number < 10 && name != "site" ? $"{name}/{number + 1}" : null;

    /// <summary>Landmarks and recipes in turn, at different levels.</summary>
    static List<string> Mix(int side)
    {
        List<string> made = [.. Landmarks.Where(name => Kinds.Find(name)!.Cells == side)];
        List<string> grown = [.. Recipes.All.Where(recipe => recipe.Cells == side).SelectMany((recipe, i) => Levels.Take(made.Count > 2 ? 1 : 2).Select((_, turn) => $"{recipe.Name}/{Levels[(i + turn * 2) % Levels.Length]}"))];
        List<string> result = [];
        for (int i = 0; i < Math.Max(made.Count, grown.Count); i++)
        {
            if (i < made.Count) result.Add(made[i]);
            if (i < grown.Count) result.Add(grown[i]);
        }
        return result;
    }
}
