using System.Numerics;

namespace Models;

/// <summary>Estimates the average thickness of the solids in a model. Triangles that share a corner belong to the same solid.</summary>
static class Thickness
{
    /// <summary>Returns the thickness for each triangle.</summary>
    public static float[] Of(List<Vertex> vertices)
    {
        int[] owners = FindOwners(vertices);
        int count = owners.Length;
        float[] volumes = new float[count], surfaces = new float[count], floors = new float[count];
        Array.Fill(floors, float.MaxValue);
        for (int i = 0; i < vertices.Count; i++) floors[owners[i / 3]] = MathF.Min(floors[owners[i / 3]], vertices[i].Position.Y);
        for (int i = 0; i < count; i++)
        {
            Vector3 a = vertices[i * 3].Position, b = vertices[i * 3 + 1].Position, c = vertices[i * 3 + 2].Position,
                area = Vector3.Cross(b - a, c - a) / 2;
            surfaces[owners[i]] += area.Length();
            volumes[owners[i]] += area.Y * ((a.Y + b.Y + c.Y) / 3 - floors[owners[i]]); // solids on the ground may have no bottom
        }
        return [.. owners.Select(owner => 2 * volumes[owner] / surfaces[owner])];
    }

    /// <summary>Returns for each triangle the first one of the same solid.</summary>
    static int[] FindOwners(List<Vertex> vertices)
    {
        int[] owners = [.. Enumerable.Range(0, vertices.Count / 3)];
        Dictionary<(int, int, int), int> corners = new(vertices.Count / 4);
        for (int i = 0; i < vertices.Count; i++)
        {
            var at = vertices[i].Position * 1000;
            var corner = ((int)MathF.Round(at.X), (int)MathF.Round(at.Y), (int)MathF.Round(at.Z));
            int its = OwnerOf(i / 3);
            if (!corners.TryAdd(corner, its)) owners[Math.Max(its, OwnerOf(corners[corner]))] = Math.Min(its, OwnerOf(corners[corner]));
        }
        for (int i = 0; i < owners.Length; i++) owners[i] = OwnerOf(i);
        return owners;

        int OwnerOf(int triangle)
        {
            while (owners[triangle] != triangle) triangle = owners[triangle] = owners[owners[triangle]];
            return triangle;
        }
    }
}
