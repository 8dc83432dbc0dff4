using Catalogue;

namespace Game;

/// <summary>
/// A red line around a hood or around the targets of a job, inside which units cannot land. It fades out once units have landed.
/// </summary>
sealed class LandingEdge : Component<Marks>
{
    /// <summary>
    /// Gaps up to twice this width, in cells, count as part of the hood. Narrower
    /// parts of the hood, such as streets that lead out of it, are left out.
    /// </summary>
    const int Gap = 2;

    const int First = DropZone.Nearest - Gap, Side = DropZone.LastCell + Gap + 1 - First;

    static readonly Color Red = new(0xFF2F4A);

    /// <summary>Widths in cells from the edge inwards, and their opacities.</summary>
    static readonly (float Width, float Strength)[] Bands = [(0.16f, 0.95f), (0.7f, 0.28f), (1, 0.12f)];

    bool[,] _inside = new bool[Side, Side];
    bool _isShown;
    float _strength;
    Tween? _change;

    /// <param name="isHood">True for a hood with streets, on which units can land.</param>
    public void Show(DropZone zone, bool isHood = true)
    {
        const float Seconds = 0.8f;
        bool[,] closed = Widen(Widen(Closed(zone), Gap), -Gap), hood = isHood ? Narrow(closed) : closed;
        _inside = hood;
        Node.All.Clear();
        for (int x = 1; x < Side - 1; x++)
            for (int z = 1; z < Side - 1; z++)
                foreach (var (wayX, wayZ) in (ReadOnlySpan<(int, int)>)[(1, 0), (-1, 0), (0, 1), (0, -1)])
                    if (hood[x, z] && !hood[x + wayX, z + wayZ]) Lay(x + First, z + First, wayX, wayZ);
        _isShown = true;
        Fade(1, Seconds);
    }

    public void Hide()
    {
        const float Seconds = 0.5f;
        if (_isShown) Fade(0, Seconds);
        _isShown = false;
    }

    /// <summary>
    /// Returns where units land if the player taps a cell. They cannot land on streets, but streets outside
    /// the line look open. For those, this is the nearest cell beside the street.
    /// </summary>
    public (int X, int Z) FindLandingCell(DropZone zone, (int X, int Z) tapped)
    {
        if (IsInside(tapped.X, tapped.Z)) return tapped;
        var (nearest, least) = (tapped, int.MaxValue);
        for (int x = DropZone.Nearest; x <= DropZone.LastCell; x++)
        {
            for (int z = DropZone.Nearest; z <= DropZone.LastCell; z++)
            {
                int away = (x - tapped.X) * (x - tapped.X) + (z - tapped.Z) * (z - tapped.Z);
                if (away < least && zone.IsOpen(x, z) && !IsInside(x, z)) (nearest, least) = ((x, z), away);
            }
        }
        return nearest;

        bool IsInside(int x, int z) => _inside[x - First, z - First];
    }

    static bool[,] Closed(DropZone zone)
    {
        bool[,] cells = new bool[Side, Side];
        for (int x = DropZone.Nearest; x <= DropZone.LastCell; x++)
            for (int z = DropZone.Nearest; z <= DropZone.LastCell; z++) cells[x - First, z - First] = !zone.IsOpen(x, z);
        return cells;
    }

    static bool[,] Narrow(bool[,] cells) => Widen(Widen(cells, -Gap), Gap);

    /// <param name="by">Cells in all directions; negative to shrink the area.</param>
    static bool[,] Widen(bool[,] cells, int by)
    {
        bool[,] changed = new bool[Side, Side];
        for (int x = 0; x < Side; x++)
            for (int z = 0; z < Side; z++) changed[x, z] = by > 0 ? HasNear(x, z, true, by) : cells[x, z] && !HasNear(x, z, false, -by);
        return changed;

        bool HasNear(int x, int z, bool wanted, int reach)
        {
            for (int i = Math.Max(0, x - reach); i <= Math.Min(Side - 1, x + reach); i++)
                for (int j = Math.Max(0, z - reach); j <= Math.Min(Side - 1, z + reach); j++) if (cells[i, j] == wanted) return true;
            return false;
        }
    }

    /// <summary>Adds the line along one side of a cell. It fades inwards.</summary>
    void Lay(int x, int z, int wayX, int wayZ)
    {
        foreach (var (width, _) in Bands)
        {
            float left = wayX > 0 ? x + 1 - width : x, back = wayZ > 0 ? z + 1 - width : z;
            Node.All.Add(new(new(left, back, wayX == 0 ? 1 : width, wayZ == 0 ? 1 : width), Red));
        }
    }

    void Fade(float to, float seconds)
    {
        _change?.Cancel();
        _change = Tween(_strength, to, seconds, strength =>
        {
            _strength = strength;
            if (strength == 0) Node.All.Clear();
            for (int i = 0; i < Node.All.Count; i++)
                Node.All[i] = Node.All[i] with { Color = Red with { A = strength * Bands[i % Bands.Length].Strength } };
        });
    }
}
