using System.Numerics;
using Raylib_cs;

namespace Engine.Raylib;

/// <summary>A 3D model in the memory of the graphics card.</summary>
sealed unsafe class Body : IDisposable
{
    const int Float = 0x1406, Byte = 0x1400, UnsignedByte = 0x1401;

    readonly uint _array = Rlgl.LoadVertexArray(), _corners, _triangles, _places;
    readonly int _count, _poses; // number of corners in a pose, and of poses

    /// <param name="plan">Disposed after its data has been copied to the graphics card.</param>
    public Body(ModelMesh plan)
    {
        (Parts, Casters, Outline, Reach, _count, _poses) = (plan.Parts, plan.Casters,
            plan.Outline, plan.Reach, plan.Corners.Length, plan.PoseCount);
        Rlgl.EnableVertexArray(_array);
        fixed (BodyCorner* data = plan.Corners) _corners = Rlgl.LoadVertexBuffer(data, plan.Corners.Length * sizeof(BodyCorner), false);
        Read(4, 2, Float, false, sizeof(BodyCorner), 0);
        Read(5, 4, UnsignedByte, true, sizeof(BodyCorner), 8);
        Read(6, 4, UnsignedByte, true, sizeof(BodyCorner), 12);
        fixed (ushort* data = plan.Triangles) _triangles = Rlgl.LoadVertexBufferElement(data,
            plan.Triangles.Length * sizeof(ushort), false);
        fixed (BodyPlace* data = plan.Places) _places = Rlgl.LoadVertexBuffer(data, plan.Places.Length * sizeof(BodyPlace), false);
        Rlgl.DisableVertexArray();
        plan.Dispose();
        var foot = plan.Footprint;
        byte[] shade = new byte[foot.SkyVisibility.Length * 4];
        for (int i = 0; i < foot.SkyVisibility.Length; i++) shade[i * 4] = foot.SkyVisibility[i];
        Shade = Textures.New(foot.Width, foot.Depth, pixels: shade).Id;
        ToShade = Matrix4x4.CreateRotationY(-plan.Turn) * Matrix4x4.CreateTranslation(-foot.X, 0, -foot.Z)
            * Matrix4x4.CreateScale(Footprint.Density / (float)foot.Width, 1, Footprint.Density / (float)foot.Depth);
    }

    public List<BodyPart> Parts { get; }
    public List<BodyPart> Casters { get; }

    /// <inheritdoc cref="Model.Outline"/>
    public Vector2[] Outline { get; }

    /// <summary>Greatest distance from the vertical axis, and height.</summary>
    public Vector2 Reach { get; }

    /// <summary>Texture that tells how much of the sky is visible from the ground around the model.</summary>
    public uint Shade { get; }

    /// <summary>Transforms a position relative to the model to texture coordinates of <see cref="Shade"/>, in x and z.</summary>
    public Matrix4x4 ToShade { get; }

    /// <summary>Returns true if both are the same model in different clips.</summary>
    public bool IsLike(Body other) => other._count == _count && other.Parts.Count == Parts.Count;

    /// <summary>Binds the buffers, so that the parts of this model can be drawn.</summary>
    /// <param name="phase">Progress of the clip from 0 to 1.</param>
    /// <returns>Weight of the next pose in the mix of two poses, from 0 to 1.</returns>
    public float Enter(float phase)
    {
        var (pose, between) = PoseAt(phase);
        Rlgl.EnableVertexArray(_array);
        ReadPlace(0, pose);
        ReadPlace(2, (pose + 1) % _poses);
        return between;
    }

    /// <summary>Binds the buffers for the transition from another clip.</summary>
    public void Enter(float phase, Body before, float itsPhase)
    {
        var (pose, between) = PoseAt(phase);
        Rlgl.EnableVertexArray(_array);
        ReadPlace(0, between < 0.5f ? pose : (pose + 1) % _poses);
        before.ReadPlace(2, before.PoseAt(itsPhase).Pose);
    }

    (int Pose, float Between) PoseAt(float phase)
    {
        float at = (phase - MathF.Floor(phase)) * _poses;
        int pose = Math.Min((int)at, _poses - 1);
        return (pose, at - pose);
    }

    public static void Draw(BodyPart part) => Rlgl.DrawVertexArrayElements(part.First, part.Count, null);

    /// <summary>Unbinds the buffers after drawing.</summary>
    public static void Leave()
    {
        Rlgl.DisableVertexBuffer();
        Rlgl.DisableVertexArray();
    }

    public void Dispose()
    {
        Rlgl.UnloadVertexArray(_array);
        foreach (uint buffer in new[] { _corners, _triangles, _places }) Rlgl.UnloadVertexBuffer(buffer);
        Rlgl.UnloadTexture(Shade);
    }

    void ReadPlace(uint index, int pose)
    {
        Rlgl.EnableVertexBuffer(_places);
        Read(index, 3, Float, false, sizeof(BodyPlace), pose * _count * sizeof(BodyPlace));
        Read(index + 1, 4, Byte, true, sizeof(BodyPlace), pose * _count * sizeof(BodyPlace) + 12);
    }

    static void Read(uint index, int parts, int type, bool normalized, int size, int offset)
    {
        Rlgl.SetVertexAttribute(index, parts, type, normalized, size, offset);
        Rlgl.EnableVertexAttribute(index);
    }
}
