namespace Photography;

/// <summary>Makes corners and bases darker.</summary>
static class Shading
{
    /// <summary>Calculates how much of the sky is visible from each corner.</summary>
    public static void Shade(List<Vertex> vertices, BoundingBoxTree hits)
    {
        Dictionary<(int, int, int, int, int, int), int> known = [];
        List<float> open = [];
        int[] places = new int[vertices.Count];
        for (int i = 0; i < vertices.Count; i++)
        {
            Vector3 at = vertices[i].Position, normal = vertices[i].Normal, p = at * 40, n = normal * 4;
            var key = (Whole(p.X), Whole(p.Y), Whole(p.Z), Whole(n.X), Whole(n.Y), Whole(n.Z));
            if (known.TryGetValue(key, out places[i]))
            {
                if (float.IsNaN(open[places[i]])) open[places[i]] = Open(at, normal); // the first corner here was inside another solid
                continue;
            }
            known[key] = places[i] = open.Count;
            open.Add(Open(at, normal));
        }
        FillCoveredCorners(open, places);
        for (int i = 0; i < vertices.Count; i++)
        {
            if (vertices[i].Surface == Surface.Leaf) continue;
            float seen = open[places[i]];
            vertices[i] = vertices[i] with { SkyVisibility = float.IsNaN(seen) ? 0.6f : seen };
        }

        // If a corner is covered by a frame or another thin trim, it is measured in front of the trim.
        float Open(Vector3 at, Vector3 normal) => Sky.Seen(hits, at, normal) ?? Sky.Seen(hits, at + normal * 0.13f, normal) ?? float.NaN;

        static int Whole(float value) => (int)MathF.Round(value);
    }

    /// <summary>
    /// Corners inside other solids take the value of adjacent corners outside. Otherwise, walls would become darker towards them.
    /// </summary>
    static void FillCoveredCorners(List<float> open, int[] places)
    {
        for (int turn = 0; turn < 6; turn++)
        {
            float[] sum = new float[open.Count];
            int[] count = new int[open.Count];
            for (int i = 0; i < places.Length; i++)
            {
                int triangle = i - i % 3;
                for (int other = triangle; other < triangle + 3; other++)
                {
                    if (!float.IsNaN(open[places[i]]) || float.IsNaN(open[places[other]])) continue;
                    sum[places[i]] += open[places[other]];
                    count[places[i]]++;
                }
            }
            if (Array.TrueForAll(count, static it => it == 0)) return;
            for (int i = 0; i < count.Length; i++) if (count[i] > 0) open[i] = sum[i] / count[i] * 0.9f;
        }
    }
}
