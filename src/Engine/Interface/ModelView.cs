using System.Numerics;

namespace Engine;

/// <summary>
/// Shows models as real bodies that turn and move, in a picture of its own with nothing round them. It is drawn anew only when something
/// in it has moved: <c>&lt;ModelView Look="pub/3" Spin="20"/&gt;</c>. Its sprite stands in until it is there.
/// </summary>
public class ModelView : Image
{
    /// <summary>
    /// Seconds in which the picture takes the place of the sprite. Few, because both are seen meanwhile, and not quite of the same size.
    /// </summary>
    const float Change = 0.1f;

    /// <summary>Seconds for which a body that was let go turns on.</summary>
    const float Glide = 0.7f;

    Diorama? _own;
    double _spunAt, _pictureAt;
    float _turn, _pulled;
    Tween? _gliding;

    /// <summary>What it shows: another's, or its own with one model in it.</summary>
    public Diorama Diorama { get => field.OrNull() ?? Own; set; } = null!;

    /// <summary>The one in its own diorama.</summary>
    public Model Model => field ??= Own.Subject = Own.Add(new Model());

    public string Look { get => Model.Look; set => Model.Look = value; }

    /// <summary>In a second and a half; for anything else play it on the model.</summary>
    public string Clip { get => Model.Clip; set => Model.Play(value, 1.5f); }

    /// <summary>Degrees to the right of how it is seen in the hood; a figure looks out of the picture.</summary>
    public float Turn
    {
        get => _turn + Spin * (float)(Time - _spunAt);
        set => (_turn, _spunAt) = (value, Time);
    }

    /// <summary>Degrees a second by which it turns by itself.</summary>
    public float Spin
    {
        get;
        set
        {
            (_turn, _spunAt) = (Turn, Time);
            field = value;
        }
    }

    /// <inheritdoc cref="Diorama.Pitch"/>
    public float Pitch { get => Own.Pitch; set => Own.Pitch = value; }

    /// <summary>The player turns it by dragging.</summary>
    public bool Turnable { get; set; }

    /// <summary>What it shows, once that has been drawn.</summary>
    public Sprite? Picture
    {
        get;
        set
        {
            if (field is null) _pictureAt = App?.Clock.RealTime ?? 0;
            field = value;
        }
    }

    /// <summary>It is about to show something else: what can be seen is of the thing before, which stays until the next is drawn.</summary>
    public bool IsOutdated { get; set; }

    /// <summary>
    /// It has been painted since whoever draws it asked last:
    /// what nobody sees need not be drawn, and a new window comes before what is in it.
    /// </summary>
    public bool IsSeen { get; set; }

    /// <summary>Of its picture.</summary>
    public Vector2 Pixels => Vector2.Max(Vector2.One, Size * App!.Screen.PixelsPerUnit);

    double Time => App?.Clock.Time ?? 0;

    Diorama Own
    {
        get
        {
            if (_own is null) Add(_own = new Diorama());
            return _own;
        }
    }

    protected override bool IsSolid => Turnable || base.IsSolid;

    /// <summary>Its sprite is of the next thing already, and takes the place of the one before.</summary>
    public void ShowSprite() => (Picture, IsOutdated) = (null, false);

    /// <summary>Puts its own model and the camera where they are at this moment. Called before it is drawn.</summary>
    public void Settle()
    {
        if (_own is not null && Diorama == _own) Model.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, Turn * MathF.PI / 180);
        Diorama.Frame(Size.X / MathF.Max(1, Size.Y));
    }

    protected override void OnActivityChanged() => App!.Join(this, ActiveInTree);

    protected internal override bool Take(PointerStep step, Pointer pointer)
    {
        if (!Turnable || step is PointerStep.Click or PointerStep.Wheel) return base.Take(step, pointer);
        switch (step)
        {
            case PointerStep.DragStart: _gliding?.Cancel(); break;
            case PointerStep.Drag:
                _pulled = pointer.Moved.X / MathF.Max(App!.Clock.RealDelta, 0.001f);
                Turn += pointer.Moved.X;
                break;
            case PointerStep.DragEnd:
                float from = Turn, way = _pulled * Glide / 2;
                _gliding = Tween(0, way, Glide, gone => Turn = from + gone, Ease.QuadOut).InRealTime();
                _pulled = 0;
                break;
        }
        base.Take(step, pointer);
        return true;
    }

    protected internal override void Paint(Painter painter)
    {
        IsSeen = true;
        var room = Area.Shrink(Pad);
        if (Diorama.Backdrop is { Size.X: > 0 } backdrop) painter.Sprite(room, backdrop, Tint, Cover(room.Size, backdrop.Size));
        float part = Picture is null ? 0 : Sprite is null ? 1 : Math.Clamp((float)(App!.Clock.RealTime - _pictureAt) / Change, 0, 1);
        if (part < 1)
        {
            // First the picture comes before the sprite, then what the sprite has beyond it goes.
            var tint = Tint;
            Tint = tint with { A = tint.A * MathF.Min(1, 2 - 2 * part) };
            base.Paint(painter);
            Tint = tint;
        }
        else if (Frame is not null) PaintFrame(painter, Frame);
        if (Picture is not null) painter.Sprite(room, Picture, Tint with { A = Tint.A * MathF.Min(1, 2 * part) });
    }
}
