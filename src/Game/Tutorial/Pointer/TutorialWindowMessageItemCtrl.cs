using Catalogue;

namespace Game;

/// <summary>
/// A hand that shows where to tap, and somebody who says why. It lets every tap through, so the player presses the real thing;
/// nothing is darkened, and everything else can be tapped too.
/// </summary>
public sealed class TutorialWindowMessageItemCtrl : ClosableWindowCtrl
{
    /// <summary>Seconds from tap to tap and from look to look at what the hand covers, and degrees that it leans.</summary>
    const float Beat = 1.1f, Look = 0.4f, Lean = 26;

    /// <summary>Of the upright glove, in units from its middle.</summary>
    static readonly Vector2 Fingertip = new(-14, 58);

    [Part] public Box Content, Hand, Speaker, CharacterMessageContainer;
    [Part] public Image Wave, CharacterLeft;
    [Part] public PosterCtrl CharacterImageLeft;
    [Part] public Label Message, CharacterMessage, CharacterNameLeft;

    HandRoom? _room;
    int _tapsLeft;
    float _turn;
    Vector2 _words;
    double _looked = double.NegativeInfinity;

    /// <summary>The one on the screen.</summary>
    public static TutorialWindowMessageItemCtrl? instance => Single<TutorialWindowMessageItemCtrl>.It;

    /// <summary>What it points at.</summary>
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
        UiSounds.Play("woosh_quick");
        if (own.message is not null) UiSounds.Play("message_pop");
        if (own.voiceOver is { } voice)
            SoundController.instance.PlaySoundAsset(Items.instance.GetGroupItem("TUTORIAL_SOUND_ASSETS", voice),
                at: null, isSceneSound: false, isTutorial: true);
        if (own.autoCloseTimeout > 0) After(own.autoCloseTimeout, TapForHim);
        Node.LayoutNow(); // without a size it would take the side where it leaves the screen
        Follow();
    }

    public override void OnClickAndroidBack() => Finish();

    /// <summary>Somebody tapped beside it: here it is.</summary>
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

    /// <summary>Who speaks keeps out of the way: he stands on the other side of what he talks about.</summary>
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
        Content.Offset = HandRoom.TipAt(at, half, _turn);
        Hand.Rotation = HandRoom.TurnBy(_turn);
        Message.Offset = _room!.KeepInView(at + _words, Message.Size);
        PlaceSpeaker(at.Y + half.Y);
    }

    /// <summary>The hand comes from where there is room for it, and leaves the words readable.</summary>
    void TakeSide(Vector2 target, Vector2 half)
    {
        _looked = App.Clock.RealTime;
        float lean = target.X > Node.Size.X * 0.3f ? -Lean : Lean;
        float above = 180 - lean, below = lean;
        _room ??= new(Node);
        _room.LookRound(Message);
        const float Line = 44; // there may be a line of words above the target already
        float over = MathF.Max(62, half.Y + 20);
        if (Message.Active) _words = _room.PlaceWords(target, Message.Size, [new(0, over), new(0, -half.Y - 20), new(0, over + Line)]);
        _turn = _room.Find(target, half, target.Y < Node.Size.Y * -0.25f
            ? [above, 90, -90, below, 135, -135, 45, -45] : [below, 90, -90, above, 45, -45, 135, -135], _turn);
    }

    /// <summary>
    /// In the corner where he covers nothing. When the hand points into the middle of the lower edge, his words rise above it and what
    /// it shows, and no further.
    /// </summary>
    /// <param name="edge">The upper one of what is shown, counted from the middle.</param>
    void PlaceSpeaker(float edge)
    {
        const float Hand = 135, Palm = 110, Gap = 12; // of the hand, above the fingertip and beside it; and to what is shown
        float right = Node.Size.X - Speaker.Size.X, top = Speaker.Size.Y - Node.Size.Y / 2 + Hand;
        bool isFree = Content.Offset.Y > top || Content.Offset.X - Hand > Speaker.Size.X - Node.Size.X / 2;
        bool isLeft = !isFree && Content.Offset.X + Palm < right - Node.Size.X / 2;
        Speaker.Offset = new(isLeft ? right : 0, 0);
        bool isBelow = MathF.Abs(_turn) < 90;
        float above = (isBelow ? edge + Gap : Content.Offset.Y + Hand) + Node.Size.Y / 2 - CharacterMessageContainer.Margin.Bottom;
        CharacterMessageContainer.Offset = new(0, isFree || isLeft ? 0 : MathF.Max(0, above));
    }

    /// <summary>What was clicked may be gone already.</summary>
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

    void TapForHim()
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
