using Catalogue;

namespace Game;

/// <summary>
/// A hand that points at a control, optionally with a character who explains it. All taps pass through to the controls below.
/// </summary>
public sealed class TutorialWindowMessageItemCtrl : ClosableWindowCtrl
{
    /// <summary>
    /// Seconds between two taps of the animated hand, seconds between two searches for the best position, and tilt of the hand in degrees.
    /// </summary>
    const float Beat = 1.1f, Look = 0.4f, Lean = 26;

    /// <summary>Position of the fingertip relative to the centre of the upright hand's picture.</summary>
    static readonly Vector2 Fingertip = new(-14, 58);

    [Part] public Box Content, Hand, Speaker, CharacterMessageContainer;
    [Part] public Image Wave, CharacterLeft;
    [Part] public PosterCtrl CharacterImageLeft;
    [Part] public Label Message, CharacterMessage, CharacterNameLeft;

    PointerPlacement? _room;
    int _tapsLeft;
    float _turn;
    Vector2 _words;
    double _looked = double.NegativeInfinity;

    public static TutorialWindowMessageItemCtrl? instance => Single<TutorialWindowMessageItemCtrl>.It;

    /// <summary>Control at which the hand points. Null once it has been destroyed.</summary>
    public Box? Target => GetOptions<TutorialWindowMessageItemOptions>()?.target.OrNull();

    public override void SetOptions(BaseComponentOptions? options)
    {
        Single<TutorialWindowMessageItemCtrl>.It = this;
        base.SetOptions(options);
        if (options is not TutorialWindowMessageItemOptions own) return;
        _tapsLeft = own.clickCount;
        (Message.Text, Message.Active) = (own.message ?? "", own.message is not null);
        CharacterImageLeft.Poster = own.characterImageSpriteNameLeft ?? "";
        CharacterLeft.Active = own.characterImageSpriteNameLeft is not null;
        (CharacterMessage.Text, CharacterNameLeft.Text) = (own.characterMessage ?? "", own.characterNameLeft.ToUpperInvariant());
        CharacterMessageContainer.Active = own.characterMessage is not null;
        SoundController.instance.PlayWindowOpened("woosh_quick");
        if (own.message is not null) UiSounds.Play("message_pop");
        if (own.voiceOver is { } voice)
            SoundController.instance.PlaySoundAsset(Items.instance.GetGroupItem("TUTORIAL_SOUND_ASSETS", voice),
                at: null, isSceneSound: false, isTutorial: true);
        if (own.autoCloseTimeout > 0) After(own.autoCloseTimeout, TapTarget);
        Node.LayoutNow(); // the best side depends on the size
        Follow();
    }

    public override void OnClickAndroidBack() => Finish();

    /// <summary>Emphasises the pointer after a tap in the wrong place.</summary>
    public void Insist()
    {
        UiSounds.Play(UiSounds.Refused, gap: 0.5f);
        Content.Tween(1.5f, 1, 0.4f, size => Content.Scale = new(size, size, 1), Ease.BackOut).InRealTime();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        App.Pointer.Clicked += OnClicked;
    }

    protected override void OnUpdate()
    {
        if (IsWindowCloseCalled() || GetOptions<TutorialWindowMessageItemOptions>() is not { } own) return;
        if (own.closeOnOutsideClick && App.Pointer.WentUp) Finish();
        Follow();
        float part = (float)(App.Clock.RealTime % Beat) / Beat, away = MathF.Max(0, MathF.Cos(part * MathF.Tau)) * 16;
        var finger = Vector2.Transform(Vector2.UnitY, Hand.Rotation);
        Hand.Offset = -Vector2.Transform(Fingertip, Hand.Rotation) - finger * away;
        float wave = Math.Clamp((part - 0.25f) / 0.6f, 0, 1);
        Wave.Scale = new(0.4f + wave * 0.8f);
        Wave.Alpha = 1 - wave * wave;
    }

    protected override void OnClosing()
    {
        if (GetOptions<TutorialWindowMessageItemOptions>()?.voiceOver is not null) SoundController.instance.StopTutorialAudioSource();
        if (instance == this) Single<TutorialWindowMessageItemCtrl>.It = null;
    }

    /// <summary>Moves the hand, the text and the speaker to the target, or closes the pointer if the target has gone.</summary>
    void Follow()
    {
        if (GetOptions<TutorialWindowMessageItemOptions>()?.target.OrNull() is not { ActiveInTree: true } target)
        {
            Close();
            return;
        }
        var seen = Node.ToLocal(target.ToWorld(new(target.Area.Center, 0)));
        Vector2 at = new Vector2(seen.X, seen.Y) - Node.Area.Center, half = target.Size / 2;
        if (App.Clock.RealTime >= _looked + Look) TakeSide(at, half);
        Content.Offset = PointerPlacement.TipAt(at, half, _turn);
        Hand.Rotation = PointerPlacement.TurnBy(_turn);
        Message.Offset = _room!.KeepInView(at + _words, Message.Size);
        PlaceSpeaker(at.Y + half.Y);
    }

    /// <summary>
    /// Chooses the side from which the hand points, and the position of its text, so that they cover as little as possible.
    /// </summary>
    void TakeSide(Vector2 target, Vector2 half)
    {
        _looked = App.Clock.RealTime;
        float lean = target.X > Node.Size.X * 0.3f ? -Lean : Lean;
        float above = 180 - lean, below = lean;
        _room ??= new(Node);
        _room.CollectVisibleControls(Message);
        const float Gap = 6, Line = 44; // Line: height of a possible line of text above the target
        float away = half.Y + Gap + Message.Size.Y / 2;
        if (Message.Active) _words = _room.PlaceWords(target, Message.Size, [new(0, away), new(0, -away), new(0, away + Line)]);
        _turn = _room.Find(target, half, target.Y < Node.Size.Y * -0.25f
            ? [above, 90, -90, below, 135, -135, 45, -45] : [below, 90, -90, above, 45, -45, 135, -135], _turn);
    }

    /// <summary>
    /// Puts the speaker into the lower corner where nothing is covered. If the hand points at the middle of
    /// the lower edge, only the speech bubble moves up, just far enough to clear the hand and its target.
    /// </summary>
    /// <param name="edge">Upper edge of the target, relative to the centre of the screen.</param>
    void PlaceSpeaker(float edge)
    {
        const float Hand = 135, Palm = 110, Gap = 12; // size of the hand above the fingertip and beside it, and distance to the target
        float right = Node.Size.X - Speaker.Size.X, top = Speaker.Size.Y - Node.Size.Y / 2 + Hand;
        bool isFree = Content.Offset.Y > top || Content.Offset.X - Hand > Speaker.Size.X - Node.Size.X / 2;
        bool isLeft = !isFree && Content.Offset.X + Palm < right - Node.Size.X / 2;
        Speaker.Offset = new(isLeft ? right : 0, 0);
        bool isBelow = MathF.Abs(_turn) < 90;
        float above = (isBelow ? edge + Gap : Content.Offset.Y + Hand) + Node.Size.Y / 2 - CharacterMessageContainer.Margin.Bottom;
        CharacterMessageContainer.Offset = new(0, isFree || isLeft ? 0 : MathF.Max(0, above));
    }

    /// <summary>
    /// Counts a tap on the target or on a control within it. The tapped control may have been destroyed by its own click handler.
    /// </summary>
    void OnClicked(Box box)
    {
        if (IsWindowCloseCalled() || GetOptions<TutorialWindowMessageItemOptions>()?.target is not { } target) return;
        for (Node? node = box; node is not null; node = node.Parent)
        {
            if (node != target) continue;
            if (--_tapsLeft <= 0) Finish();
            return;
        }
    }

    void TapTarget()
    {
        if (Target is not { } target || !App.Pointer.Click(target)) Finish();
    }

    void Finish()
    {
        if (IsGone || IsWindowCloseCalled()) return;
        Close();
        GetOptions<TutorialWindowMessageItemOptions>()?.callback?.Invoke();
    }
}
