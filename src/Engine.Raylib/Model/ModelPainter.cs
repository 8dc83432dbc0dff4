using System.Diagnostics;
using System.Numerics;
using System.Runtime.InteropServices;
using Models;

namespace Engine.Raylib;

/// <summary>
/// Draws the content of model views, each to its own texture. Only one view is drawn per frame, and only if something in it
/// has moved. The result is shown in the next frame, so that a software renderer can draw it while the game continues. On a
/// slow computer, large views are drawn at a lower resolution while they move, and become sharp once everything stands still.
/// </summary>
/// <param name="folder">Folder in which bodies are stored for the next start.</param>
/// <param name="find">Returns the model for the name of a look.</param>
public sealed class ModelPainter(string folder, Func<string, Kind?> find) : IDisposable
{
    /// <summary>
    /// Times in seconds: Pause is the minimum between two pictures of one view. After Rest, a view that stands still
    /// becomes sharp. After Patience, the picture of a view that is not visible is removed, such as one behind a question.
    /// </summary>
    const double Pause = 1 / 31.0, Rest = 0.25, Patience = 20;

    /// <summary>Maximum milliseconds for a picture.</summary>
    const double Budget = 5;

    /// <summary>Number of pixels that are drawn even on the slowest computer.</summary>
    const double MinPixels = 400_000;

    /// <summary>
    /// Number of the frame in which everything is prepared. The splash screen is visible by then, and stands still for a moment.
    /// </summary>
    const int Prepared = 5;

    readonly Dictionary<ModelView, Shot> _shots = [];
    readonly List<ModelView> _gone = [];
    readonly List<Standing> _standing = [];
    readonly SurfacePictures _surfaces = new();
    ModelCache? _shelf;
    ModelCamera? _camera;
    (ModelView View, Diorama Diorama, Shot Shot, int Width, int Height)? _next; // the picture that has been started
    double _pixelsPerMillisecond, _given; // measured speed; milliseconds spent on the picture that has been started
    int _frames;

    /// <summary>The picture of a view, and the state that it shows.</summary>
    sealed class Shot : IDisposable
    {
        public Canvas? Canvas;
        public Sprite? Sprite;
        public readonly List<Standing> Standing = [];
        public Place From;
        public bool IsSharp;
        public double DrawnAt = double.NegativeInfinity, SeenAt;

        public void Dispose() => Canvas?.Dispose();
    }

    /// <summary>The state of the diorama itself, without its models.</summary>
    readonly record struct Place(Matrix4x4 Camera, float Field, float Grey, bool IsPortrait, bool HasGround, Vector2 Pixels)
    {
        public static Place Of(ModelView view)
        {
            var its = view.Diorama;
            return new(its.PlaceOf(its.Camera), its.Camera.FieldOfView, its.Grey, its.IsPortrait, its.HasGround, view.Pixels);
        }
    }

    /// <summary>Milliseconds that the game spent on the picture that is new in this frame; 0 if there is none.</summary>
    public double Took { get; private set; }

    /// <summary>Called once per frame, before the screen is drawn.</summary>
    public void Prepare(App app)
    {
        Took = 0;
        Develop();
        if (_camera is null && ++_frames == Prepared) (_camera = new(_surfaces)).WarmUp();
        while (app.ForeseenBodies.TryDequeue(out var body)) (_shelf ??= new(folder, find, _surfaces)).Prefetch(body.Look, body.Clip);
        _shelf?.Turn();
        if (app.ModelViews.Length == 0 && _shots.Count == 0) return;
        _shelf ??= new(folder, find, _surfaces);
        double now = app.Clock.RealTime;
        ModelView? next = null;
        Shot? its = null;
        foreach (var view in app.ModelViews)
        {
            if (!_shots.TryGetValue(view, out var shot)) _shots[view] = shot = new() { SeenAt = now };
            if (!view.IsSeen) continue;
            shot.SeenAt = now;
            if (now - shot.DrawnAt >= Pause && (its is null || shot.DrawnAt < its.DrawnAt) && IsDue(view, shot, now))
                (next, its) = (view, shot);
        }
        foreach (var view in app.ModelViews) view.IsSeen = false;
        if (next is not null) Begin(next, its!, now);
        RemoveUnused(now);
    }

    /// <summary>
    /// Called once per frame, when everything on the screen has been requested.
    /// Most of the work for the next picture is done while the screen is drawn.
    /// </summary>
    public void Expose()
    {
        long start = Stopwatch.GetTimestamp();
        _camera?.Expose();
        _given += Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    public void Dispose()
    {
        foreach (var shot in _shots.Values) shot.Dispose();
        _shelf?.Dispose();
        _surfaces.Dispose();
        _camera?.Dispose();
    }

    /// <summary>Returns true if something in the view has changed, or if it has stood still for long enough to become sharp.</summary>
    bool IsDue(ModelView view, Shot shot, double now)
    {
        if (!LookAt(view)) return false;
        return view.Picture is null || view.IsOutdated || shot.From != Place.Of(view) || !IsUnchanged(shot)
            || !shot.IsSharp && now - shot.DrawnAt > Rest;
    }

    /// <summary>Returns true if all models are in the same state as in the last picture.</summary>
    bool IsUnchanged(Shot shot) => CollectionsMarshal.AsSpan(shot.Standing).SequenceEqual(CollectionsMarshal.AsSpan(_standing));

    /// <summary>Collects the models of a view in <see cref="_standing"/>.</summary>
    /// <returns>False if there is nothing to draw.</returns>
    bool LookAt(ModelView view)
    {
        view.Settle();
        _standing.Clear();
        if (view.Diorama.ActiveInTree) Collect(view.Diorama, view.Diorama);
        if (_standing.Count > 0) return true;
        if (view.Sprite is not null && !view.IsOutdated || !view.Diorama.ActiveInTree) view.Picture = null;
        return false;
    }

    /// <summary>Adds all active models below a node.</summary>
    void Collect(Diorama diorama, Node node)
    {
        foreach (var child in node.Children)
        {
            if (!child.Active) continue;
            if (child is Model { Look: not "" } model) Stand(diorama, model);
            Collect(diorama, child);
        }
    }

    /// <summary>
    /// Adds a model. While its clip is being built, it stays as it was at the end of the previous clip. If there is none, a person is idle.
    /// </summary>
    void Stand(Diorama diorama, Model model)
    {
        var (before, body) = (model.Before, _shelf!.Find(model.Look, model.Clip));
        var old = body is null || before.Share > 0 ? _shelf.FindBuilt(model.Look, before.Clip) : null;
        if ((body ?? old ?? (old = _shelf.FindPrepared(model.Look))) is not { } shown) return;
        model.Outline = shown.Outline;
        if (body is null) _standing.Add(new(shown, diorama.PlaceOf(model), before.Phase, null, 0, 0, model.Tint));
        else if (old?.IsLike(body) != true) _standing.Add(new(body, diorama.PlaceOf(model), model.Phase, null, 0, 0, model.Tint));
        else _standing.Add(new(body, diorama.PlaceOf(model), model.Phase, old, before.Phase, before.Share, model.Tint));
    }

    /// <summary>Starts a new picture of a view.</summary>
    void Begin(ModelView view, Shot shot, double now)
    {
        long start = Stopwatch.GetTimestamp();
        LookAt(view);
        view.IsOutdated = false;
        var place = Place.Of(view);
        shot.IsSharp = shot.From == place && IsUnchanged(shot);
        float share = shot.IsSharp ? 1 : ShareOf(place.Pixels);
        shot.IsSharp |= share == 1;
        (shot.From, shot.DrawnAt) = (place, now);
        shot.Standing.Clear();
        shot.Standing.AddRange(_standing);
        var (width, height) = ((int)(place.Pixels.X * share), (int)(place.Pixels.Y * share));
        _next = (view, view.Diorama, shot, width, height);
        (_camera ??= new(_surfaces)).Light(view.Diorama, shot.Standing, width, height);
        _given = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        if (shot.IsSharp) return;
        // On a slow computer, the duration has to be measured, so wait for the result.
        Expose();
        Develop(isAwaited: true);
        _pixelsPerMillisecond = Math.Max(_pixelsPerMillisecond, width * height / Took); // other programs can only make it slower
    }

    /// <summary>Finishes the picture that was started in the previous frame.</summary>
    /// <param name="isAwaited">Whether to wait until everything is drawn.</param>
    void Develop(bool isAwaited = false)
    {
        if (_next is not var (view, diorama, shot, width, height)) return;
        _next = null;
        if (view.IsGone || _shots.GetValueOrDefault(view) != shot || view.IsOutdated) return; // removed or outdated in the meantime
        long start = Stopwatch.GetTimestamp();
        if (shot.Canvas is null || shot.Canvas.Width != width || shot.Canvas.Height != height)
        {
            shot.Canvas?.Dispose();
            shot.Canvas = new(width, height);
            shot.Sprite = Sprite.OfPage((int)shot.Canvas.Picture.Id, width, height);
        }
        view.Picture = shot.Sprite;
        _camera!.Develop(diorama, shot.Canvas, isAwaited);
        Took = _given + Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    /// <summary>
    /// Returns the resolution for a view that changes all the time, as a fraction of the full
    /// resolution. There are only a few steps, because each change requires a new texture.
    /// </summary>
    float ShareOf(Vector2 pixels)
    {
        const float Steps = 8;
        double able = Math.Max(MinPixels, _pixelsPerMillisecond * Budget) / (pixels.X * pixels.Y);
        return MathF.Min(1, MathF.Ceiling(MathF.Sqrt((float)able) * Steps) / Steps);
    }

    /// <summary>Removes the pictures of views that are gone or have not been visible for a while.</summary>
    void RemoveUnused(double now)
    {
        foreach (var (view, shot) in _shots) if (view.IsGone || !view.ActiveInTree || now - shot.SeenAt > Patience) _gone.Add(view);
        foreach (var view in _gone)
        {
            _shots.Remove(view, out var shot);
            view.Picture = null;
            shot!.Dispose();
        }
        _gone.Clear();
        if (_shots.Count == 0) _camera?.FreeBuffers();
    }
}

/// <summary>A model in a diorama with its current state.</summary>
/// <param name="Before">The model in its previous clip during the transition; otherwise null.</param>
/// <param name="Share">Weight of the previous clip, from 1 to 0.</param>
readonly record struct Standing(Body Body, Matrix4x4 Place, float Phase, Body? Before, float BeforePhase, float Share, Color Tint);
