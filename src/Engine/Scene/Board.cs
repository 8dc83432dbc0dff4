using System.Numerics;

namespace Engine;

/// <summary>Picture and colour of a surface in the scene. If several boards share a material, they change together.</summary>
public sealed class Material
{
    /// <summary>Null for a black surface.</summary>
    public Sprite? Sprite { get; set; }

    public Color Tint { get; set; } = Color.White;
}

/// <summary>A flat picture in the scene, one unit wide and high, such as a poster or a backdrop. It is drawn over all things.</summary>
public sealed class Board : Node
{
    public Material Material { get; set; } = new();

    /// <summary>If false, the board is not drawn.</summary>
    public bool IsSeen { get; set; } = true;

    protected override void OnActivityChanged() => App!.Scene.Join(this, ActiveInTree);

    internal void Paint(Painter painter, Camera camera)
    {
        if (!IsSeen) return;
        Vector2 middle = At(Vector3.Zero), right = At(Vector3.UnitX) - middle, up = At(Vector3.UnitY) - middle;
        painter.SetSceneTransform(middle, right, up);
        Rect area = new(-0.5f, -0.5f, 1, 1);
        if (Material.Sprite is { } sprite) painter.Sprite(area, sprite, Material.Tint);
        else painter.Plain(area, new(0, 0, 0));

        Vector2 At(Vector3 point)
        {
            var seen = camera.ToScreen(ToWorld(point));
            return new(seen.X, seen.Y);
        }
    }
}
