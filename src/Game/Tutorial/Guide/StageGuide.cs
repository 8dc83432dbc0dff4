namespace Game;

/// <summary>
/// Guides a new player through one stage of the tutorial. Destroying this component removes its dialogue and pointer,
/// so a stage can be left at any time. The current hint is not stored: the guide always points at the last hint that
/// can be reached. If the player closes a window or does something else first, the guide continues correctly.
/// </summary>
public sealed class StageGuide : Component, IClickGuard
{
    /// <summary>Seconds between two updates, and seconds until the pointer returns to a target that has been tapped.</summary>
    const float UpdateInterval = 0.1f, PointerDelay = 0.7f;

    /// <summary>
    /// Seconds for a camera movement to a building, and seconds for which the player can look elsewhere before the camera moves back.
    /// </summary>
    const float CameraSeconds = 2, CameraReturnDelay = 4;

    readonly HashSet<string> _said;
    readonly HashSet<GuideHint> _tappedOnce = [];
    GuideHint[] _way = [];
    GuideHint? _hint;
    Box? _target;
    SIC_GuideMarkCtrl? _mark;
    double _tapped = double.NegativeInfinity, _seen, _found;

    /// <param name="said">Lines and steps that were already shown since the game started. They are not repeated.</param>
    public StageGuide(HashSet<string> said) => _said = said;

    /// <summary>Control at which the pointer currently points. Null without a pointer.</summary>
    public Box? Target => TutorialWindowMessageItemCtrl.instance is not null ? _target.OrNull() : null;

    static SceneController Scene => SceneController.instance!;

    /// <summary>Shows several lines of dialogue, each on a page of its own.</summary>
    public Wait Say(params string[] lines)
    {
        return Run(All());

        IEnumerator<Wait> All()
        {
            foreach (string line in lines)
            {
                if (!_said.Add(line)) continue;
                HidePointer();
                yield return Run(DialoguePage.Of(line).Say(sound: "gf_uh"));
            }
        }
    }

    /// <summary>Allows a line to be shown again.</summary>
    public void AllowRepetition(string line) => _said.Remove(line);

    /// <summary>Points at the targets of a sequence of hints, until a condition is met.</summary>
    public Wait Lead(Func<bool> isDone, params GuideHint[] way)
    {
        return Run(All());

        IEnumerator<Wait> All()
        {
            _found = App.Clock.RealTime;
            while (!isDone())
            {
                Follow(way);
                yield return Wait.Seconds(UpdateInterval);
            }
            HidePointer();
        }
    }

    /// <summary>
    /// Returns true if a tap on a control has its normal effect. While the
    /// pointer is shown, this is limited to its target and to windows above it.
    /// </summary>
    public bool Allows(Box box)
    {
        if (Target is not { } target || _hint is not { AllowsOtherTaps: false } hint) return true;
        if ((IsWithin(box, target) ? hint : SkipSelectedCard(hint, box)) is { } tapped)
        {
            if (tapped.TapAction is null) return true;
            ApplyTapAction(tapped);
            return false;
        }
        if (LayerOf(box) > LayerOf(target) || box.Up<TopBarCtrl>()?.MenuButton == box) return true; // the menu always works
        Insist();
        return false;
    }

    /// <summary>Returns true if a tap in the scene has its normal effect.</summary>
    /// <param name="item">Tapped item. Null for the ground.</param>
    public bool Admits(SceneItemBaseCtrl? item)
    {
        if (Target is null || _hint is not { AllowsOtherTaps: false } hint) return true;
        if (hint.House?.Invoke() is not { } house || item?.instanceId != house)
        {
            Insist();
            return false;
        }
        _tapped = App.Clock.RealTime;
        HidePointer();
        if (hint.TapAction is null) return true;
        ApplyTapAction(hint);
        return false;
    }

    protected override void OnCreate()
    {
        Single<IClickGuard>.It = this;
        foreach (string face in DialoguePage.Faces) PosterCache.instance.Acquire(face); // keeps the portraits loaded
    }

    protected override void OnDestroy()
    {
        foreach (string face in DialoguePage.Faces) PosterCache.instance.Release(face);
        HidePointer();
        _mark.OrNull()?.Close();
    }

    /// <summary>
    /// If the pointer shows a card that is already selected, the player can continue without tapping it.
    /// Returns the next hint if the player has tapped its target, and null otherwise.
    /// </summary>
    GuideHint? SkipSelectedCard(GuideHint card, Box tapped)
    {
        if (card.Once is null || FindLast(_way) is not var (next, target) || !IsWithin(tapped, target)) return null;
        _tappedOnce.Add(card);
        _tapped = App.Clock.RealTime;
        HidePointer();
        return next;
    }

    void Follow(GuideHint[] way)
    {
        _way = way;
        if (FindNext(way) is not var (hint, target))
        {
            HidePointer();
            DeselectWhenIdle();
            return;
        }
        _found = App.Clock.RealTime;
        bool isShown = TutorialWindowMessageItemCtrl.instance is not null && target == _target;
        if (isShown) ReturnToTarget(hint, target);
        else if (target != _target || App.Clock.RealTime > _tapped + PointerDelay) Show(hint, target);
    }

    /// <summary>
    /// Returns the last hint whose target can be reached. Hints with a control that has to be tapped once take precedence.
    /// </summary>
    (GuideHint Hint, Box Target)? FindNext(GuideHint[] way)
    {
        foreach (var hint in way)
            if (hint.Once is not null && !_tappedOnce.Contains(hint) && hint.Once() is { IsReachable: true } card) return (hint, card);
        return FindLast(way);
    }

    (GuideHint Hint, Box Target)? FindLast(GuideHint[] way)
    {
        for (int i = way.Length - 1; i >= 0; i--) if (Find(way[i]) is { } target) return (way[i], target);
        return null;
    }

    /// <summary>Deselects a building if the player has selected the wrong one and does nothing for a while.</summary>
    void DeselectWhenIdle()
    {
        bool isIdle = !SceneVisibility.HasWindow && !App.Pointer.IsDown
            && Scene is { sceneMode: SceneModes.Play, eventsHelper: { selectedItem: not null, buyItem: null } };
        if (!isIdle) _found = App.Clock.RealTime;
        else if (App.Clock.RealTime > _found + CameraReturnDelay) Scene.eventsHelper.SetSelectedItem(null);
    }

    /// <summary>Moves the camera back to the target if it has been out of view for a while.</summary>
    void ReturnToTarget(GuideHint hint, Box target)
    {
        var at = target.ToWorld(new(target.Area.Center, 0));
        bool isInView = MathF.Abs(at.X) < App.Screen.Pixels.X / 2 && MathF.Abs(at.Y) < App.Screen.Pixels.Y / 2;
        if (isInView || App.Pointer.IsDown) _seen = App.Clock.RealTime;
        if (App.Clock.RealTime < _seen + CameraReturnDelay) return;
        _seen = App.Clock.RealTime;
        LookAt(hint);
    }

    static void LookAt(GuideHint hint)
    {
        const float Glance = 0.5f;
        if (hint.House?.Invoke() is { } house) MoveCameraTo(house, hint.Zoom);
        else if (hint.Place?.Invoke() is { } place) CameraController.instance!.FocusToPosition(place, Glance);
    }

    Box? Find(GuideHint hint)
    {
        if (hint.RequiredBuilding is not null && Scene.eventsHelper.selectedItem?.instanceId != hint.RequiredBuilding()) return null;
        if (hint.House is not null)
            return hint.House() is { } house && (Scene.sceneMode is SceneModes.Attack or SceneModes.Missions || IsHoodFree)
                && Scene.itemsHelper.GetSceneItem(house) is { } item ? Mark(item) : null;
        // markers in the scene are not touchable, and therefore never reachable
        return hint.Button?.Invoke() is { } button && (button.IsReachable || !button.Touchable) ? button : null;
    }

    /// <summary>True if the player's own hood is shown, without an open window or a selected building.</summary>
    public static bool IsHoodFree =>
        Scene is { sceneMode: SceneModes.Play, eventsHelper: { selectedItem: null, buyItem: null } } && !SceneVisibility.HasWindow;

    Box Mark(SceneItemBaseCtrl item)
    {
        if (_mark.OrNull() is { } mark && mark.Parent == item) return mark.Node;
        _mark.OrNull()?.Close();
        _mark = Scene.uiHelper.Create(Templates.SIC_GuideMark, item);
        return _mark.Node;
    }

    void Show(GuideHint hint, Box target)
    {
        (_hint, _target, _seen) = (hint, target, App.Clock.RealTime);
        if (hint.Place?.Invoke() is not { } place || !CameraController.instance!.IsPointInCameraView(place)) LookAt(hint);
        bool isNew = hint.Line is { } line && _said.Add(line);
        var page = isNew ? DialoguePage.Of(hint.Line!) : null;
        if (hint.Step is { } step && _said.Add($"{step}")) TutorialManager.instance.Track(step.Number, step.Name);
        hint.Shown?.Invoke();
        TutorialManager.instance.ShowPointer(new()
        {
            target = target,
            message = hint.Count?.Invoke() ?? hint.Message,
            characterMessage = page?.Words,
            characterImageSpriteNameLeft = page?.Portrait,
            characterNameLeft = page?.Speaker ?? "",
            voiceOver = page?.Voice ?? (hint.Voice is { } voice && _said.Add(voice) ? voice : null),
        }, () =>
        {
            _tapped = App.Clock.RealTime;
            _tappedOnce.Add(hint);
        });
    }

    /// <summary>Moves the camera to a building.</summary>
    public static void MoveCameraTo(string house, float zoom)
    {
        var camera = CameraController.instance!;
        camera.FollowSceneItem(null, 0);
        camera.ZoomTo(zoom, CameraSeconds);
        camera.FocusToTarget(Scene.itemsHelper.GetSceneItem(house), CameraSeconds);
    }

    void ApplyTapAction(GuideHint hint)
    {
        HidePointer();
        _tapped = App.Clock.RealTime;
        hint.TapAction!();
    }

    static void HidePointer() => TutorialManager.HidePointer();

    /// <summary>Emphasises the pointer after a tap in the wrong place.</summary>
    static void Insist()
    {
        Single<ClickFilter>.It?.ShowWave();
        TutorialWindowMessageItemCtrl.instance?.Insist();
    }

    static bool IsWithin(Node? node, Node box)
    {
        while (node is not null && node != box) node = node.Parent;
        return node is not null;
    }

    /// <summary>Returns the index of the node's screen layer. Higher ones are drawn above.</summary>
    int LayerOf(Node node)
    {
        while (node.Parent is { } above && above != App.Screen) node = above;
        return node.Index;
    }
}
