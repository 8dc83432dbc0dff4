namespace Game;

/// <summary>
/// Silence for as long as the fight lasts, and for the next ones until it is pressed again. At home the settings count alone.
/// </summary>
public sealed class MuteButtonCtrl : Component<Button>
{
    /// <summary>Under which this device remembers it.</summary>
    const string Muted = "_atkmute";

    /// <summary>A speaker, crossed out or not.</summary>
    public static Sprite Picture(bool isMuted) => Sprite.Named(isMuted ? "speaker-slash-fill" : "speaker-high-fill");

    protected override void OnCreate()
    {
        var settings = User.instance.settings;
        Node.Active = settings.enableMuteButtonInAttack && (settings.enableBackgroundMusic || settings.enableSceneSounds || settings.enableUISounds);
        Node.Click += () => Mute(!App.Sounds.Mixer.IsMuted);
        if (Node.Active) Apply(LocalStore.instance.GetLocalSetting(Muted, "") == "1");
    }

    protected override void OnDestroy() => App.Sounds.Mixer.IsMuted = false;

    void Mute(bool isMuted)
    {
        LocalStore.instance.SetLocalSetting(Muted, isMuted ? "1" : "0");
        Apply(isMuted);
    }

    void Apply(bool isMuted)
    {
        App.Sounds.Mixer.IsMuted = isMuted;
        Node.Icon = Picture(isMuted);
    }
}
