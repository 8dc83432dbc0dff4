/*
 * Takes a whole poster on the graphics card and returns its pixels. Take makes each model once,
 * lights the floor, uploads the meshes, draws the shadow map and then the scene at a multiple of
 * its size, adds glow and grading, and lets Shrink average it down. Make runs on several threads
 * and only prepares data; drawing and uploading stay on the calling thread, which owns the
 * graphics context. The order in Take matters, as later steps read what earlier ones drew.
 */
using System.Numerics;
using Models;
using Raylib_cs;
using RL = Raylib_cs.Raylib;

namespace Engine.Raylib;

/// <summary>Posters: many things at once, from a camera with perspective. Nobody waits for them, so it is done in one go.</summary>
sealed partial class Studio
{
    /// <summary>Units of ground on a poster, most of it before the camera; half of those that throw shadows.</summary>
    const int Square = 96, Near = 24;
    /// <summary>
    /// The shadow map and the light must be given the same reach, or shadows would land in the
    /// wrong place.
    /// </summary>
    const float ShadowReach = 24;

    /// <summary>
    /// Footprint is null for a backdrop, which then adds none to the floor.
    /// </summary>
    sealed record Prop(Kit Kit, List<Vertex> Vertices, Footprint? Footprint);

    /// <returns>Red, green, blue and opacity, the top row first.</returns>
    public byte[] Take(Poster poster)
    {
        foreach (var step in Open()) step();
        // Stands with the same model name share what the first of them makes.
        var props = poster.Stands.DistinctBy(static stand => stand.Model).AsParallel().ToDictionary(static stand => stand.Model, Make);
        LightFloor(LightUp(poster, props), Square);
        var meshes = props.ToDictionary(static it => it.Key, static it => Upload(it.Value.Vertices));
        // Turned first and moved afterwards, so a thing spins about its own middle and not that of
        // the poster.
        var copies = poster.Stands.ConvertAll(stand => (meshes[stand.Model], Matrix4x4.Transpose(Turn(stand) * Matrix4x4.CreateTranslation(stand.At))));
        var fromSun = DrawSunMap(copies, new(0, 0, -6), ShadowReach);

        int width = poster.Width * Oversize, height = poster.Height * Oversize;
        // The old targets go before new ones are made, so both sets never take up memory together.
        _rooms?.Dispose();
        _rooms = new(width, height, height / 12f);
        var mood = poster.Light switch { PosterLight.Dusk => Mood.Dusk, PosterLight.Stage => Mood.Stage, PosterLight.Day => Mood.Day, _ => Mood.Stage with { Night = 0 } };
        Rlgl.SetClipPlanes(0.3, 260);
        _rooms.Scene.Begin();
        // Without blending, the opacity a surface writes is stored as it is.
        Rlgl.DisableColorBlend();
        RL.ClearBackground(poster.IsCut ? Raylib_cs.Color.Blank : Raylib_cs.Color.Black);
        RL.BeginMode3D(new() { Position = poster.Eye, Target = poster.Target, Up = Vector3.UnitY, FovY = poster.Field, Projection = CameraProjection.Perspective });
        SetLight(mood, Vector3.Normalize(new(0, 0.5f, -1)), Vector3.Normalize(poster.Eye - poster.Target), Corner, Square, fromSun, ShadowReach);
        Draw(copies, _surfaces!);
        RL.EndMode3D();
        Rlgl.EnableColorBlend();
        Canvas.End();
        _rooms.HollowA.Begin(); // they are measured without perspective only
        RL.ClearBackground(Raylib_cs.Color.White);
        Canvas.End();
        DrawGlow();
        Grade(mood, poster.IsCut);
        // Meshes on the card are not freed by the garbage collector.
        foreach (var mesh in meshes.Values) RL.UnloadMesh(mesh);
        return Shrink(_rooms.Result.Read(), poster);
    }

    /// <summary>
    /// With these numbers the floor runs from -48 to 48 across and from -72 to 24 in depth.
    /// </summary>
    static Vector2 Corner => new(-Square / 2, Near - Square);

    static Matrix4x4 Turn(Stand stand) => Matrix4x4.CreateRotationY(stand.Yaw * MathF.PI / 180);

    static Prop Make(Stand stand)
    {
        var kit = stand.Make();
        var vertices = Finish.Split(kit.Vertices, 0.8f);
        if (stand.IsBackdrop) return new(kit, vertices, null);
        // Rays are tested against the unsplit triangles, which are the same shape in fewer pieces.
        Hits hits = new(kit.Vertices);
        Finish.Shade(vertices, hits);
        return new(kit, vertices, Footprint.Of(kit.Vertices, hits));
    }

    static LightPatch LightUp(Poster poster, Dictionary<string, Prop> props)
    {
        LightPatch patch = new(Corner, Square * Footprint.Density);
        foreach (var stand in poster.Stands)
        {
            var prop = props[stand.Model];
            var turn = Turn(stand);
            Vector2 at = new(stand.At.X, stand.At.Z);
            foreach (var lamp in prop.Kit.Lamps)
                patch.Add(lamp with { Position = Vector3.Transform(lamp.Position, turn), Way = Vector3.TransformNormal(lamp.Way, turn) }, at);
            // The footprint was made for the unturned model, so it is laid down only where the yaw
            // is zero.
            if (prop.Footprint is { } footprint && stand.Yaw == 0) patch.Add(footprint, at);
        }
        return patch;
    }

    /// <summary>To its real size. What shines beyond the edges of a thing becomes half transparent.</summary>
    static byte[] Shrink(byte[] large, Poster poster)
    {
        // Anything fainter, about 3 of 255, becomes fully clear, which also keeps the division by
        // seen away from zero.
        const float Faint = 0.012f;
        byte[] pixels = new byte[poster.Width * poster.Height * 4];
        // Each turn writes only its own four bytes, so no lock is needed.
        Parallel.For(0, poster.Width * poster.Height, i =>
        {
            var sum = Vector4.Zero;
            for (int part = 0; part < Oversize * Oversize; part++)
            {
                // With a width of 100 and an Oversize of 2, pixel 205 and part 3 give x = 11, y =
                // 5 and at = (5 * 200 + 11) * 4 = 4044.
                int x = i % poster.Width * Oversize + part % Oversize, y = i / poster.Width * Oversize + part / Oversize, at = (y * poster.Width * Oversize + x) * 4;
                sum += new Vector4(large[at], large[at + 1], large[at + 2], large[at + 3]);
            }
            var color = sum / (255 * Oversize * Oversize);
            if (poster.IsCut)
            {
                // The strongest channel serves as opacity: a glow of 0.3, 0.2, 0.1 with opacity 0
                // is stored as 1, 0.67, 0.33 at 0.3.
                float seen = poster.Shines ? MathF.Max(MathF.Max(color.X, color.Y), MathF.Max(color.Z, color.W)) : color.W;
                // The grading may have made the colour brighter than what is seen of it.
                color = seen < Faint ? Vector4.Zero : new Vector4(Vector3.Min(Vector3.One, color.AsVector3() / seen), seen);
            }
            else color.W = 1;
            // The cast to byte cuts off, so adding a half rounds to the nearest.
            color = color * 255 + new Vector4(0.5f);
            for (int part = 0; part < 4; part++) pixels[i * 4 + part] = (byte)color[part];
        });
        return pixels;
    }
}
