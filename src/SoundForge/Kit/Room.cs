namespace SoundForge;

/// <summary>Stereo reverb: eight delay lines, each of which feeds all others.</summary>
sealed class Room
{
    static readonly int[] Lengths = [1123, 1327, 1559, 1787, 2011, 2293, 2593, 2903]; // primes, so that the echoes don't coincide

    readonly double[][] _paths = [.. Lengths.Select(static length => new double[length])];
    readonly int[] _places = new int[Lengths.Length];
    readonly double[] _keep, _dull = new double[Lengths.Length];

    /// <param name="seconds">Seconds until the echo has faded to a thousandth.</param>
    public Room(double seconds) => _keep = [.. Lengths.Select(length => Math.Pow(0.001, length / (seconds * Wave.Rate)))];

    public (double Left, double Right) Next(double left, double right)
    {
        Span<double> ends = stackalloc double[8];
        double all = 0;
        for (int i = 0; i < 8; i++)
        {
            // High notes fade faster than deep ones.
            _dull[i] += 0.55 * (_paths[i][_places[i]] * _keep[i] - _dull[i]);
            all += ends[i] = _dull[i];
        }
        for (int i = 0; i < 8; i++)
        {
            _paths[i][_places[i]] = (i % 2 == 0 ? left : right) + ends[i] - all / 4;
            if (++_places[i] == _paths[i].Length) _places[i] = 0;
        }
        return ((ends[0] - ends[2] + ends[4] - ends[6]) * 0.5, (ends[1] - ends[3] + ends[5] - ends[7]) * 0.5);
    }
}
