using System.Globalization;

namespace Desktop;

/// <summary>Prints the results beside their budgets and the previous results on this computer.</summary>
sealed class Table(string file)
{
    const int Kept = 5;

    readonly List<Dictionary<string, double>> _earlier = Read(file);
    readonly Dictionary<string, double> _now = [];
    bool _isOver;

    /// <summary>Adds a result and prints it immediately, because the whole measurement takes several minutes.</summary>
    /// <param name="budget">Maximum value; NaN for none.</param>
    public void Add(string what, double value, string unit, double budget = double.NaN)
    {
        if (_now.Count == 0) Console.WriteLine($"{"",-44} {"budget",9} {"now",9}   before");
        bool isOver = value > budget;
        string before = string.Join(' ',
            _earlier.Select(result => result.TryGetValue(what, out double old) ? $"{Write(old),7}" : $"{"-",7}"));
        string most = double.IsNaN(budget) ? "" : Write(budget);
        Console.WriteLine($"{what,-44} {most,9} {Write(value),9}{(isOver ? '!' : ' ')}  {before}  {unit}");
        _now.Add(what, value);
        _isOver |= isOver;
    }

    /// <summary>Saves the results for comparison with the next run.</summary>
    /// <returns>True if no value exceeds its budget.</returns>
    public bool Finish()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllLines(file, _earlier.Prepend(_now).Take(Kept).Select(static result =>
            string.Join('\t', result.Select(static row => $"{row.Key}={row.Value.ToString("R", CultureInfo.InvariantCulture)}"))));
        return !_isOver;
    }

    /// <summary>Reads the previous results, newest first. Unreadable values are ignored.</summary>
    static List<Dictionary<string, double>> Read(string file)
    {
        List<Dictionary<string, double>> results = [];
        if (!File.Exists(file)) return results;
        foreach (string line in File.ReadLines(file))
        {
            Dictionary<string, double> result = [];
            foreach (string part in line.Split('\t'))
                if (part.LastIndexOf('=') is > 0 and var at
                    && double.TryParse(part.AsSpan(at + 1), CultureInfo.InvariantCulture, out double value)) result[part[..at]] = value;
            results.Add(result);
        }
        return results;
    }

    static string Write(double value) =>
        value.ToString(Math.Abs(value) < 100 && value % 1 != 0 ? "0.0" : "#,0", CultureInfo.InvariantCulture);
}
