using System.Numerics;

namespace Engine;

/// <summary>
/// Shows 3D models on a transparent background: <c>&lt;ModelView Look="pub/3" Spin="20"/&gt;</c>. They are
/// only rendered again after something has moved. Until the first picture is ready, the sprite is shown.
/// </summary>
public class ModelView : Image
{
    /// <summary>Seconds for the transition from the sprite to the rendered picture. Short, because their sizes differ slightly.</summary>
    const float Change = 0.1f;

    /// <summary>Seconds for which the model continues to turn after the player has released it.</summary>
    const float Glide = 0.7f;

    Diorama? _own;
    double _spunAt, _pictureAt;
    float _turn, _pulled;
    Tween? _gliding;

    /// <summary>The diorama to show. By default, the view has its own with a single model.</summary>
    public Diorama Diorama { get => field.OrNull() ?? Own; set; } = null!;

    /// <summary>The model in the view's own diorama.</summary>
    public Model Model => field ??= Own.Subject = Own.Add(new Model());

    public string Look { get => Model.Look; set => Model.Look = value; }

    /// <summary>Plays an animation with a duration of 1.5 seconds. For other durations, call <see cref="Engine.Model.Play"/>.</summary>
    public string Clip { get => Model.Clip; set => Model.Play(value, 1.5f); }

    /// <summary>
    /// Angle in degrees by which the model is turned to the right. At 0, buildings look as they do in the hood, and people face the player.
    /// </summary>
    public float Turn
    {
        get => _turn + Spin * (float)(Time - _spunAt);
        set => (_turn, _spunAt) = (value, Time);
    }

    /// <summary>Degrees per second by which the model turns on its own.</summary>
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

    /// <summary>Lets the player turn the model by dragging.</summary>
    public bool Turnable { get; set; }

    /// <summary>The rendered picture. Null until it is ready.</summary>
    public Sprite? Picture
    {
        get;
        set
        {
            if (field is null) _pictureAt = App?.Clock.RealTime ?? 0;
            field = value;
        }
    }

    /// <summary>
    /// Set to true when the view is about to show something else. The previous picture stays until the new one has been rendered.
    /// </summary>
    public bool IsOutdated { get; set; }

    /// <summary>
    /// True if the view has been drawn since the renderer last checked. Views that are not
    /// visible are not rendered, and a new window appears before its models are rendered.
    /// </summary>
    public bool IsSeen { get; set; }

    /// <summary>Size of the picture in pixels.</summary>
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

    /// <summary>Shows the sprite instead of the rendered picture. Call this when the sprite already shows the new model.</summary>
    public void ShowSprite() => (Picture, IsOutdated) = (null, false);

    /// <summary>Updates the rotation of the model and the position of the camera. Called before rendering.</summary>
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
            case PointerStep.DragEnd when !pointer.IsResting:
                float from = Turn, way = _pulled * Glide / 2;
                _gliding = Tween(0, way, Glide, gone => Turn = from + gone, Ease.QuadOut).InRealTime();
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
            // First the picture appears over the sprite. Then the sprite disappears, which may extend beyond the picture.
            var tint = Tint;
            Tint = tint with { A = tint.A * MathF.Min(1, 2 - 2 * part) };
            base.Paint(painter);
            Tint = tint;
        }
        else if (Frame is not null) PaintFrame(painter, Frame);
        if (Picture is not null) painter.Sprite(room, Picture, Tint with { A = Tint.A * MathF.Min(1, 2 * part) });
    }
}
