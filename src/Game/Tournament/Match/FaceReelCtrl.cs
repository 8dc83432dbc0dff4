namespace Game;

/// <summary>Faces run past, as on a machine in a casino, until one is found.</summary>
public sealed class FaceReelCtrl : Component<Box>
{
    /// <summary>Units of a face and from one to the next, and faces a second.</summary>
    const float Face = 190, Step = Face + 16, Speed = 10;

    /// <summary>Faces to the left of the one in the middle.</summary>
    const int Left = 3;

    int _count, _passed;
    float _at;
    Tween? _stopping;

    [Part] public Box Strip;

    public bool IsRunning { get; private set; }

    /// <param name="faces">Addresses of their pictures.</param>
    public void Start(IReadOnlyList<string> faces)
    {
        _stopping?.Cancel();
        (_count, _passed, _at) = (faces.Count, 0, 0);
        int more = 2 * Left; // the first ones again, where the strip begins anew
        Strip.DestroyChildren();
        foreach (string face in faces.Concat(faces.Take(more)))
        {
            var card = Strip.Add(new Box { Style = Styles.Portrait, Width = Face });
            Templates.ImageItem.Create(card).SetUrl(face);
        }
        (Node.Active, Node.Alpha, IsRunning) = (true, 1, true);
        Place();
    }

    /// <summary>It comes to rest on a face.</summary>
    /// <param name="then">It has.</param>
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
        if ((int)_at == _passed) return;
        _passed = (int)_at;
        UiSounds.Play("number_scroll");
    }
}
