using System.Globalization;
using Catalogue;

namespace Content;

/// <summary>
/// Reads a hood from a text file with one character per cell of the building area. North is
/// at the top and west on the left. The table of hoods defines what the characters mean.
/// </summary>
sealed class HoodMap
{
    const int Side = BuildingArea.Side;

    readonly Tables _tables;
    readonly string _file;
    readonly string[] _lines;
    readonly Dictionary<char, Sign> _signs = [];
    readonly List<Sign> _fixed = [];
    readonly Dictionary<string, int> _built = [];
    readonly List<HoodThing> _things = [];

    HoodMap(Tables tables, Row asking, string column, int? mansion, double quality)
    {
        string hood = asking[column];
        _tables = tables;
        _file = $"hoods/{hood}.txt";
        _lines = tables.Lines(_file, asking, column);
        var rows = tables["hoods"].Rows.Where(row => row["hood"] == "all" || row["hood"] == hood).ToList();
        int level = mansion ?? rows.FindLast(static row => row["building"] == "TC")!.Whole("levels");
        foreach (var row in rows)
        {
            Sign sign = new(tables, row, Math.Max(level, 1), quality);
            if (row.Has("sign")) _signs[row["sign"][0]] = sign; // entries for this hood follow those for all hoods
            else _fixed.Add(sign);
        }
    }

    /// <summary>Returns the items of a hood.</summary>
    /// <param name="asking">Row that contains the name of the hood in this column.</param>
    /// <param name="mansion">Level of the mansion. Null to use the one in the table of hoods.</param>
    /// <param name="quality">For buildings without a level of their own: part of
    /// the highest level that the mansion allows. 1 is that level itself.</param>
    public static IReadOnlyList<HoodThing> Read(Tables tables, Row asking, string column, int? mansion = null, double quality = 1)
    {
        HoodMap map = new(tables, asking, column, mansion, quality);
        map.Read();
        return map._things;
    }

    void Read()
    {
        if (_lines.Length != Side) Report(_lines.Length, 1, $"{_lines.Length} lines instead of {Side}");
        bool[,] taken = new bool[Side, Side];
        for (int line = 0; line < Math.Min(_lines.Length, Side); line++)
        {
            if (_lines[line].Length != Side) Report(line, _lines[line].Length, $"{_lines[line].Length} cells instead of {Side}");
            for (int column = 0; column < Math.Min(_lines[line].Length, Side); column++)
            {
                char letter = _lines[line][column];
                if (letter == '.' || taken[line, column]) continue;
                if (!_signs.TryGetValue(letter, out var sign))
                {
                    Report(line, column, $"'{letter}' means nothing here");
                    continue;
                }
                for (int down = 0; down < sign.Depth; down++)
                    for (int right = 0; right < sign.Width; right++)
                    {
                        (int y, int x) = (line + down, column + right);
                        if (y >= _lines.Length || x >= _lines[y].Length || _lines[y][x] != letter || taken[y, x])
                            Report(line, column, $"{sign.Building} takes {sign.Width} x {sign.Depth} cells");
                        else taken[y, x] = true;
                    }
                Add(sign, BuildingArea.First + column, BuildingArea.First + Side - line - sign.Depth);
            }
        }
        foreach (var sign in _fixed) Add(sign, sign.FixedX, sign.FixedZ);
    }

    void Add(Sign sign, int x, int z)
    {
        int count = _built[sign.Building] = _built.GetValueOrDefault(sign.Building) + 1;
        _things.Add(new HoodThing(sign.Instance(count), sign.Item(count), x, z, sign.Guards, sign.Units, sign.Marks));
    }

    void Report(int line, int column, string text) => _tables.Faults.Add(new Fault(_file, line + 1, column + 1, text));

    /// <summary>Meaning of a character.</summary>
    sealed class Sign
    {
        readonly string[] _items;
        readonly string _instance = "";

        /// <param name="mansion">Level of the mansion. It determines the level of buildings for which the table contains none.</param>
        /// <param name="quality">Part of the highest allowed level, from 0 to 1. The mansion itself is always complete.</param>
        public Sign(Tables tables, Row row, int mansion, double quality)
        {
            Building = row["building"];
            Guards = row.Counts("crew").ToDictionary(unit => tables.GetFirstLevel(unit.Name), static unit => unit.Count);
            Units = row.Counts("units").ToDictionary(unit => tables.GetFirstLevel(unit.Name), static unit => unit.Count);
            Marks = row.Counts("marks").ToDictionary(static mark => mark.Name, static mark => mark.Count);
            _items = [Building];
            if (tables["decorations"].Find(Building) is { } decoration)
                (Width, Depth) = (decoration.Whole("width"), decoration.Whole("depth"));
            else if (tables["buildings"].Find(Building) is { } building)
            {
                (Width, Depth) = (building.Whole("width"), building.Whole("depth"));
                _instance = building["starting_instance"];
                if (building["fixed_position"].Split('x') is [var x, _, var z])
                    (FixedX, FixedZ) = (int.Parse(x, CultureInfo.InvariantCulture), int.Parse(z, CultureInfo.InvariantCulture));
                var levels = tables["building_levels"].Rows.Where(it => it["building"] == Building).ToList();
                bool isMansion = Building == "TC";
                int best = levels.Count(it => it.Whole("needs_mansion_level") < (isMansion ? mansion : mansion + 1));
                _items = row.Has("levels") ? [.. row.Wholes("levels").Select(level => levels.ElementAtOrDefault(level - 1)?["item"] ?? "")]
                    : [levels[Math.Max(0, (int)Math.Round(isMansion ? best : best * quality) - 1)]["item"]];
                if (_items.Contains("")) row.Report("levels", $"{Building} has no such level");
            }
            else row.Report("building", "there is no such building");
        }

        public string Building { get; }
        public int Width { get; } = 1;
        public int Depth { get; } = 1;
        public int FixedX { get; }
        public int FixedZ { get; }
        public IReadOnlyDictionary<string, int> Guards { get; }
        public IReadOnlyDictionary<string, int> Units { get; }
        public IReadOnlyDictionary<string, int> Marks { get; }

        /// <summary>
        /// Returns the id of the item in the hood. The first item of some kinds has a fixed id that the game knows, such as "mc01".
        /// </summary>
        public string Instance(int count) => count == 1 && _instance.Length > 0 ? _instance
            : string.Create(CultureInfo.InvariantCulture, $"{Building.ToLowerInvariant()}_{count}");

        /// <summary>
        /// Returns the item at its level. The levels are listed in the order of the map, and the last one applies to all further buildings.
        /// </summary>
        public string Item(int count) => _items.Length == 0 ? Building : _items[Math.Min(count, _items.Length) - 1];
    }
}
