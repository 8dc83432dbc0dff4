namespace Photography;

/// <summary>From where something is seen: the sun sees without perspective, as the hood is seen, and posters with it.</summary>
/// <param name="Right">Like the next two of length one, and square to each other.</param>
/// <param name="Up"></param>
/// <param name="Way">Towards the eye.</param>
/// <param name="At">Where it is. It matters for perspective only.</param>
/// <param name="Focus">Units of the picture that one unit covers at a distance of one; zero without perspective.</param>
readonly record struct Eye(Vector3 Right, Vector3 Up, Vector3 Way, Vector3 At = default, float Focus = 0)
{
    public static readonly Eye OfHood = new(Iso.Right, Iso.Up, Iso.ToEye);

    public static readonly Eye OfSun = Towards(Footprint.ToSun);

    public bool HasPerspective => Focus > 0;

    /// <summary>Upright, as everybody holds a camera.</summary>
    /// <param name="way">From what is seen to the eye.</param>
    public static Eye Towards(Vector3 way)
    {
        var right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, way));
        return new(right, Vector3.Cross(way, right), way);
    }

    /// <summary>
    /// From places to points of the picture, to the right and down, and how near they are: the greater, the nearer. With perspective
    /// all three have to be divided by the fourth number, the distance.
    /// </summary>
    /// <param name="unit">Points that show one unit of the picture.</param>
    /// <param name="corner">The upper left one, in units.</param>
    public Matrix4x4 ToPoints(float unit, Vector2 corner)
    {
        float left = -corner.X * unit - 0.5f, top = corner.Y * unit - 0.5f;
        if (!HasPerspective) return FromColumns(new(Right * unit, left), new(Up * -unit, top), new(Way, 0), Vector4.UnitW);
        Vector4 distance = new(-Way, Vector3.Dot(Way, At));
        return FromColumns(Seen(Right * (Focus * unit)) + distance * left, Seen(Up * (-Focus * unit)) + distance * top, Vector4.UnitW,
            distance);
    }

    Vector4 Seen(Vector3 axis) => new(axis, -Vector3.Dot(axis, At));

    static Matrix4x4 FromColumns(Vector4 x, Vector4 y, Vector4 z, Vector4 w) =>
        Matrix4x4.Transpose(new(x.X, x.Y, x.Z, x.W, y.X, y.Y, y.Z, y.W, z.X, z.Y, z.Z, z.W, w.X, w.Y, w.Z, w.W));
}
