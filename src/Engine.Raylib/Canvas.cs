using Raylib_cs;
using RL = Raylib_cs.Raylib;

namespace Engine.Raylib;

/// <summary>A texture that can be drawn into.</summary>
sealed unsafe class Canvas : IDisposable
{
    readonly RenderTexture2D _target;

    /// <param name="withNormals">Adds a second texture for normals, and a depth buffer.</param>
    public Canvas(int width, int height, bool withNormals = false)
    {
        (width, height) = (Math.Max(8, width), Math.Max(8, height));
        _target = new() { Id = Rlgl.LoadFramebuffer(), Texture = Textures.New(width, height) };
        Attach(_target.Texture, FramebufferAttachType.ColorChannel0);
        if (withNormals)
        {
            Normals = Textures.New(width, height);
            _target.Depth = new() { Id = Rlgl.LoadTextureDepth(width, height, false), Width = width, Height = height, Mipmaps = 1 };
            Attach(Normals, FramebufferAttachType.ColorChannel1);
            Attach(_target.Depth, FramebufferAttachType.Depth);
            Rlgl.EnableFramebuffer(_target.Id); // FramebufferAttach unbinds the framebuffer
            Rlgl.ActiveDrawBuffers(2);
        }
        Rlgl.DisableFramebuffer();
    }

    public Texture2D Picture => _target.Texture;
    public Texture2D Normals { get; }
    public Texture2D Depth => _target.Depth;
    public int Width => Picture.Width;
    public int Height => Picture.Height;

    public void Begin() => RL.BeginTextureMode(_target);

    /// <summary>
    /// Ends drawing and waits until everything is drawn. Without this, a software renderer defers the work, and measured times are wrong.
    /// </summary>
    public static void End()
    {
        Rlgl.DrawRenderBatchActive();
        RL.MemFree(Rlgl.ReadScreenPixels(1, 1));
        RL.EndTextureMode();
    }

    /// <summary>Fills the canvas with another texture, drawn by the given shader.</summary>
    /// <param name="set">Sets the uniforms of the shader.</param>
    public void Fill(Texture2D from, ShaderProgram shader, Action<ShaderProgram> set)
    {
        Begin();
        Rlgl.DisableColorBlend();
        RL.BeginShaderMode(shader.Shader);
        shader.Use();
        set(shader);
        RL.DrawTexturePro(from, new(0, 0, from.Width, -from.Height), new(0, 0, Width, Height), default, 0, Raylib_cs.Color.White);
        RL.EndShaderMode();
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableColorBlend();
        RL.EndTextureMode();
    }

    /// <summary>Frees the framebuffer and returns its texture, which the caller has to free.</summary>
    public uint Release()
    {
        Rlgl.UnloadFramebuffer(_target.Id);
        return Picture.Id;
    }

    public void Dispose()
    {
        Rlgl.UnloadFramebuffer(_target.Id); // also frees the depth buffer
        Rlgl.UnloadTexture(Picture.Id);
        if (Normals.Id != 0) Rlgl.UnloadTexture(Normals.Id);
    }

    void Attach(Texture2D texture, FramebufferAttachType type) =>
        Rlgl.FramebufferAttach(_target.Id, texture.Id, type, FramebufferAttachTextureType.Texture2D, 0);
}
