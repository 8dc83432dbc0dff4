using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>
/// Time of day and weather of the scene. In the player's own hood, this is the local time or a time chosen
/// by the player; in other hoods, it is the owner's time. The engine calculates the light for the time.
/// </summary>
public sealed class SC_DayNightHelper : SceneHelper
{
    const float HoursOfDay = 24;

    /// <summary>Seconds for a change of the weather.</summary>
    const float ChangeSeconds = 4;

    Items.ItemConf? _sceneConf;
    int _hourOnEffectChange = -1;
    Tween? _change;
    bool _isHome;

    /// <summary>Neutral colour that leaves an item unchanged.</summary>
    public Color colorWhite => Color.White;

    /// <summary>Colour of the light in special places, such as a boss's hood; white for normal light.</summary>
    public Color colorTintOverride { get => parent.App.Scene.LightTint; set => parent.App.Scene.LightTint = value; }

    /// <summary>0 while all lamps are on, 1 in full daylight.</summary>
    public float currentLightRatio => 1 - Daylight.At(hourProgress * HoursOfDay).Lamps;

    /// <summary>Time of day from 0 to 1: 0 is midnight, 0.5 is noon.</summary>
    public float hourProgress { get; private set; }

    /// <summary>True if both the current and the next scene are the player's own hood.</summary>
    bool StaysHome => _isHome && parent.sceneMode.IsHome;

    bool IsNight => hourProgress is > 0.8f or < 0.2f;

    /// <summary>True until a new player has won the first fight. This part of the tutorial takes place at midnight.</summary>
    static bool IsFirstNight => Items.instance.GetTutorialStage(User.instance, User.instance.settings.tutorialStatus)
        is TutorialStage.Welcome or TutorialStage.BossFight;

    public override void Init(SceneController parent)
    {
        base.Init(parent);
        Main.instance!.OnTimerTick += FollowHour;
    }

    /// <summary>Resets the weather, unless the player only opens or closes an editor of the hood.</summary>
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
        if (there is { } hour)
            ApplyHourProgress(Launch.instance.FixedHour / HoursOfDay ?? hour, keepWeather: _isHome); // the first night is dry
        else ApplyCurrentHourSettings(keepsWeather);
    }

    /// <summary>
    /// Applies the player's local time or the time chosen by the player. Does nothing in scenes that have their own time.
    /// </summary>
    /// <param name="toggle">If true, the weather does not change.</param>
    public void ApplyCurrentHourSettings(bool toggle)
    {
        if (parent.Place.Hour is not null) return;
        bool isReal = LocalStore.instance.GetLocalSetting("stadnm", "1") == "1";
        ApplyHourProgress(isReal ? RealHourProgress : ChosenHourProgress ?? RealHourProgress, toggle);
    }

    /// <summary>The player's local time, from 0 to 1.</summary>
    public static float RealHourProgress =>
        (Launch.instance.FixedHour ?? (float)App.Current.Clock.Now.ToLocalTime().TimeOfDay.TotalHours) / HoursOfDay;

    /// <summary>Time of day chosen by the player for the own hood, from 0 to 1. Null if the player has not chosen one.</summary>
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

    /// <summary>Selects random weather, but only once for each hour of the day.</summary>
    public void EnableSceneEffect()
    {
        if (TutorialManager.instance.tutorialActive) ResetSceneEffects();
        int hour = (int)(hourProgress * HoursOfDay);
        if (_sceneConf is null || hour == _hourOnEffectChange || TutorialManager.instance.tutorialActive) return;
        _hourOnEffectChange = hour;
        string time = IsNight ? "ne" : "de";
        ChangeTo(new(Rain: Roll(time + "rain"), Snow: Roll(time + "snow"), Clouds: Roll(time + "cloud")));
    }

    public void ResetSceneEffects()
    {
        _change?.Cancel();
        parent.App.Scene.Weather = default;
        SoundController.instance.StopCustomSceneSound(Sky);
    }

    /// <summary>Node that plays the sound of rain. It is the listener, so that rain is equally loud everywhere.</summary>
    Node Sky => parent.App.Sounds.Listener ?? parent.Node;

    /// <summary>Returns 1 with a probability that the configuration gives in percent, otherwise 0.</summary>
    float Roll(string key) => parent.App.Dice.Between(1, 100) <= Util.GetFloat(_sceneConf!.data, ["C", key]) ? 1 : 0;

    void ChangeTo(Weather wanted)
    {
        var (scene, from) = (parent.App.Scene, parent.App.Scene.Weather);
        if (from == wanted) return;
        _change?.Cancel();
        _change = parent.Tween(0, 1, ChangeSeconds, part =>
        {
            scene.Weather = new(float.Lerp(from.Rain, wanted.Rain, part), float.Lerp(from.Snow, wanted.Snow, part),
                float.Lerp(from.Clouds, wanted.Clouds, part));
            PlayRain(scene.Weather.Rain);
        });
    }

    void PlayRain(float volume)
    {
        if (volume > 0) SoundController.instance.PlayCustomSceneSound(parent.App.Sounds.Find("RAIN"), Sky, loop: true, volume);
        else SoundController.instance.StopCustomSceneSound(Sky);
    }

    /// <summary>Updates the light once per minute, without changing the weather.</summary>
    void FollowHour()
    {
        if (_sceneConf is null || parent.sceneMode != SceneModes.Play || parent.App.Clock.Now.ToUnixTimeSeconds() % 60 > 1) return;
        if (!IsFirstNight) ApplyCurrentHourSettings(toggle: true);
    }
}
