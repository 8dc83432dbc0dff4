using System.Numerics;

namespace Models;

/// <summary>
/// Converts models of the game to the format of model files, so that they can be edited in other programs and loaded again.
/// </summary>
public static class ModelExporter
{
    /// <summary>Width and height in pixels of each colour on the texture.</summary>
    const int Swatch = 8;

    /// <param name="name">Name of the texture.</param>
    /// <param name="state">Name of the animation.</param>
    public static AnimatedModelMeshData Write(Kind kind, string name, string state, int frames, float fps)
    {
        Vertex[][] poses = [.. Enumerable.Range(0, frames).Select(frame => kind.Make((float)frame / frames).Vertices.ToArray())];
        Vector3[] colors = [.. poses[0].Select(static corner => corner.Color).Distinct()];
        int side = (int)MathF.Ceiling(MathF.Sqrt(colors.Length));

        // Merge corners that have the same colour, and the same position in all frames.
        Dictionary<(Vector3 Color, string Way), int> known = [];
        List<int> points = [], triangles = [];
        for (int corner = 0; corner < poses[0].Length; corner++)
        {
            var key = (poses[0][corner].Color, string.Join('|', poses.Select(pose => pose[corner].Position)));
            if (!known.TryGetValue(key, out int point))
            {
                known[key] = point = points.Count;
                points.Add(corner);
            }
            triangles.Add(point);
        }

        int[] all = [.. triangles];
        TriangleMesh[] meshes = [.. poses.Select(pose => new TriangleMesh([.. points.Select(corner => Turn(pose[corner].Position))], all))];
        return new()
        {
            mesh = meshes[0] with { Uv = [.. points.Select(corner => PlaceOf(Array.IndexOf(colors, poses[0][corner].Color), side))] },
            texture = Paint(colors, side),
            textureName = name,
            stateToMeshesMap = frames > 1 ? new() { [state] = new() { meshes = [.. meshes], fps = fps } } : null,
        };
    }

    /// <summary>Turns a point from the direction that models of the game face, +x, to that of models in files, +z.</summary>
    static Vector3 Turn(Vector3 at) => new(-at.Z, at.Y, at.X);

    static Vector2 PlaceOf(int color, int side) => new((color % side + 0.5f) / side, 1 - (color / side + 0.5f) / side);

    static Texture Paint(Vector3[] colors, int side)
    {
        int width = side * Swatch;
        byte[] pixels = new byte[4 * width * width];
        for (int i = 0; i < width * width; i++)
        {
            var color = colors.ElementAtOrDefault(i / width / Swatch * side + i % width / Swatch);
            for (int part = 0; part < 3; part++) pixels[4 * i + part] = (byte)MathF.Round(255 * Math.Clamp(color[part], 0, 1));
            pixels[4 * i + 3] = 255;
        }
        return new(width, width, pixels);
    }
}
