using Catalogue;

namespace Game;

/// <summary>Visual reactions of an item, for example when it is selected, moved or hit.</summary>
public sealed partial class SI_RenderHelper
{
    /// <summary>Render queue of selected items, which are drawn above everything else.</summary>
    const int SelectedQueue = 4000;

    public static readonly Color Chosen = new(0xFFED73);

    /// <summary>Ring colours of fighting units: the player's own units, the unit that the player controls, allies, and enemies.</summary>
    public static readonly Color Own = new(0x6CFF3E), Controlled = new(0xFFC61E), Friends = new(0x3EC8FF), Foes = new(0xFF3A48);

    /// <summary>Ring colour of a job's target, whose guards may look the same.</summary>
    public static readonly Color JobTarget = Controlled;

    Tween? _hover, _turn, _spring, _fade;
    Color? _ring;
    Vector3 _shift;
    bool _aims, _isUp;
    double _takings;

    public bool IsSelected { get; private set; }

    /// <summary>Draws a selected item above everything else, with a glowing outline.</summary>
    public void OnSetSelected(bool selected)
    {
        IsSelected = selected;
        if (Thing is not { } thing || SceneController.instance!.sceneMode == SceneModes.AssignEdit) return; // it must not cover its guards
        (thing.Outline, thing.OutlineWidth) = (Chosen, selected && thing.Tint.A > 0 ? 3 : 0); // invisible items get no outline
        SetRenderQueue(selected ? SelectedQueue : -1);
        SetLiftUpTowardsCamera(selected, Body);
        if (_renderPrefab is not null) thing.IsOnTop = selected;
        _parent.wallHelper?.ChargeElectricWall();
        if (selected) ShakeSelection();
    }

    /// <summary>Highlights the item with a glowing outline without selecting it.</summary>
    public void Mark(bool isMarked)
    {
        if (Thing is { } thing) (thing.Outline, thing.OutlineWidth) = (Chosen, isMarked ? 3 : 0);
    }

    /// <summary>Draws a unit above its building while the building is selected. Otherwise, the building would cover it.</summary>
    public void DrawAboveBuilding(bool isSeen)
    {
        if (_renderPrefab is { Node: var figure }) figure.IsOnTop = isSeen || IsSelected;
    }

    /// <summary>Lifts an item that is being dragged, so that its cells are visible, and gives it an outline in their colour.</summary>
    /// <param name="fits">If false, the item becomes transparent, so that the obstacles are visible.</param>
    public void ShowDragged(Color light, bool fits)
    {
        if (!_isCarried) RemovePavement();
        _isCarried = true;
        if (Thing is not { } thing) return;
        (thing.Outline, thing.OutlineWidth) = (light, 3);
        if (thing.Tint.A > 0) thing.Tint = Color.White with { A = fits ? 1 : 0.6f };
        if (thing.Lift == 0) Fly(from: 0, to: 0.3f * (1 + thing.HalfSize.X), seconds: 0.15f, delay: 0);
    }

    /// <summary>Lowers the item to the ground at its current position.</summary>
    public void PutDown()
    {
        _isCarried = false;
        OnMoveToCell();
        if (Thing is not { } thing) return;
        thing.Outline = Chosen;
        if (thing.Tint.A > 0) thing.Tint = Color.White;
        if (thing.Lift > 0) Fly(thing.Lift, to: 0, seconds: 0.12f, delay: 0);
    }

    /// <summary>Animates the return of an item whose position has already been reset.</summary>
    /// <param name="away">Vector in cells from the item's position to the start of the animation.</param>
    public void SpringBack(Vector3 away)
    {
        const float Seconds = 0.35f;
        _spring?.Cancel();
        _spring = _parent.Tween(1, 0, Seconds, part => Shift(away * part), Ease.BackOut);
    }

    /// <summary>Shows uncollected income as a pile in front of the building.</summary>
    /// <param name="part">Fill level from 0 (empty) to 1 (full).</param>
    public void ShowUncollectedIncome(double part)
    {
        _takings = part;
        if (GetRenderPlane(Takings) is not { spriteInfo: { } sheet } pile) return;
        pile.Node.Active = part > 0 && _parent.state == SceneItemState.Idle;
        pile.SetFrame((int)Math.Round(Math.Clamp(part, 0, 1) * (sheet.totalCells - 1)));
    }

    /// <summary>Enlarges the item for a moment.</summary>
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

    /// <param name="renderQueue">-1 for the default queue.</param>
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

    /// <param name="startColor">Null for white.</param>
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

    /// <summary>Flashes the item for a moment, for example when it is hit or finished.</summary>
    /// <param name="tint">Null for white.</param>
    public void ShowBlinkEffect(Color? tint = null)
    {
        if (Thing is { } thing) Jolt.Of(thing).Blink(tint ?? Color.White);
    }

    /// <summary>Shakes the item after a hit.</summary>
    public void ShakeReceiveAttack()
    {
        if (GetRenderPlane(Body) is { } body) Jolt.Of(body.Node).Shake();
    }

    /// <summary>
    /// Turns an idle gun a little. If it has not turned before, this only happens near the
    /// camera, because its pictures for all directions leave less room for those of the buildings.
    /// </summary>
    /// <param name="by">Angle in degrees.</param>
    public void TurnIdleGun(float by)
    {
        const float Speed = 50, Near = 7;
        var camera = CameraController.instance!;
        bool isNear = camera.GetCameraZoomFactor() <= Near && camera.IsPointInCameraView(_parent.GetTransformCenterPoint());
        if ((_aims || isNear) && GetRenderPlane(Body) is { } gun && _parent.App.Scene.Ask($"{Whole}/aim").IsReady)
            Aim(gun.Node.Heading + by, MathF.Abs(by) / Speed);
    }

    /// <summary>Turns a gun. Its pictures for all directions are only loaded when it turns for the first time.</summary>
    public void Aim(float heading, float seconds = 0.2f)
    {
        if (GetRenderPlane(Body) is not { } gun) return;
        if (!_aims)
        {
            _aims = true;
            UpdateSprite();
        }
        _parent.turretHelper?.TurnOperators(heading);
        float from = gun.Node.Heading, way = MathF.IEEERemainder(heading - from, 360);
        _turn?.Cancel();
        _turn = _parent.Tween(0, 1, seconds, part => gun.Node.Heading = from + way * part);
    }

    /// <summary>Shows a ring on the ground that indicates the side of a fighting unit, and makes the unit visible in the dark.</summary>
    /// <param name="color">Null for no ring. A transparent colour results in a coloured shadow only.</param>
    public void ShowRing(Color? color)
    {
        _ring = color;
        if (Thing is not { } thing) return;
        bool isFight = color is { A: >= 1 };
        (thing.IsLit, thing.ShinesThrough) = (isFight, isFight && color != Foes);
        thing.Ring = _isUp ? default : color ?? default;
    }

    /// <summary>Lets a unit fall from a low height.</summary>
    public void DropUnitEffect() => Fly(from: 1, to: 0, seconds: 0.1f, delay: 0);

    /// <summary>Moves a flying unit to a height: up when it sets out, down when it waits.</summary>
    public void FlyTo(float height) => Fly(Thing?.Lift ?? 0, height, seconds: 0.5f, delay: 0.5f);

    /// <summary>Places a unit on a roof or at a gun, or back on the ground if the height is 0.</summary>
    /// <param name="aside">Distance in cells to the right, as seen by the player.</param>
    public void PlaceOnBuilding(float height, float aside = 0)
    {
        if (Thing is not { } thing) return;
        _spring?.Cancel();
        Shift(default);
        RandomizeOrigin(height == 0);
        // towards the player, otherwise the centre of the building would hide the unit
        if (height > 0) thing.Position += new Vector3(0.25f + aside, 0, 0.25f - aside);
        thing.Lift = height;
        _isUp = height > 0;
        ShowRing(_ring); // a unit on a building has no ring, because it would be far below the unit
        _parent.uiHelper.OnMoveToCell();
    }

    /// <summary>Animates a jump to the place where the unit already is.</summary>
    /// <param name="away">Vector in cells from the unit's position to the start of the jump.</param>
    /// <param name="height">Height at which the jump starts.</param>
    public void JumpFrom(Vector3 away, float height)
    {
        const float Seconds = 0.4f, Arc = 0.7f;
        if (Thing is not { } thing) return;
        float end = thing.Lift;
        _spring?.Cancel();
        _spring = _parent.Tween(0, 1, Seconds, part =>
        {
            Shift(away * (1 - part));
            thing.Lift = part < 1 ? float.Lerp(height, end, part) + Arc * MathF.Sin(part * MathF.PI) : end;
            _parent.uiHelper.OnMoveToCell();
        }, Ease.Linear);
    }

    /// <summary>Lets a unit fall together with the building on which it stands.</summary>
    public void FallDown()
    {
        _isUp = false;
        ShowRing(_ring);
        Fly(Thing?.Lift ?? 0, to: 0, seconds: 1, delay: 0);
    }

    /// <summary>Fades the item in or out, for example when a person uses a door.</summary>
    public void Fade(bool isSeen, float seconds)
    {
        _fade?.Cancel();
        if (Thing is { } thing)
            _fade = _parent.Tween(thing.Tint.A, isSeen ? 1 : 0, seconds, alpha => thing.Tint = thing.Tint with { A = alpha }, Ease.Linear);
    }

    /// <summary>Moves a unit to a random position within its cell, so that crowds don't stand in straight lines.</summary>
    /// <param name="radomize">If false, the unit moves back to the centre of the cell.</param>
    public void RandomizeOrigin(bool radomize)
    {
        if (Thing is not { } thing) return;
        var (middle, dice) = (_parent.GetSize() / 2, _parent.App.Dice);
        thing.Position = middle + _shift + (radomize ? new Vector3(dice.Between(-0.25f, 0.25f), 0, dice.Between(-0.25f, 0.25f)) : default);
        _stance = _goal = default;
    }

    void Shift(Vector3 by)
    {
        foreach (var plane in _renderPlanes.Values) plane.Node.Position += by - _shift;
        _renderPrefab?.Node.Position += by - _shift;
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
            _parent.uiHelper.OnMoveToCell();
        }).Delay(delay);
    }
}
