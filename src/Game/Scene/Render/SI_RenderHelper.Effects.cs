using Catalogue;

namespace Game;

/// <summary>How an item shows that something happens to it.</summary>
public sealed partial class SI_RenderHelper
{
    /// <summary>Selected things lie over everything else, layer by layer.</summary>
    const int SelectedQueue = 4000;

    public static readonly Color Chosen = new(0xFFED73);

    /// <summary>Whose man somebody is in a fight. The player gives orders to the one whom he leads.</summary>
    public static readonly Color Own = new(0x6CFF3E), Led = new(0xFFC61E), Friends = new(0x3EC8FF), Foes = new(0xFF3A48);

    /// <summary>Whom a job is about. His guards may look just like him.</summary>
    public static readonly Color Sought = Led;

    Tween? _hover, _turn, _spring;
    Color? _ring;
    Vector3 _shift;
    bool _aims, _isUp;
    double _takings;

    public bool IsSelected { get; private set; }

    /// <summary>It stands before everything else, with a rim of light.</summary>
    public void OnSetSelected(bool selected)
    {
        IsSelected = selected;
        if (Thing is not { } thing || SceneController.instance!.sceneMode == SceneModes.AssignEdit) return; // guards walk about before it
        (thing.Outline, thing.OutlineWidth) = (Chosen, selected && thing.Tint.A > 0 ? 3 : 0); // what is hidden stays so
        SetRenderQueue(selected ? SelectedQueue : -1);
        SetLiftUpTowardsCamera(selected, Body);
        if (_renderPrefab is not null) thing.IsOnTop = selected;
        _parent.wallHelper?.ChargeElectricWall();
        if (selected) ShakeSelection();
    }

    /// <summary>The player looks for it: it has a rim of light, and is not chosen.</summary>
    public void Mark(bool isMarked)
    {
        if (Thing is { } thing) (thing.Outline, thing.OutlineWidth) = (Chosen, isMarked ? 3 : 0);
    }

    /// <summary>Whoever belongs to a thing is seen with it while it is selected, or it would cover him.</summary>
    public void StandOut(bool isSeen)
    {
        if (_renderPrefab is { Node: var figure }) figure.IsOnTop = isSeen || IsSelected;
    }

    /// <summary>It hangs over the ground, so that its cells are seen, and wears their colour.</summary>
    /// <param name="fits">Else what is in its way shines through.</param>
    public void Carry(Color light, bool fits)
    {
        if (!_isCarried) Leave();
        _isCarried = true;
        if (Thing is not { } thing) return;
        (thing.Outline, thing.OutlineWidth) = (light, 3);
        if (thing.Tint.A > 0) thing.Tint = Color.White with { A = fits ? 1 : 0.6f };
        if (thing.Lift == 0) Fly(from: 0, to: 0.3f * (1 + thing.Room.X), seconds: 0.15f, delay: 0);
    }

    /// <summary>It comes down where it is.</summary>
    public void PutDown()
    {
        _isCarried = false;
        OnMoveToCell();
        if (Thing is not { } thing) return;
        thing.Outline = Chosen;
        if (thing.Tint.A > 0) thing.Tint = Color.White;
        if (thing.Lift > 0) Fly(thing.Lift, to: 0, seconds: 0.12f, delay: 0);
    }

    /// <summary>It is back in its place already, and is seen on its way there.</summary>
    /// <param name="away">Cells from there to where it has been.</param>
    public void SpringBack(Vector3 away)
    {
        const float Seconds = 0.35f;
        _spring?.Cancel();
        _spring = _parent.Tween(1, 0, Seconds, part => Shift(away * part), Ease.BackOut);
    }

    /// <summary>What has piled up in it stands before it.</summary>
    /// <param name="part">From 0, nothing, to 1: there is no room for more.</param>
    public void ShowTakings(double part)
    {
        _takings = part;
        if (GetRenderPlane(Takings) is not { spriteInfo: { } sheet } pile) return;
        pile.Node.Active = part > 0 && _parent.state == SceneItemState.Idle;
        pile.SetFrame((int)Math.Round(Math.Clamp(part, 0, 1) * (sheet.totalCells - 1)));
    }

    /// <summary>It swells, and is itself again.</summary>
    public void ShakeSelection()
    {
        foreach (int depth in (ReadOnlySpan<int>)[Body, Second, Door]) GetRenderPlane(depth)?.ShakeScaleUpDown(2, 0.2f);
    }

    public void SetFrame(int frame)
    {
        foreach (var plane in _renderPlanes.Values) plane.SetFrame(frame);
    }

    public void SetMaxLoop(int count)
    {
        foreach (var plane in _renderPlanes.Values) plane.SetMaxLoop(count);
    }

    public void ResumeAnimationCycle()
    {
        if (GetRenderPlane(Body) is { } body)
        {
            body.StartPlay(true);
            body.SetMaxLoop(1);
        }
        foreach (var particle in _renderParticles) particle.Play();
        _renderPrefab?.ResumeAnimationCycle();
    }

    public void PauseAnimation() => _renderPrefab?.Pause(true);

    public void ResumeAnimation() => _renderPrefab?.Pause(false);

    /// <param name="renderQueue">-1 for its own.</param>
    public void SetRenderQueue(int renderQueue)
    {
        foreach (var plane in _renderPlanes.Values) plane.SetRenderQueue(renderQueue);
    }

    public void SetLiftUpTowardsCamera(bool isLifted, int layerDepth) => GetRenderPlane(layerDepth)?.SetLiftUpTowardsCamera(isLifted);

    public void DoorOpen(bool open) => GetRenderPlane(Door)?.SetColor(open ? Color.White : default);

    public void SetBlinking(bool blinking)
    {
        foreach (var plane in _renderPlanes.Values) plane.SetBlinking(blinking);
    }

    public void SetColor(Color color)
    {
        foreach (var plane in _renderPlanes.Values) plane.SetColor(color);
        if (_renderPrefab is not null) _renderPrefab.Node.Tint = color;
    }

    public void SetColor(Color color, int layerDepth) => GetRenderPlane(layerDepth)?.SetColor(color);

    /// <param name="startColor">White when there is none.</param>
    public void TweenColor(Color color, float duration, Color? startColor = null)
    {
        foreach (var plane in _renderPlanes.Values) plane.TweenColor(color, duration, startColor);
        if (_renderPrefab is not null) _renderPrefab.Node.Active = color != default;
    }

    public void TweenColorCancel()
    {
        foreach (var plane in _renderPlanes.Values) plane.TweenColorCancel();
    }

    public void TweenRed()
    {
        foreach (var plane in _renderPlanes.Values) plane.TweenRed();
    }

    /// <summary>It lights up for a moment: it was hit, healed or finished.</summary>
    /// <param name="tint">White when there is none.</param>
    public void ShowBlinkEffect(Color? tint = null)
    {
        if (Thing is { } thing) Jolt.Of(thing).Blink(tint ?? Color.White);
    }

    /// <summary>Something has hit it.</summary>
    public void ShakeReceiveAttack()
    {
        if (GetRenderPlane(Body) is { } body) Jolt.Of(body.Node).Shake();
    }

    /// <summary>A gun that has nothing to do turns a little. What has not been fetched yet is not fetched for that.</summary>
    /// <param name="by">Degrees.</param>
    public void LookRound(float by)
    {
        const float Speed = 50;
        if (GetRenderPlane(Body) is { } gun && _parent.App.Scene.Ask($"{Whole}/aim").IsReady)
            Aim(gun.Node.Heading + by, MathF.Abs(by) / Speed);
    }

    /// <summary>A gun turns. At rest it has one picture; whoever fights has all of them.</summary>
    public void Aim(float heading, float seconds = 0.2f)
    {
        if (GetRenderPlane(Body) is not { } gun) return;
        if (!_aims)
        {
            _aims = true;
            UpdateSprite();
        }
        _parent.turretHelper?.TakeAlong(heading);
        float from = gun.Node.Heading, way = MathF.IEEERemainder(heading - from, 360);
        _turn?.Cancel();
        _turn = _parent.Tween(0, 1, seconds, part => gun.Node.Heading = from + way * part);
    }

    /// <summary>On the ground below somebody who fights: whose man he is. He is seen in the dark, too.</summary>
    /// <param name="color">Null for none. A pale one is only a shadow in that colour.</param>
    public void ShowRing(Color? color)
    {
        _ring = color;
        if (Thing is not { } thing) return;
        bool isFight = color is { A: >= 1 };
        (thing.IsLit, thing.ShinesThrough) = (isFight, isFight && color != Foes);
        thing.Ring = _isUp ? default : color ?? default;
    }

    /// <summary>Falls from a low height.</summary>
    public void DropUnitEffect() => Fly(from: 1, to: 0, seconds: 0.1f, delay: 0);

    /// <summary>Who flies takes off when he sets out, and lands when he waits.</summary>
    public void FlyTo(float height) => Fly(Thing?.Lift ?? 0, height, seconds: 0.5f, delay: 0.5f);

    /// <summary>On a roof, or at a gun; on the ground again at 0.</summary>
    /// <param name="aside">Cells to the right, as the player sees it.</param>
    public void StandUp(float height, float aside = 0)
    {
        if (Thing is not { } thing) return;
        RandomizeOrigin(height == 0);
        // towards the player, or what stands in the middle hides him
        if (height > 0) thing.Position += new Vector3(0.25f + aside, 0, 0.25f - aside);
        thing.Lift = height;
        _isUp = height > 0;
        ShowRing(_ring); // it would lie on the ground far below him
    }

    /// <summary>What he stood on goes down, and he with it.</summary>
    public void FallDown()
    {
        _isUp = false;
        ShowRing(_ring);
        Fly(Thing?.Lift ?? 0, to: 0, seconds: 1, delay: 0);
    }

    /// <summary>He comes out of a door, or goes in.</summary>
    public void Fade(bool isSeen, float seconds)
    {
        if (Thing is { } thing)
            _parent.Tween(thing.Tint.A, isSeen ? 1 : 0, seconds, alpha => thing.Tint = thing.Tint with { A = alpha }, Ease.Linear);
    }

    /// <summary>A crowd does not stand in rank and file.</summary>
    /// <param name="radomize">Back in the middle of its cell when not.</param>
    public void RandomizeOrigin(bool radomize)
    {
        if (Thing is not { } thing) return;
        var (middle, dice) = (_parent.GetSize() / 2, _parent.App.Dice);
        thing.Position = middle + (radomize ? new Vector3(dice.Between(-0.25f, 0.25f), 0, dice.Between(-0.25f, 0.25f)) : default);
        _stance = _goal = default;
    }

    void Shift(Vector3 by)
    {
        foreach (var plane in _renderPlanes.Values) plane.Node.Position += by - _shift;
        _shift = by;
    }

    void Fly(float from, float to, float seconds, float delay)
    {
        if (Thing is not { } thing) return;
        _hover?.Cancel();
        _hover = _parent.Tween(from, to, seconds, height =>
        {
            thing.Lift = height;
            if (GetRenderPlane(Takings) is { } pile) pile.Node.Lift = height;
        }).Delay(delay);
    }
}
