using Catalogue;

namespace Game;

public sealed class TransitionWindowOptions : ClosableWindowOptions
{
    /// <summary>Mode of the next scene: "PLAY", "EDIT_BASE", "VISIT", "ATTACK", "BOSS_FIGHT", "MISSIONS", "REPLAY" or "DEFAULT".</summary>
    public string transitionType = "DEFAULT";

    /// <summary>
    /// Creates a picture of the person whom the player is about to meet, in
    /// the given box between the doors and the progress bar. Null for none.
    /// </summary>
    public Func<Box, ITransitionGuest>? guest;
}

/// <summary>A person who says something to the player while a scene is being loaded.</summary>
public interface ITransitionGuest
{
    /// <summary>True if the player has had enough time to read the message, or has skipped it.</summary>
    bool IsRead { get; }
}

/// <summary>
/// Transition between two scenes: two doors close in front of the old
/// scene, and open when the next one is ready. Tips are shown in between.
/// </summary>
public sealed class TransitionWindowCtrl : ClosableWindowCtrl, ITakesBackKey
{
    ITransitionGuest? _guest;

    [Part] public Box Guest;
    [Part] public Label LoadingStatus;
    [Part] public ProgressBarCtrl LoadingProgressBar;
    [Part] public TipsCtrl TipMessages;
    [Part] public PosterCtrl BackgroundImageAssetLeft, BackgroundImageAssetRight;

    public static TransitionWindowCtrl? instance => Single<TransitionWindowCtrl>.It;

    public BackKeyPriority BackKeyTurn => BackKeyPriority.Transition;

    /// <summary>True if the player has nothing left to read, so that the doors can open.</summary>
    public bool IsRead => _guest?.IsRead != false;

    public override void SetOptions(BaseComponentOptions? options)
    {
        Single<TransitionWindowCtrl>.It = this;
        base.SetOptions(options);
        if (options is not TransitionWindowOptions own) return;
        LoadingStatus.Text = "";
        LoadingProgressBar.progress = 0;
        BackgroundImageAssetLeft.Poster = BackgroundImageAssetRight.Poster = GetTransitionBackground(own.transitionType);
        PosterCache.instance.Preload("");
        ShowTips(own.transitionType);
        _guest = own.guest?.Invoke(Guest);
    }

    /// <summary>Ignores the back key, because the next scene can't be left before it is ready.</summary>
    public override void OnClickAndroidBack() { }

    public void SetProgress(float progress) => LoadingProgressBar.AnimateProgress(progress, 0.5f);

    /// <summary>Sets the progress of a file.</summary>
    public void SetDownloadProgress(float progress) => SetProgress(progress);

    public void SetProgressLabel(string label) => LoadingStatus.Text = label;

    /// <summary>Called when the doors begin to close or to open.</summary>
    public void OnWoosh() => UiSounds.Play("woosh_fast");

    /// <summary>Called when the doors collide.</summary>
    public void OnTransitionSmash() => UiSounds.Play("transition_smash");

    void ShowTips(string transitionType)
    {
        string text = Util.GetStr(Items.instance.GetGroupItem("TRANSITION_TIPS", "TIPS_" + transitionType)?.data, ["LEN", "v"])!;
        string[] tips =
            [.. text.Split("<br/>").Select(static tip => Util.DecodeEncodedNonAsciiCharacters(tip)!.ReplaceLineEndings("").Trim())];
        TipMessages.Show(tips, App.Dice.Below(tips.Length));
    }

    static string GetTransitionBackground(string transitionType) => transitionType switch
    {
        "ATTACK" => "SPLASH_BG",
        "MISSIONS" => "MOB_RECRUIT_BG",
        "REPLAY" => "AMMO_TRAIN_BG",
        "BOSS_FIGHT" => "MANSION_BG",
        "PLAY" => TakeNextBackground(),
        _ => "MARKET_BG",
    };

    /// <summary>
    /// Next picture from the configured list. The position in the list is stored, so that the order continues after a restart.
    /// </summary>
    public static string NextBackground => Backgrounds is { Length: > 0 } names ? names[Next(names.Length)] : "AMMO_TRAIN_BG";

    static string[] Backgrounds => Items.instance.GetGameConfig("TBGN", "").Split(',', StringSplitOptions.RemoveEmptyEntries);

    static string TakeNextBackground()
    {
        string name = NextBackground;
        if (Backgrounds.Length > 0) LocalStore.instance.SetLocalSetting("tbgn", Next(Backgrounds.Length));
        return name;
    }

    static long Next(int count) => LocalStore.instance.GetLocalSetting("tbgn", -1) + 1 is >= 0 and var next && next < count ? next : 0;
}
