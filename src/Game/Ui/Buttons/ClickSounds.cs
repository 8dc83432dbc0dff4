namespace Game;

/// <summary>Every button is heard. Those with a <see cref="ButtonExtended"/> see to it themselves.</summary>
public sealed class ClickSounds : Component
{
    protected override void OnCreate() => App.Pointer.Clicked += OnClicked;

    void OnClicked(Box box)
    {
        if (box.Get<ButtonExtended>() is null) SoundController.instance.Play("button_click", skipRealTimeCheck: true);
    }
}
