using Catalogue;

namespace Game;

/// <summary>A red line on the ground: nobody lands beyond it. It is there until the first one has landed.</summary>
sealed class LandingEdge : Component<Marks>
{
    const float Line = 0.14f, Haze = 0.55f, Seconds = 0.6f;

    static readonly Color Red = new(0xFF3B52);

    bool _isShown;
    float _strength;
    Tween? _change;

    public void Show(DropZone zone)
    {
        Node.All.Clear();
        for (int x = DropZone.Nearest; x <= DropZone.Farthest; x++)
        {
            for (int z = DropZone.Nearest; z <= DropZone.Farthest; z++)
            {
                if (zone.IsOpen(x, z)) continue;
                foreach (var (wayX, wayZ) in (ReadOnlySpan<(int, int)>)[(1, 0), (-1, 0), (0, 1), (0, -1)])
                    if (zone.IsOpen(x + wayX, z + wayZ)) Lay(x, z, wayX, wayZ);
            }
        }
        _isShown = true;
        Fade(1);
    }

    public void Hide()
    {
        if (_isShown) Fade(0);
        _isShown = false;
    }

    /// <summary>Along one side of a closed cell, and fading inwards.</summary>
    void Lay(int x, int z, int wayX, int wayZ)
    {
        foreach (float width in (ReadOnlySpan<float>)[Haze, Line]) // in turns, see Fade
        {
            float left = wayX > 0 ? x + 1 - width : x, back = wayZ > 0 ? z + 1 - width : z;
            Node.All.Add(new(new(left, back, wayX == 0 ? 1 : width, wayZ == 0 ? 1 : width), Red));
        }
    }

    void Fade(float to)
    {
        _change?.Cancel();
        _change = Tween(_strength, to, Seconds, strength =>
        {
            _strength = strength;
            if (strength == 0) Node.All.Clear();
            for (int i = 0; i < Node.All.Count; i++) Node.All[i] = Node.All[i] with { Color = Red with { A = strength * (i % 2 == 0 ? 0.2f : 0.9f) } };
        });
    }
}
