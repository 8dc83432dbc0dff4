namespace Game;

/// <summary>Callbacks during the show and hide animations of a window. They are called on all components of its box.</summary>
public interface IWindowAnimationEvents
{
    void OnPanelPopUp() { }
    void OnFinishShowAnimation() { }
    void OnBeginHideAnimation() { }
    void OnLastFrameHideAnimation() { }
    void OnFinishHideAnimation() { }
}
