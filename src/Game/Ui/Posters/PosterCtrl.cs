namespace Game;

/// <summary>
/// Shows a poster, which is one of the game's large pictures. It is loaded when the
/// image becomes active, fades in, and is released when the image becomes inactive.
/// </summary>
public sealed class PosterCtrl : Component<Image>
{
    const float FadeSeconds = 0.25f;

    string _taken = "";
    float _alpha = 1;
    Routine? _fadingIn;

    /// <summary>Name of a file in the folder "posters", without extension; empty for none.</summary>
    public string Poster
    {
        get;
        set
        {
            field = value;
            if (Node is { ActiveInTree: true }) Load();
        }
    } = "";

    protected override void OnCreate() => _alpha = Node.Alpha;

    protected override void OnEnable() => Load();

    protected override void OnDisable() => Release();

    void Load()
    {
        if (_taken == Poster) return;
        Release();
        _taken = Poster;
        Node.Sprite = PosterCache.instance.Acquire(Poster);
        _fadingIn?.Stop();
        if (Node.Sprite is { } sprite && sprite.Size == Vector2.Zero) _fadingIn = Run(FadeIn(sprite));
        else Node.Alpha = _alpha;
    }

    IEnumerator<Wait> FadeIn(Sprite sprite)
    {
        Node.Alpha = 0;
        while (sprite.Size == Vector2.Zero) yield return Wait.Frame;
        Tween(0, _alpha, FadeSeconds, alpha => Node.Alpha = alpha).InRealTime();
    }

    void Release()
    {
        if (_taken != "") PosterCache.instance.Release(_taken);
        _taken = "";
        Node.Sprite = null;
    }
}
