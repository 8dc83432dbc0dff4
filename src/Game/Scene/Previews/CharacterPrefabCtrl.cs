namespace Game;

public enum PrefabType { Character, Vehicle, SplashScreen }

/// <summary>Parts of a model that are shown together.</summary>
public sealed record CharacterMode(string modeName, Node[] visibleItems);

/// <summary>A model in a preview. People blink, look around, and play other animations from time to time.</summary>
public sealed class CharacterPrefabCtrl : Component<Model>
{
    /// <summary>Durations in seconds: of the idle animation, of a gun that turns around, of an expression, and of a blink.</summary>
    const float Breath = 2.6f, Round = 14, Act = 1.4f, Wink = 0.22f;

    readonly Dictionary<string, CharacterMode> _modeNameMap = [];
    Routine? _acts, _blinks, _rests;
    int _lastAnimationTriggered = -1;
    float _scale = 1;
    string _rest = "";
    bool _animationStatus = true;

    public PrefabType prefabType;

    /// <summary>True for characters with a face, which are shown in the light of a portrait.</summary>
    public bool IsPortrait;

    /// <summary>True for buildings and guns, which are shown from a similar angle as in the hood.</summary>
    public bool IsStationary;

    public string assetBundleName = "";

    /// <summary>Parts that are hidden each time a mode is set.</summary>
    public Node[] defaultModeHiddenItems = [];

    public CharacterMode[] characterModes = [];

    /// <summary>Animations that are played regularly, and animations that sometimes replace them.</summary>
    public string[] AnimationTriggerList = [], RandomAnimationList = [];

    /// <summary>Seconds between two animations.</summary>
    public float AnimationClipMaxTime = 3.5f;

    /// <summary>Shows the parts of a mode. For an unknown mode, no parts are shown.</summary>
    /// <param name="resetAngle">If true, the model faces the camera again.</param>
    /// <param name="scale">Scale relative to the model's own size.</param>
    public void SetCharacterMode(string modeName, bool resetAngle = false, float scale = 1)
    {
        if (resetAngle) Node.Rotation = Quaternion.Identity;
        SetScale(scale);
        foreach (var hidden in defaultModeHiddenItems) if (hidden.IsAlive()) hidden.Active = false;
        if (_modeNameMap.Count == 0) foreach (var mode in characterModes) _modeNameMap[mode.modeName] = mode;
        if (!_modeNameMap.TryGetValue(modeName, out var shown)) return;
        foreach (var item in shown.visibleItems) if (item.IsAlive()) item.Active = true;
    }

    /// <summary>Sets the scale relative to the model's own size, regardless of previous calls.</summary>
    internal void SetScale(float scale) => Node.Scale = new(_scale * scale);

    /// <summary>Makes a character run while research improves it, and cheer at the end.</summary>
    public void ShowResearchAnimationEffect(bool show)
    {
        if (prefabType != PrefabType.Character || show == (_rest == "run")) return;
        _rest = show ? "run" : "idle";
        if (show) Rest();
        else Trigger("victory");
    }

    /// <summary>Plays an animation once.</summary>
    public void Trigger(string clip, float seconds = Act)
    {
        Node.Play(clip, seconds, repeats: false);
        _rests?.Stop();
        _rests = After(seconds, Rest);
    }

    protected override void OnCreate()
    {
        _scale = Node.Scale.X;
        _rest = prefabType == PrefabType.Character ? "idle" : CharacterPrefabs.IsGun(Node.Look) ? "aim" : "";
    }

    protected override void OnEnable()
    {
        _animationStatus = true;
        Rest();
        if (prefabType == PrefabType.Character) _acts = Run(PlayAnimation());
    }

    protected override void OnDisable() => _animationStatus = false; // the routines are stopped automatically

    void Rest()
    {
        if (_rest != "") Node.Play(_rest, _rest == "aim" ? Round : _rest == "run" ? 0.7f : Breath);
    }

    IEnumerator<Wait> PlayAnimation()
    {
        PlayRandomAnimation();
        yield return Wait.Seconds(AnimationClipMaxTime);
        while (_animationStatus)
        {
            _blinks?.Stop();
            _blinks = Run(PlayBlinkAnimation());
            yield return Wait.Seconds(AnimationClipMaxTime);
            _blinks.Stop();
            PlayRandomAnimation();
            yield return Wait.Seconds(AnimationClipMaxTime);
        }
    }

    IEnumerator<Wait> PlayBlinkAnimation()
    {
        while (_animationStatus)
        {
            if (_rest == "idle") Trigger("blink", Wink);
            yield return Wait.Seconds(App.Dice.Between(1f, 3f));
        }
    }

    void PlayRandomAnimation()
    {
        if (AnimationTriggerList.Length == 0 || _rest != "idle") return;
        _lastAnimationTriggered = Draw(App.Dice, AnimationTriggerList.Length, _lastAnimationTriggered);
        bool hasMore = App.Dice.Below(10) % 2 == 0 && RandomAnimationList.Length > 0;
        Trigger(hasMore ? RandomAnimationList[Draw(App.Dice, RandomAnimationList.Length, -1)]
            : AnimationTriggerList[_lastAnimationTriggered]);
    }

    /// <summary>
    /// Returns a random index that differs from the last one. The highest index is only returned directly after the one before it.
    /// </summary>
    internal static int Draw(Dice dice, int count, int last)
    {
        int next = count > 1 ? dice.Below(count - 1) : 0;
        return next == last ? (next + 1) % count : next;
    }
}
