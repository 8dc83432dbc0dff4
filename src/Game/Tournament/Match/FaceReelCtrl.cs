namespace Game;

/// <summary>Portraits that run past like on a slot machine, until the reel stops at one of them.</summary>
public sealed class FaceReelCtrl : Component<Box>
{
    /// <summary>Width of a portrait and distance from one to the next, in units; and number of portraits that pass per second.</summary>
    const float Face = 190, Step = Face + 16, Speed = 10;

    /// <summary>Number of portraits to the left of the one in the centre.</summary>
    const int Left = 3;

    int _count, _passed;
    float _at;
    Tween? _stopping;

    [Part] public Box Strip;

    public bool IsRunning { get; private set; }

    /// <param name="faces">Addresses of the pictures.</param>
    public void Start(IReadOnlyList<string> faces)
    {
        _stopping?.Cancel();
        (_count, _passed, _at) = (faces.Count, 0, 0);
        int more = 2 * Left; // the first portraits are repeated at the end, so that there is no gap when the strip starts again
        Strip.DestroyChildren();
        foreach (string face in faces.Concat(faces.Take(more)))
        {
            var card = Strip.Add(new Box { Style = Styles.Portrait, Width = Face });
            Templates.ImageItem.Create(card).SetUrl(face);
        }
        (Node.Active, Node.Alpha, IsRunning) = (true, 1, true);
        Place();
    }

    /// <summary>Slows down and stops at a portrait.</summary>
    /// <param name="face">Index of the portrait.</param>
    /// <param name="then">Called when the reel has stopped.</param>
    public void Stop(int face, Action then)
    {
        const float Rest = 1.3f;
        IsRunning = false;
        float from = _at % _count, to = MathF.Floor(from) + 1;
        while (((int)to + Left) % _count != face || to - from < 4) to++;
        _stopping = Tween(from, to, Rest, at =>
        {
            _at = at;
            Place();
        }, Ease.CubicOut).Then(then);
    }

    protected override void OnUpdate()
    {
        if (!IsRunning) return;
        _at += App.Clock.Delta * Speed;
        Place();
    }

    void Place()
    {
        float at = _at % _count + Left;
        Strip.Offset = new(Node.Size.X / 2 - Face / 2 - at * Step, 0);
        int centred = (int)(_at + 0.5f);
        if (centred == _passed) return;
        _passed = centred;
        UiSounds.Play("number_scroll", gap: 0.5f / Speed); // for each portrait
    }
}
