using System.Numerics;
using Models;
using Raylib_cs;
using RL = Raylib_cs.Raylib;

namespace Engine.Raylib;

/// <summary>
/// Draws 3D models in the same light as the photographs of the hood, but fast enough for animations. A
/// picture takes three steps: <see cref="Light"/>, <see cref="Expose"/> and <see cref="Develop"/>. A
/// software renderer can work on one step while the game does other things before it requests the next.
/// </summary>
sealed class ModelCamera(SurfacePictures _surfaces) : IDisposable
{
    /// <summary>Samples per pixel along each axis, for smooth edges.</summary>
    const int Oversize = 2;

    const int SunSide = 384, Front = 0, Back = 1; // side of the shadow map in pixels; values for SetCullFace

    /// <summary>Directions towards the sun and the fill light: to the right of the camera, upwards, and towards the camera.</summary>
    sealed record Lamps(LightSetup Mood, Vector3 Sun, Vector3 Fill);

    static readonly Lamps OfHood = new(LightSetup.Day, FromEye(Footprint.ToSun), FromEye(LightSetup.FillWay)),
        OfPortraits = new(LightSetup.Stage, Footprint.ToSun, Vector3.Normalize(new(0, 0.5f, -1)));

    /// <summary>
    /// One shader for each kind of surface: without a pattern, the same with reflections, with a pattern, and the same with reflections.
    /// </summary>
    readonly ShaderProgram[] _shaders =
    [
        new("model.vs", "model.fs", "PLAIN"), new("model.vs", "model.fs", "PLAIN", "SHINY"),
        new("model.vs", "model.fs"), new("model.vs", "model.fs", "SHINY"),
    ];

    readonly ShaderProgram _ground = new("model.vs", "model.fs", "GROUND"),
        _depth = new("model.vs", "depth.fs", "ONLY_DEPTH"), _film = new("", "model-film.fs");
    readonly Body _floor = new(ModelMesh.Floor(Surface.ShadowCatcher));
    List<Standing>? _standing;
    Sight _sight;
    Canvas? _room; // the exposed picture with normals and depths
    uint _sun, _sunDepth; // framebuffer and texture of the shadow map

    /// <summary>Converts a direction in the hood to one relative to the hood's camera.</summary>
    static Vector3 FromEye(Vector3 way) =>
        new(Vector3.Dot(way, Iso.Right), way.Y, Vector3.Dot(way, Vector3.Normalize(Iso.ToEye with { Y = 0 })));

    /// <summary>Everything that is the same for all models in a picture.</summary>
    /// <param name="Width">Width in samples, like the height.</param>
    /// <param name="Right">Right, Up and Eye are the axes of the camera. Eye points from the models to the camera.</param>
    /// <param name="Middle">Centre of the space that the models take up. Half is half the size of this space.</param>
    /// <param name="Tangent">Tangent of half the field of view.</param>
    readonly record struct Sight(
        int Width, int Height, bool HasGround, LightSetup Mood, Matrix4x4 ToEye, Matrix4x4 ToSun,
        Vector3 Right, Vector3 Up, Vector3 Eye, Vector3 SunWay, Vector3 FillWay,
        Vector3 Middle, float Radius, Vector3 Half,
        float Near, float Far, float Tangent, float Aspect);

    /// <summary>
    /// PERF: without a graphics card, the first picture takes ten times as long as others, because each
    /// shader is compiled when it is first used. So all of them draw something small before they are needed.
    /// </summary>
    public void WarmUp()
    {
        float[] surfaces = [Surface.Skin, Surface.Paint, Surface.Brick, Surface.Glass]; // one for each shader
        foreach (float surface in surfaces) _surfaces.Prepare((int)surface);
        using Body patch = new(ModelMesh.Floor(surfaces)), before = new(ModelMesh.Floor(surfaces));
        patch.Casters.AddRange(patch.Parts);
        using Canvas picture = new(11, 11); // shaders are compiled separately for textures whose sides are powers of two, which are rare
        Diorama diorama = new();
        (diorama.Camera.Position, diorama.Camera.Rotation) = (new(0, 10, 0), Quaternion.CreateFromAxisAngle(Vector3.UnitX, -MathF.PI / 2));
        Standing still = new(patch, Matrix4x4.Identity, 0, null, 0, 0, Color.White);
        // Shaders are also compiled separately for the transition between two clips.
        Light(diorama, [still, still with { Before = before }], picture.Width, picture.Height);
        Expose();
        Develop(diorama, picture, isAwaited: true);
        FreeBuffers();
    }

    /// <summary>Starts a picture by drawing the shadow map of the sun.</summary>
    /// <param name="standing">Must not change until the picture has been exposed.</param>
    public void Light(Diorama diorama, List<Standing> standing, int width, int height)
    {
        (width, height) = (width * Oversize, height * Oversize);
        MakeRoom(width, height);
        (_standing, _sight) = (standing, Look(diorama, standing, width, height));
        DrawSun(standing, _sight);
        OpenGl.Flush();
    }

    /// <summary>Draws the models, if a picture has been started.</summary>
    public void Expose()
    {
        if (_standing is not { } standing) return;
        _standing = null;
        DrawBodies(standing, _sight);
        OpenGl.Flush();
    }

    /// <summary>Frees the large textures. They are created again for the next picture.</summary>
    public void FreeBuffers()
    {
        _room?.Dispose();
        (_room, _standing) = (null, null);
    }

    public void Dispose()
    {
        FreeBuffers();
        foreach (var shader in new[] { _ground, _depth, _film }.Concat(_shaders)) shader.Dispose();
        _floor.Dispose();
        if (_sun != 0) Rlgl.UnloadFramebuffer(_sun);
    }

    void MakeRoom(int width, int height)
    {
        if (_room is null || _room.Width < width || _room.Height < height)
        {
            _room?.Dispose();
            _room = new(width, height, withNormals: true);
        }
        if (_sun != 0) return;
        (_sun, _sunDepth) = (Rlgl.LoadFramebuffer(), Rlgl.LoadTextureDepth(SunSide, SunSide, false));
        Textures.Compare(_sunDepth);
        Rlgl.FramebufferAttach(_sun, _sunDepth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
    }

    /// <summary>Calculates everything that is the same for all models in the next picture.</summary>
    static Sight Look(Diorama diorama, List<Standing> standing, int width, int height)
    {
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (ref readonly var it in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(standing))
        {
            var at = it.Place.Translation;
            var reach = it.Body.Reach * new Vector3(it.Place.M21, it.Place.M22, it.Place.M23).Length();
            low = Vector3.Min(low, at - new Vector3(reach.X, 0, reach.X));
            high = Vector3.Max(high, at + new Vector3(reach.X, reach.Y, reach.X));
        }
        var middle = (low + high) / 2;
        float radius = (high - low).Length() / 2;
        var camera = diorama.PlaceOf(diorama.Camera);
        var right = Vector3.Normalize(new(camera.M11, camera.M12, camera.M13));
        var up = Vector3.Normalize(new(camera.M21, camera.M22, camera.M23));
        var eye = Vector3.Normalize(new(camera.M31, camera.M32, camera.M33));
        // The light follows the camera around the models, but not up and down.
        Vector3 level = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, eye)), back = Vector3.Cross(level, Vector3.UnitY);
        var (mood, sun, fill) = diorama.IsPortrait ? OfPortraits : OfHood;
        var sunWay = level * sun.X + Vector3.UnitY * sun.Y + back * sun.Z;
        var fillWay = level * fill.X + Vector3.UnitY * fill.Y + back * fill.Z;
        float away = Vector3.Dot(camera.Translation - middle, eye);
        float near = MathF.Max(0.05f, away - radius * 1.6f), far = MathF.Max(near + 1, away + radius * 1.6f);
        float tangent = MathF.Tan(diorama.Camera.FieldOfView * MathF.PI / 360), aspect = (float)width / height;
        Matrix4x4.Invert(camera, out var view);
        var toEye = view * Matrix4x4.CreatePerspectiveFieldOfView(diorama.Camera.FieldOfView * MathF.PI / 180, aspect, near, far);
        var toSun = Matrix4x4.CreateLookTo(middle + sunWay * radius * 2, -sunWay, Vector3.UnitY)
            * Matrix4x4.CreateOrthographic(radius * 2, radius * 2, radius, radius * 3);
        return new(
            width, height, diorama.HasGround, mood, Flat(toEye), Flat(toSun), right, up, eye, sunWay, fillWay,
            middle, radius, (high - low) / 2, near, far, tangent, aspect);
    }

    /// <summary>Converts depths from the range 0 to 1 to the range -1 to 1, which OpenGL expects.</summary>
    static Matrix4x4 Flat(Matrix4x4 view) => view * new Matrix4x4(1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 2, 0, 0, 0, -1, 1);

    void DrawSun(List<Standing> standing, in Sight sight)
    {
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableFramebuffer(_sun);
        Rlgl.Viewport(0, 0, SunSide, SunSide);
        Begin();
        Rlgl.ClearScreenBuffers();
        Rlgl.SetCullFace(Front); // without the front sides, which would cast spots of shadow on themselves
        _depth.Use();
        _depth.Set("toSun", Matrix4x4.Transpose(sight.ToSun));
        foreach (var it in standing)
        {
            Enter(it, _depth);
            foreach (var part in it.Body.Casters) Draw(part, it, _depth);
            Body.Leave();
        }
        Rlgl.SetCullFace(Back);
        Rlgl.DisableDepthTest();
        Rlgl.EnableColorBlend();
        RL.EndTextureMode();
    }

    void DrawBodies(List<Standing> standing, in Sight sight)
    {
        _room!.Begin();
        Rlgl.Viewport(0, 0, sight.Width, sight.Height);
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(0, 0, sight.Width, sight.Height);
        Begin();
        RL.ClearBackground(Raylib_cs.Color.Blank);
        for (int kind = 0; kind < _shaders.Length; kind++) DrawSurfaces(standing, sight, kind);
        if (sight.HasGround) DrawGround(standing[0], sight); // last, because the models hide most of it
        Rlgl.DisableShader();
        Rlgl.DisableScissorTest();
        Rlgl.DisableDepthTest();
        Rlgl.EnableColorBlend();
        RL.EndTextureMode();
    }

    /// <param name="kind">Index in <see cref="_shaders"/>.</param>
    void DrawSurfaces(List<Standing> standing, in Sight sight, int kind)
    {
        ShaderProgram? shader = null;
        foreach (var it in standing)
        {
            bool isEntered = false;
            foreach (var part in it.Body.Parts)
            {
                var pattern = _surfaces[part.Surface];
                if ((pattern.IsPlain ? 0 : 2) + (pattern.IsShiny ? 1 : 0) != kind) continue;
                if (shader is null) Use(shader = _shaders[kind], sight, pattern.IsShiny);
                if (!isEntered) Enter(it, shader);
                isEntered = true;
                shader.Set("tint", new Vector3(it.Tint.R, it.Tint.G, it.Tint.B));
                shader.Set("wrap", pattern.Wrap);
                shader.Set("shine", pattern.Shine);
                shader.Set("edge", pattern.Edge);
                if (pattern.IsShiny)
                {
                    shader.Set("gleam", pattern.Gleam);
                    shader.Set("mirror", pattern.Mirror);
                }
                if (!pattern.IsPlain) shader.SetTexture("pattern", _surfaces.TextureOf(part.Surface), 0);
                Draw(part, it, shader);
            }
            if (isEntered) Body.Leave();
        }
    }

    static void Begin()
    {
        Rlgl.EnableDepthTest();
        Rlgl.EnableBackfaceCulling();
        Rlgl.DisableColorBlend();
    }

    void DrawGround(in Standing first, in Sight sight)
    {
        Use(_ground, sight, false);
        _ground.Set("size", new Vector2(sight.Width, sight.Height));
        _ground.Set("model", Matrix4x4.Transpose(ShadedBy(sight)));
        Matrix4x4.Invert(first.Place, out var toBody);
        _ground.Set("toFoot", Matrix4x4.Transpose(toBody * first.Body.ToShade));
        _ground.Set("between", 0);
        _ground.SetTexture("pattern", first.Body.Shade, 0);
        _floor.Enter(0);
        foreach (var part in _floor.Parts) Body.Draw(part);
        Body.Leave();
    }

    /// <summary>
    /// Returns the transformation of the ground to the area from the far side of
    /// the models to the end of their shadows. Drawing more would be useless.
    /// </summary>
    static Matrix4x4 ShadedBy(in Sight sight)
    {
        const float Soft = 1.25f; // the contact shadow extends beyond the base
        var fall = new Vector3(-sight.SunWay.X, 0, -sight.SunWay.Z) / sight.SunWay.Y * (2 * sight.Half.Y);
        Vector3 along = Vector3.Normalize(fall), across = Vector3.Cross(along, Vector3.UnitY);
        float wide = MathF.Max(sight.Half.X, sight.Half.Z) * Soft, length = wide + fall.Length() / 2;
        var middle = sight.Middle with { Y = 0 } + fall / 2;
        along *= length;
        across *= wide;
        return new(along.X, 0, along.Z, 0, 0, 1, 0, 0, across.X, 0, across.Z, 0, middle.X, 0, middle.Z, 1);
    }

    /// <summary>Activates a shader and sets everything that is the same for all models.</summary>
    void Use(ShaderProgram shader, in Sight sight, bool isShiny)
    {
        var mood = sight.Mood;
        shader.Use();
        shader.Set("toEye", Matrix4x4.Transpose(sight.ToEye));
        shader.Set("toSun", Matrix4x4.Transpose(sight.ToSun));
        shader.Set("right", sight.Right);
        shader.Set("up", sight.Up);
        shader.Set("eye", sight.Eye);
        shader.Set("sunWay", sight.SunWay);
        shader.Set("sun", mood.Sun);
        shader.Set("sky", mood.Sky);
        shader.Set("bounce", mood.Bounce);
        shader.Set("fillWay", sight.FillWay);
        shader.Set("fill", mood.Fill);
        shader.Set("pane", SurfacePicture.Pane);
        shader.Set("soften", 0.003f);
        shader.Set("lift", 0.006f);
        shader.SetTexture("shadows", _sunDepth, 1);
        if (!isShiny) return;
        shader.Set("horizon", mood.Horizon);
        shader.Set("halfway", Seen(Vector3.Normalize(sight.SunWay + sight.Eye), sight));
        shader.Set("upright", Seen(Vector3.UnitY, sight));
    }

    /// <summary>Converts a direction to the axes of the camera.</summary>
    static Vector3 Seen(Vector3 way, in Sight sight) =>
        new(Vector3.Dot(way, sight.Right), Vector3.Dot(way, sight.Up), Vector3.Dot(way, sight.Eye));

    /// <summary>Binds a model, with its position and its current pose.</summary>
    static void Enter(in Standing it, ShaderProgram shader)
    {
        if (it.Before is { } before)
        {
            it.Body.Enter(it.Phase, before, it.BeforePhase);
            shader.Set("between", it.Share);
        }
        else shader.Set("between", it.Body.Enter(it.Phase));
        shader.Set("model", Matrix4x4.Transpose(it.Place));
    }

    /// <summary>
    /// Draws a part of a model. If the part turns on a fixed base, the phase is its rotation as a fraction of a full turn.
    /// </summary>
    static void Draw(BodyPart part, in Standing it, ShaderProgram shader)
    {
        if (part.Turns) shader.Set("model", Matrix4x4.Transpose(Matrix4x4.CreateRotationY(it.Phase * MathF.Tau) * it.Place));
        Body.Draw(part);
        if (part.Turns) shader.Set("model", Matrix4x4.Transpose(it.Place));
    }

    /// <summary>Turns the exposed picture into the final one.</summary>
    /// <param name="picture">Must have the size that was passed to <see cref="Light"/>.</param>
    /// <param name="isAwaited">Whether to wait until everything is drawn.</param>
    public void Develop(Diorama diorama, Canvas picture, bool isAwaited)
    {
        var sight = _sight;
        var (width, height) = (sight.Width, sight.Height);
        float hollow = MathF.Min(0.42f, sight.Radius * 0.07f); // smaller for people than for houses
        var room = _room!;
        Vector2 dot = Vector2.One / new Vector2(room.Width, room.Height);
        float distance = (sight.Near + sight.Far) / 2, tall = hollow / (2 * distance * sight.Tangent);
        picture.Begin();
        Rlgl.DisableColorBlend();
        RL.BeginShaderMode(_film.Shader);
        _film.Use();
        _film.SetTexture("normals", room.Normals.Id, 10);
        _film.SetTexture("depths", room.Depth.Id, 11);
        _film.Set("step1", dot * 1.5f);
        _film.Set("reach", new Vector2(tall / sight.Aspect * width, tall * height) * dot);
        _film.Set("range", new Vector3(sight.Near, sight.Far, hollow));
        _film.Set("grey", diorama.Grey);
        _film.Set("size", new Vector2(picture.Width, picture.Height));
        _film.Set("rim", new Vector2(0.015f) + new Vector2(0.16f, 0.1f) * diorama.CloseUp);
        _film.Set("exposure", MathF.Sqrt(sight.Mood.Exposure / LightSetup.Day.Exposure));
        RL.DrawTexturePro(
            room.Picture, new(0, 0, width, -height), new(0, 0, picture.Width, picture.Height), default, 0, Raylib_cs.Color.White);
        RL.EndShaderMode();
        if (isAwaited) Canvas.End();
        else RL.EndTextureMode();
        Rlgl.EnableColorBlend();
    }
}
