namespace Game;

/// <summary>Whoever leads the player's hand: he lets through only what he shows.</summary>
public interface IClickGuard : IMortal
{
    bool Admits(Box box);
}

/// <summary>
/// Every click comes by here. While clicks are locked it reaches nobody; else the statistics are told of it where the window
/// wants that, it is heard, and a ring runs outwards from it. Buttons with a <see cref="ButtonExtended"/> see to the rest
/// themselves. One that is switched off rattles like a locked door.
/// </summary>
public sealed class ClickAnswer : Component
{
    const float Seconds = 0.4f;

    Box? _wave;

    /// <summary>A ring runs outwards from the pointer.</summary>
    public void ShowWave()
    {
        if (!_wave.IsAlive()) _wave = Templates.ClickWave.Create(App.Screen);
        _wave.Index = App.Screen.Children.Length - 1;
        _wave.Offset = App.Screen.ToUnits(App.Pointer.Position);
        _wave.Active = true;
        _wave.Get<Animator>()!.Trigger("play");
        After(Seconds, Hide, nameof(ClickAnswer));
    }

    protected override void OnCreate()
    {
        Single<ClickAnswer>.It = this;
        App.Pointer.Admits = Admits;
        App.Pointer.Clicked += OnClicked;
        App.Pointer.Refused += static _ => UiSounds.Play(UiSounds.Refused);
    }

    static bool Admits(Box box)
    {
        if (ButtonExtended.IsGlobalMultiClickActive() || Single<IClickGuard>.It?.Admits(box) == false) return false;
        if (box.Get<ButtonExtended>() is null) ClickReport.Send(box);
        return true;
    }

    void OnClicked(Box box)
    {
        if (box.Get<ButtonExtended>() is not null || box.Get<ButtonExtendedLegacy>() is not null) return;
        SoundController.instance.Play("button_click", skipRealTimeCheck: true);
        ShowWave();
    }

    void Hide()
    {
        if (_wave.IsAlive()) _wave.Active = false;
    }
}
