using Catalogue;

namespace Game;

public sealed class TransitionWindowOptions : ClosableWindowOptions
{
    /// <summary>
    /// The mode of the scene that is coming: "PLAY", "EDIT_BASE", "VISIT", "ATTACK", "BOSS_FIGHT", "MISSIONS", "REPLAY" or "DEFAULT".
    /// </summary>
    public string transitionType = "DEFAULT";

    /// <summary>Puts whom the player is about to meet there between the doors and the bar; null for nobody.</summary>
    public Func<Box, ITransitionGuest>? guest;
}

/// <summary>Has something to say while a scene loads.</summary>
public interface ITransitionGuest
{
    /// <summary>The player has had time for it, or does not want to hear it.</summary>
    bool IsRead { get; }
}

/// <summary>Two doors that slam shut over one scene and open on the next, with something to read in between.</summary>
public sealed class TransitionWindowCtrl : ClosableWindowCtrl, ITakesBackKey
{
    ITransitionGuest? _guest;

    [Part] public Box Guest;
    [Part] public Label LoadingStatus;
    [Part] public ProgressBarCtrl LoadingProgressBar;
    [Part] public TipsCtrl TipMessages;
    [Part] public PosterCtrl BackgroundImageAssetLeft, BackgroundImageAssetRight;

    public static TransitionWindowCtrl? instance => Single<TransitionWindowCtrl>.It;

    public BackKeyTurn BackKeyTurn => BackKeyTurn.SceneOnItsWay;

    /// <summary>There is nothing on it for which the player should have time.</summary>
    public bool IsRead => _guest?.IsRead != false;

    public override void SetOptions(BaseComponentOptions? options)
    {
        Single<TransitionWindowCtrl>.It = this;
        base.SetOptions(options);
        if (options is not TransitionWindowOptions own) return;
        LoadingStatus.Text = "";
        LoadingProgressBar.progress = 0;
        BackgroundImageAssetLeft.Poster = BackgroundImageAssetRight.Poster = GetTransitionBackground(own.transitionType);
        PosterShelf.instance.ReadAhead("");
        ShowTips(own.transitionType);
        _guest = own.guest?.Invoke(Guest);
    }

    /// <summary>Nothing can be left before it is there.</summary>
    public override void OnClickAndroidBack() { }

    public void SetProgress(float progress) => LoadingProgressBar.AnimateProgress(progress, 0.5f);

    /// <summary>Of a file.</summary>
    public void SetDownloadProgress(float progress) => SetProgress(progress);

    public void SetProgressLabel(string label) => LoadingStatus.Text = label;

    /// <summary>The doors are on their way.</summary>
    public void OnWoosh() => UiSounds.Play("woosh_fast");

    /// <summary>They have met.</summary>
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

    /// <summary>One after the other from the configured list, also from one run of the game to the next.</summary>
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
