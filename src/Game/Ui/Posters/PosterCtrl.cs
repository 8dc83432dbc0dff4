namespace Game;

/// <summary>
/// Shows one of the large pictures on its image. They are loaded when somebody needs them, fade in, and give their room back.
/// </summary>
public sealed class PosterCtrl : Component<Image>
{
    const float FadeSeconds = 0.25f;

    string _taken = "";
    float _alpha = 1;
    Vector2 _fitted;

    /// <summary>A file in the folder of posters, without its ending; empty for none.</summary>
    public string Poster
    {
        get;
        set
        {
            field = value;
            if (Node?.App is not null) Load();
        }
    } = "";

    /// <summary>As large as needed to leave no part of its parent free, whatever its form.</summary>
    public bool Covers { get; set; }

    /// <summary>Its parent is only the left (-1) or the right half (1) of what it covers.</summary>
    public int Half { get; set; }

    protected override void OnCreate()
    {
        _alpha = Node.Alpha;
        Load();
    }

    protected override void OnLateUpdate()
    {
        if (Node.Sprite is not { Size: var size } || size == Vector2.Zero) return;
        var room = ((Box)Node.Parent!).Size;
        if (room == _fitted) return;
        if (_fitted == Vector2.Zero) Tween(0, _alpha, FadeSeconds, alpha => Node.Alpha = alpha).InRealTime();
        _fitted = room;
        if (!Covers) return;
        if (Half != 0) (Node.Offset, room.X) = (new(-Half * room.X / 2, 0), 2 * room.X);
        float scale = MathF.Max(room.X / size.X, room.Y / size.Y);
        (Node.Anchor, Node.Width, Node.Height) = (Anchor.Center, size.X * scale, size.Y * scale);
    }

    protected override void OnDestroy() => Release();

    void Load()
    {
        if (_taken == Poster) return;
        Release();
        (_taken, _fitted, Node.Alpha) = (Poster, default, 0); // until it is there
        Node.Sprite = PosterShelf.instance.Take(Poster);
    }

    void Release()
    {
        if (_taken != "") PosterShelf.instance.Give(_taken);
        _taken = "";
        Node.Sprite = null;
    }
}
