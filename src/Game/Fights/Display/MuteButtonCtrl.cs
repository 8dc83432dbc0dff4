namespace Game;

/// <summary>
/// Mutes all sounds during fights. The choice also applies to later fights, but not at home, where only the settings count.
/// </summary>
public sealed class MuteButtonCtrl : Component<Button>
{
    const string Muted = "_atkmute";

    /// <summary>Returns the icon of a loudspeaker, crossed out if it is muted.</summary>
    public static Sprite Picture(bool isMuted) => Sprite.Named(isMuted ? "speaker-slash-fill" : "speaker-high-fill");

    protected override void OnCreate()
    {
        Single<MuteButtonCtrl>.It = this;
        var settings = User.instance.settings;
        Node.Active = settings.enableMuteButtonInAttack && (settings.enableBackgroundMusic || settings.enableSceneSounds || settings.enableUISounds);
        Node.Click += () => Mute(!App.Sounds.Mixer.IsMuted);
        if (Node.Active) Apply(LocalStore.instance.GetLocalSetting(Muted, "") == "1");
    }

    protected override void OnDestroy()
    {
        if (Single<MuteButtonCtrl>.It is null) App.Sounds.Mixer.IsMuted = false; // otherwise, the next fight has already begun
    }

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
