namespace Photography;

/// <summary>The camera of a picture. The hood and its shadows are seen without perspective, posters with perspective.</summary>
/// <param name="Right">Direction to the right in the picture. This and the
/// next two directions are perpendicular and have a length of 1.</param>
/// <param name="Up">Direction upwards in the picture.</param>
/// <param name="Way">Direction towards the camera.</param>
/// <param name="At">Position of the camera. Only needed with perspective.</param>
/// <param name="Focus">Size in the picture of one unit at a distance of one unit; 0 without perspective.</param>
readonly record struct Viewpoint(Vector3 Right, Vector3 Up, Vector3 Way, Vector3 At = default, float Focus = 0)
{
    public static readonly Viewpoint OfHood = new(Iso.Right, Iso.Up, Iso.ToEye);

    public static readonly Viewpoint OfSun = Towards(Footprint.ToSun);

    public bool HasPerspective => Focus > 0;

    /// <summary>Returns an upright camera without perspective.</summary>
    /// <param name="way">Direction from the subject to the camera.</param>
    public static Viewpoint Towards(Vector3 way)
    {
        var right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, way));
        return new(right, Vector3.Cross(way, right), way);
    }

    /// <summary>
    /// Returns the projection from positions to samples of the picture, to the right and down. The third value is higher
    /// for points that are nearer. With perspective, all three values have to be divided by the fourth one, the distance.
    /// </summary>
    /// <param name="unit">Samples per unit of the picture.</param>
    /// <param name="corner">Upper left corner of the picture in units.</param>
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
