/*
 * Builds one mesh from two treatments of the same model. Ruin.Make supplies the wrecked lower
 * part, and the triangles above a ragged break line are added to it as one rigid, tilted block.
 * Break height and hinge depend on the bounds, so those are measured first.
 */
using System.Numerics;

namespace Models;

/// <summary>A building at the moment of its collapse: the lower part is already destroyed, and the storeys above tip over.</summary>
public static class Collapse
{
    const float Break = 0.36f, Tip = 13, Sink = 0.42f;

    public static Building Make(ModelBuilder model)
    {
        float top = 0;
        Vector3 low = new(1e9f), high = new(-1e9f);
        foreach (var vertex in model.Vertices)
            if (vertex.Position.Y > 0.5f)
                (low, high, top) = (Vector3.Min(low, vertex.Position),
                    Vector3.Max(high, vertex.Position), MathF.Max(top, vertex.Position.Y));
        float cut = top * Break;
        var foot = Ruin.Make(model);
        foot.Smoke = null;
        Vector3 hinge = new(high.X, cut, high.Z); // the corner that faces the camera
        // Factors apply from left to right: the hinge moves to the origin, the block leans 13
        // degrees towards +X and +Z, then it returns 0.42 lower.
        var turn =
            Matrix4x4.CreateTranslation(-hinge) * Matrix4x4.CreateFromAxisAngle(Vector3.Normalize(new(1, 0, -1)), Tip * MathF.PI / 180)
                * Matrix4x4.CreateTranslation(hinge - new Vector3(0.1f, Sink, 0.1f));
        var fine = Subdivision.Split(model.Vertices, 0.3f);
        for (int i = 0; i < fine.Count; i += 3)
        {
            var middle = (fine[i].Position + fine[i + 1].Position + fine[i + 2].Position) / 3;
            // Whole triangles are kept or dropped by their untilted centre, so the wavy edge, up
            // to 0.45 around the cut, needs the fine split.
            if (middle.Y < cut + 0.3f * MathF.Sin(middle.X * 5 + middle.Z * 7) + 0.15f * MathF.Sin(middle.X * 17 - middle.Z * 13)) continue;
            // Own colour kept: a quarter near the break, half at 0.55 above the cut, all from 1.1.
            float soot = Math.Clamp((middle.Y - cut) / 1.1f, 0.25f, 1);
            for (int corner = 0; corner < 3; corner++)
            {
                var vertex = fine[i + corner];
                vertex.Position = Vector3.Transform(vertex.Position, turn);
                vertex.Normal = Vector3.TransformNormal(vertex.Normal, turn);
                vertex.Color = Vector3.Lerp(Palette.Soot, vertex.Color, soot);
                foot.Vertices.Add(vertex);
            }
        }
        return foot;
    }
}
