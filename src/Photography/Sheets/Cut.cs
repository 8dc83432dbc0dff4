namespace Photography;

/// <summary>A picture before it is placed on its sheet.</summary>
sealed record Cut(int Width, int Height, float Left, float Top, byte[] Day, byte[] Glow)
{
    /// <summary>Creates a shadow that can be drawn below a moving thing. Left and Top are x and z on the ground.</summary>
    /// <param name="grain">2 for half the size.</param>
    public static Cut OfShadow(Footprint thing, int grain)
    {
        const float Unseen = 0.03f; // hardly visible, but drawing such pixels would take as long as drawing all others
        byte[] day = new byte[thing.Sun.Length * 4];
        for (int i = 0; i < thing.Sun.Length; i++)
        {
            float dark = 1 - (0.46f + 0.54f * thing.Sun[i] / 255f) * (0.5f + 0.5f * thing.SkyVisibility[i] / 255f);
            dark = MathF.Max(0, dark - Unseen) / (1 - Unseen);
            (day[i * 4], day[i * 4 + 1], day[i * 4 + 2], day[i * 4 + 3]) = ((byte)(dark * 26), (byte)(dark * 18), (byte)(dark * 58),
                (byte)(dark * 255));
        }
        return grain == 1 ? new(thing.Width, thing.Depth, thing.X, thing.Z, day, [])
            // If the number of rows is odd, the last one is lost, but it is empty anyway.
            : new(thing.Width / 2, thing.Depth / 2, thing.X, thing.Z, Sheet.Halve(day, thing.Width, thing.Depth), []);
    }
}
