using Catalogue;

namespace Game;

/// <summary>A character talks to the player, who taps to continue or selects an answer.</summary>
public sealed class DealerMessageWindowCtrl : ClosableWindowCtrl, ITakesBackKey, IWindowAnimationEvents
{
    /// <summary>Distance in units that the characters move when they slide in from outside the screen.</summary>
    const float SlideDistance = 420;

    [Part] public Box Mask, FullScreenButton, Bubble, Character, CharacterRight;
    [Part] public PosterCtrl CharacterImage, CharacterImageRight;

    /// <summary>Shows a character whose picture is loaded from an address instead of the game's files.</summary>
    [Part] public ImageItemCtrl CharacterImageItemLeft;
    [Part] public Label CharacterNameLeft, CharacterNameRight;

    Routine? _autoCloseTimeout;

    /// <summary>The window that was opened last.</summary>
    public static DealerMessageWindowCtrl? instance => Single<DealerMessageWindowCtrl>.It;

    /// <summary>Depends on the layer of the window: questions are below the menus, other messages above them.</summary>
    public BackKeyPriority BackKeyTurn =>
        Node.Up<SceneOverlayManager>() is null ? BackKeyPriority.TutorialLayer : BackKeyPriority.SceneLayer;

    public override void SetOptions(BaseComponentOptions? options)
    {
        Single<DealerMessageWindowCtrl>.It = this;
        base.SetOptions(options);
        if (options is not DealerMessageWindowOptions own) return;
        CharacterImageItemLeft.SetUrl(own.characterImageUrlLeft);
        string face = own.characterImageUrlLeft is null ? own.characterImageSpriteNameLeft ?? "girl_default" : "";
        Fill(Character, CharacterImage, CharacterNameLeft, face, own.characterNameLeft);
        Fill(CharacterRight, CharacterImageRight, CharacterNameRight, own.characterImageSpriteNameRight, own.characterNameRight);
        Character.Scale = CharacterRight.Scale = own.characterPosition == "full_height" ? new(1.3f, 1.3f, 1) : Vector3.One;
        Bubble.Visible = false;
        if (own.animateDealerIn) SlideCharacters(1, 0, Ease.BackOut);
        Speak(own);
        CloseButton!.Active = own.showCloseButton;
        FullScreenButton.Active = own.isFullScreenButton;
        Mask.Active = own.enableMask;
        if (own.autoCloseTimeout > 0)
            _autoCloseTimeout = (Main.instance ?? (Component)this).After(own.autoCloseTimeout, OnClickContinueButton);
    }

    /// <summary>
    /// Shows the bubble, which stays hidden until it has content, because the name tags of the characters are attached to it.
    /// </summary>
    public override void RenderWidgetItems(IReadOnlyList<ClosableWindowOptionsWidget> items)
    {
        base.RenderWidgetItems(items);
        Bubble.Visible = true;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Character.Pivot = CharacterRight.Pivot = new(0.5f, 0);
    }

    /// <summary>Called when the player has read the message.</summary>
    public void OnClickContinueButton()
    {
        if (IsGone || IsWindowCloseCalled()) return;
        if (GetOptions<DealerMessageWindowOptions>()?.buttonClickCallback is { } callback)
        {
            _autoCloseTimeout?.Stop();
            callback(this);
        }
        else Close();
    }

    public override void OnClickAndroidBack() => OnClickContinueButton();

    public override void OnClickCloseButton()
    {
        base.OnClickCloseButton();
        CloseButton!.Active = false;
    }

    public void OnBeginHideAnimation()
    {
        if (GetOptions<DealerMessageWindowOptions>() is { animateDealerOut: true }) SlideCharacters(0, 1, Ease.QuadIn);
    }

    protected override void OnClosing()
    {
        _autoCloseTimeout?.Stop();
        if (GetOptions<DealerMessageWindowOptions>()?.voiceOver is not null) SoundController.instance.StopTutorialAudioSource();
    }

    static void Fill(Box character, PosterCtrl picture, Label tag, string? sprite, string name)
    {
        character.Active = sprite is not null;
        picture.Poster = sprite ?? "";
        (tag.Text, tag.Active) = (name.ToUpperInvariant(), name != "" && sprite is not null);
    }

    static void Speak(DealerMessageWindowOptions options)
    {
        if (options.voiceOver is { } voice)
            SoundController.instance.PlaySoundAsset(Items.instance.GetGroupItem("TUTORIAL_SOUND_ASSETS", voice),
                at: null, isSceneSound: false, isTutorial: true);
        else SoundController.instance.Play(options.characterSound);
    }

    void SlideCharacters(float from, float to, Ease ease) => Tween(from, to, 0.35f, part =>
    {
        Character.Offset = new(-SlideDistance * part, 0);
        CharacterRight.Offset = new(SlideDistance * part, 0);
    }, ease).InRealTime();
}
