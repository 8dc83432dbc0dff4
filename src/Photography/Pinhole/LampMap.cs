using System.Runtime.CompilerServices;

namespace Photography;

/// <summary>The light of all lamps near the ground, and the shadows around the bases of things, seen from above.</summary>
sealed unsafe class LampMap
{
    byte[] _dots = []; // four bytes per pixel: light and shadow
    Vector2 _corner;
    int _side;

    /// <summary>False if there are no lamps, so that the map does not have to be read.</summary>
    public bool HasLight { get; private set; }

    public void Clear() => HasLight = false;

    /// <summary>Calculates the light that a thing's own lamps cast around it.</summary>
    public void LightUp(List<Lamp> lamps)
    {
        const int Side = 16; // units
        HasLight = lamps.Count > 0;
        if (!HasLight) return;
        Vector2 corner = new(-Side / 2);
        LightPatch light = new(corner, Side * Footprint.Density);
        foreach (var lamp in lamps) light.Add(lamp, Vector2.Zero);
        Take(light, corner, Side * Footprint.Density);
    }

    /// <summary>Uses the light and shadows of a patch.</summary>
    /// <param name="light">Is finished by this method.</param>
    /// <param name="corner">In units.</param>
    /// <param name="side">In pixels.</param>
    public void Take(LightPatch light, Vector2 corner, int side)
    {
        (_corner, _side, HasLight) = (corner, side, true);
        _dots = light.Finish().ToArray();
    }

    /// <summary>Returns the light that lamps cast on walls and the ground.</summary>
    /// <param name="shade">Receives the brightness around the bases of things; 1 without a shadow.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public V3 LightAt(ref Points p, out V shade)
    {
        const int Density = Footprint.Density;
        const float Aside = 0.55f; // a wall takes the light of the ground in front of it
        V most = F(_side - 1.01f);
        V x = Min(Max((p.X + p.Normal.X * Aside - F(_corner.X)) * Density - F(0.5f), V.Zero), most),
            y = Min(Max((p.Z + p.Normal.Z * Aside - F(_corner.Y)) * Density - F(0.5f), V.Zero), most);
        V column = Vector256.Floor(x), row = Vector256.Floor(y), right = x - column, down = y - row;
        var at = Whole(row) * _side + Whole(column);
        Vector256<int> upperLeft, upperRight, lowerLeft, lowerRight;
        fixed (byte* dots = _dots)
        {
            upperLeft = Gather((float*)dots, at).AsInt32();
            upperRight = Gather((float*)dots, at + Vector256.Create(1)).AsInt32();
            lowerLeft = Gather((float*)dots, at + Vector256.Create(_side)).AsInt32();
            lowerRight = Gather((float*)dots, at + Vector256.Create(_side + 1)).AsInt32();
        }
        V3 light = new(Part(0), Part(8), Part(16));
        V isFloor = Vector256.GreaterThan(p.Normal.Y, F(0.9f)) & Vector256.LessThan(p.Y, F(0.35f));
        shade = Vector256.ConditionalSelect(isFloor, Part(24), V.One);
        // Lamps hang low, so their light decreases with the height.
        V fall = Vector256.ConditionalSelect(Vector256.GreaterThan(p.Normal.Y, F(0.7f)), Vector256.Exp(Max(p.Y - F(0.1f), V.Zero) * -0.9f),
            Vector256.Exp(p.Y * -0.55f) * 0.75f);
        return light * light * (fall * 4);

        V Part(int first) => Mix(Mix(Byte(upperLeft, first), Byte(upperRight, first), right),
            Mix(Byte(lowerLeft, first), Byte(lowerRight, first), right), down) * (1 / 255f);

        static V Byte(Vector256<int> dot, int first) => Vector256.ConvertToSingle(dot >>> first & Vector256.Create(255));
    }
}
