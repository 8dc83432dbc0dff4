using Catalogue;

namespace Game;

/// <summary>Somebody of the cast talks to the player, who taps to go on or picks an answer.</summary>
public sealed class DealerMessageWindowCtrl : ClosableWindowCtrl, ITakesBackKey, IWindowMoments
{
    /// <summary>Units from outside the screen.</summary>
    const float Way = 420;

    [Part] public Box Mask, FullScreenButton, Bubble, Character, CharacterRight;
    [Part] public PosterCtrl CharacterImage, CharacterImageRight;

    /// <summary>Somebody whose picture does not come with the game.</summary>
    [Part] public ImageItemCtrl CharacterImageItemLeft;
    [Part] public Label CharacterNameLeft, CharacterNameRight;

    Routine? _autoCloseTimeout;

    /// <summary>The one that was opened last.</summary>
    public static DealerMessageWindowCtrl? instance => Single<DealerMessageWindowCtrl>.It;

    /// <summary>That of the layer he speaks on: his questions lie under the menus, the rest over them.</summary>
    public BackKeyTurn BackKeyTurn => Node.Up<SceneOverlayManager>() is null ? BackKeyTurn.TutorialLayer : BackKeyTurn.SceneLayer;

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

    /// <summary>The names of those who speak hang on what they say.</summary>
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

    /// <summary>The player has read it.</summary>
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
        Character.Offset = new(-Way * part, 0);
        CharacterRight.Offset = new(Way * part, 0);
    }, ease).InRealTime();
}
