namespace Game;

/// <summary>Shows several animated characters side by side in one picture.</summary>
public sealed class LineUpCtrl : Component<ModelView>
{
    /// <summary>
    /// In units of the hood: distance by which each character stands further back than its
    /// inner neighbour, usual reach of a character to one side, and free space at both ends.
    /// </summary>
    const float Depth = 0.11f, Reach = 0.62f, Edge = 0.3f;

    /// <summary>In units of the hood: total width that a small group uses, and space for a machine to each side.</summary>
    const float Shared = 4, Machine = 0.72f;

    /// <summary>Seconds by which each character starts an animation later than the one before.</summary>
    const float StartDelay = 0.11f;

    /// <summary>Height in units of the hood below which a model is an animal.</summary>
    const float Low = 1;

    readonly List<Model> _people = [];
    readonly HashSet<Model> _machines = [];
    Diorama? _stage;

    /// <summary>True while the characters are falling or lie on the ground.</summary>
    bool _isDown;

    /// <summary>Height of the visible area in units of the hood. Enlarged automatically for large groups.</summary>
    public float High { get; set; } = 1.62f;

    /// <summary>Distance between two characters in units of the hood.</summary>
    public float Gap { get; set; } = 0.66f;

    /// <summary>Factor by which the distance is larger for small groups, so that weapons don't touch the neighbours.</summary>
    public float Loose { get; set; } = 1;

    /// <summary>Angle in degrees at which the camera looks down.</summary>
    public float Pitch { get; set; } = 7;

    public int Count => _people.Count;

    /// <summary>True if all models have been built.</summary>
    public bool IsComplete => _people.TrueForAll(static somebody => somebody.Outline.Length > 0);

    /// <param name="looks">Names of the models. The most important one comes first, and stands in the middle.</param>
    public void Show(IReadOnlyList<string> looks)
    {
        foreach (var before in _people) before.Destroy();
        _people.Clear();
        _machines.Clear();
        _isDown = false;
        _stage ??= Node.Diorama;
        for (int i = 0; i < looks.Count; i++)
        {
            var somebody = _stage.Add(new Model { Look = looks[i] });
            int side = i % 2 == 0 ? -1 : 1, step = (i + 1) / 2;
            somebody.Position = new(0, 0, DepthOf(i));
            somebody.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, -side * step * 0.12f); // turned towards the middle
            somebody.Play("idle", 2.4f + 0.2f * i);
            _people.Add(somebody);
        }
        ArrangeCharacters();
    }

    /// <summary>Plays an animation. The characters start one after the other, and their speeds differ slightly.</summary>
    /// <param name="seconds">Duration of one cycle.</param>
    public void Play(string clip, float seconds = 1.1f, bool repeats = true)
    {
        const float OutOfStep = 0.06f;
        for (int i = 0; i < _people.Count; i++)
        {
            var (somebody, its) = (_people[i], seconds + OutOfStep * i);
            After(StartDelay * i, () => { if (!somebody.IsGone) somebody.Play(clip, its, repeats); });
        }
    }

    /// <summary>Lets all characters fall on their backs and stay there, while the camera comes closer.</summary>
    public void LieDown()
    {
        const float Near = 1.15f, Coming = 0.6f;
        const float Falling = 1.3f, Down = 0.9f; // the clip starts again at its end, so it stops at 90%
        _isDown = true;
        Play("death", Falling, repeats: false);
        for (int i = 0; i < _people.Count; i++)
        {
            var somebody = _people[i];
            After(StartDelay * i + Falling * Down, () => { if (!somebody.IsGone) somebody.Phase = Down; });
        }
        After(Falling, () => Tween(High, Near, Coming, high => High = high, Ease.CubicOut));
    }

    /// <summary>
    /// Sets the positions from left to right: first the characters with even indices in descending order, then those with odd indices.
    /// </summary>
    void ArrangeCharacters()
    {
        float each = MathF.Max(Gap, MathF.Min(Gap * Loose, Shared / Math.Max(1, _people.Count))) / 2;
        float at = -_people.Sum(RoomOf);
        for (int i = (_people.Count - 1) / 2 * 2; i >= 0; i -= 2) Place(_people[i]);
        for (int i = 1; i < _people.Count; i += 2) Place(_people[i]);

        float RoomOf(Model somebody) => _machines.Contains(somebody) ? MathF.Max(each, Machine) : each;

        void Place(Model somebody)
        {
            at += RoomOf(somebody);
            somebody.Position = somebody.Position with { X = at };
            at += RoomOf(somebody);
        }
    }

    static float DepthOf(int index) => -(index + 1) / 2 * Depth;

    protected override void OnUpdate()
    {
        if (_stage is null || Node.Size.X <= 0 || Node.Size.Y <= 0) return;
        float high = MathF.Max(High, (_people.Count * Gap + Edge) * Node.Size.Y / Node.Size.X);
        for (int i = 0; i < _people.Count; i++)
        {
            const float Widest = Reach * 1.5f;
            var somebody = _people[i];
            var (wide, tall) = (0f, 0f);
            foreach (var at in somebody.Outline) (wide, tall) = (MathF.Max(wide, at.X), MathF.Max(tall, at.Y));
            float size = wide > Widest ? Widest / wide : 1, outer = MathF.Abs(somebody.Position.X) + wide * size;
            somebody.Scale = new(size); // machines are reduced to the width of a person
            if (size < 1 && _machines.Add(somebody)) ArrangeCharacters();
            // People fall backwards, but animals fall on their side. Their heads would be below the picture.
            if (_isDown && size == 1 && tall < Low) somebody.Position = somebody.Position with { Z = DepthOf(i) - wide };
            high = MathF.Max(high, outer * 2 * Node.Size.Y / Node.Size.X);
            if (size < 1) high = MathF.Max(high, tall * size + Edge); // they stay upright, so they need their height
        }
        var camera = _stage.Camera;
        float half = camera.FieldOfView * MathF.PI / 360, down = Pitch * MathF.PI / 180, away = high / 2 / MathF.Tan(half);
        camera.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, -down);
        camera.Position = new Vector3(0, high / 2 - 0.06f, 0) + Vector3.Transform(Vector3.UnitZ, camera.Rotation) * away;
    }
}
