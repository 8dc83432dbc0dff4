using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>
/// The hour over the scene, and its weather. The hour is the player's own in his hood, unless he has chosen another; somebody
/// else's hood has that of its owner. Its colours are the engine's: one light for everything.
/// </summary>
public sealed class SC_DayNightHelper : SceneHelper
{
    const float HoursOfDay = 24;

    /// <summary>Seconds in which it begins or stops to rain.</summary>
    const float ChangeSeconds = 4;

    Items.ItemConf? _sceneConf;
    int _hourOnEffectChange = -1;
    Tween? _change;
    bool _isHome;

    /// <summary>The neutral colour: whoever has it looks as he is.</summary>
    public Color colorWhite => Color.White;

    /// <summary>The light of a place that has one of its own, such as a boss's hood; white for that of the hour.</summary>
    public Color colorTintOverride { get => parent.App.Scene.Glass; set => parent.App.Scene.Glass = value; }

    /// <summary>0 while all lamps are on, 1 in full daylight.</summary>
    public float currentLightRatio => 1 - Daylight.At(hourProgress * HoursOfDay).Lamps;

    /// <summary>0 is midnight, 0.5 noon.</summary>
    public float hourProgress { get; private set; }

    /// <summary>The scene that comes is the player's own hood, as the last one was.</summary>
    bool StaysHome => _isHome && parent.sceneMode.IsHome;

    bool IsNight => hourProgress is > 0.8f or < 0.2f;

    /// <summary>A newcomer's story begins at midnight. When he has won his first fight, it is the morning after.</summary>
    static bool IsFirstNight => Items.instance.GetTutorialStage(User.instance, User.instance.settings.tutorialStatus)
        is TutorialStage.Welcome or TutorialStage.BossFight;

    public override void Init(SceneController parent)
    {
        base.Init(parent);
        Main.instance!.OnTimerTick += FollowHour;
    }

    /// <summary>Between the hood and its editor the sky stays as it is.</summary>
    public void OnSceneUnload()
    {
        if (!StaysHome) ResetSceneEffects();
    }

    public void OnSceneLoadComplete(Items.ItemConf? sceneConf)
    {
        bool keepsWeather = StaysHome;
        _isHome = parent.sceneMode.IsHome;
        _sceneConf = sceneConf;
        if (!keepsWeather) _hourOnEffectChange = -1;
        colorTintOverride = parent.Place.Light
            ?? (Color.TryParse(Util.GetStr(parent.sceneUser?.bossFightConf?.data, ["C", "clr"]), out var tint) ? tint : colorWhite);
        float? there = _isHome && IsFirstNight ? 0 : parent.Place.Hour;
        if (there is { } hour) ApplyHourProgress(Launch.instance.Hour / HoursOfDay ?? hour, keepWeather: _isHome); // that night is dry
        else ApplyCurrentHourSettings(keepsWeather);
    }

    /// <summary>The player's own hour, or the one he has chosen. It counts in his hood, whatever he sees when he chooses it.</summary>
    /// <param name="toggle">The weather stays as it is.</param>
    public void ApplyCurrentHourSettings(bool toggle)
    {
        if (parent.Place.Hour is not null) return;
        bool isReal = LocalStore.instance.GetLocalSetting("stadnm", "1") == "1";
        ApplyHourProgress(isReal ? RealHourProgress : ChosenHourProgress ?? RealHourProgress, toggle);
    }

    /// <summary>Where the player is.</summary>
    public static float RealHourProgress =>
        (Launch.instance.Hour ?? (float)App.Current.Clock.Now.ToLocalTime().TimeOfDay.TotalHours) / HoursOfDay;

    /// <summary>The hour at which the player wants his hood to stand. Null when he has never chosen one.</summary>
    public static float? ChosenHourProgress
    {
        get => float.TryParse(LocalStore.instance.GetLocalSetting("stadnmv", ""), CultureInfo.InvariantCulture, out float hour)
            && hour is >= 0 and <= 1 ? hour : null;
        set => LocalStore.instance.SetLocalSetting("stadnmv", value?.ToString(CultureInfo.InvariantCulture) ?? "");
    }

    public void ApplyHourProgress(float progress, bool keepWeather)
    {
        hourProgress = progress;
        parent.App.Scene.Hour = progress * HoursOfDay;
        if (!keepWeather) EnableSceneEffect();
    }

    /// <summary>Rolls the weather anew, once for each full hour: a minute later it is still the same.</summary>
    public void EnableSceneEffect()
    {
        if (TutorialManager.instance.tutorialActive) ResetSceneEffects();
        int hour = (int)(hourProgress * HoursOfDay);
        if (_sceneConf is null || hour == _hourOnEffectChange || TutorialManager.instance.tutorialActive) return;
        _hourOnEffectChange = hour;
        string time = IsNight ? "ne" : "de";
        Weather rolled = new(Rain: Roll(time + "rain"), Snow: Roll(time + "snow"), Clouds: Roll(time + "cloud"));
        ChangeTo(rolled);
        if (rolled.Rain > 0) SoundController.instance.PlayCustomSceneSound(parent.App.Sounds.Find("RAIN"), Sky, loop: true);
        else SoundController.instance.StopCustomSceneSound(Sky);
    }

    public void ResetSceneEffects()
    {
        _change?.Cancel();
        parent.App.Scene.Weather = default;
        SoundController.instance.StopCustomSceneSound(Sky);
    }

    /// <summary>Rain falls wherever one is.</summary>
    Node Sky => parent.App.Sounds.Listener ?? parent.Node;

    /// <summary>The configuration tells the chance in percent.</summary>
    float Roll(string key) => parent.App.Dice.Between(1, 100) <= Util.GetFloat(_sceneConf!.data, ["C", key]) ? 1 : 0;

    void ChangeTo(Weather wanted)
    {
        var (scene, from) = (parent.App.Scene, parent.App.Scene.Weather);
        if (from == wanted) return;
        _change?.Cancel();
        _change = parent.Tween(0, 1, ChangeSeconds, part => scene.Weather = new(
            float.Lerp(from.Rain, wanted.Rain, part), float.Lerp(from.Snow, wanted.Snow, part),
            float.Lerp(from.Clouds, wanted.Clouds, part)));
    }

    /// <summary>The light moves on by the minute; the weather stays.</summary>
    void FollowHour()
    {
        if (_sceneConf is null || parent.sceneMode != SceneModes.Play || parent.App.Clock.Now.ToUnixTimeSeconds() % 60 > 1) return;
        if (!IsFirstNight) ApplyCurrentHourSettings(toggle: true);
    }
}
