namespace Game;

/// <summary>What the show and hide clips of a window tell every component of its box.</summary>
public interface IWindowMoments
{
    void OnPanelPopUp() { }
    void OnFinishShowAnimation() { }
    void OnBeginHideAnimation() { }
    void OnLastFrameHideAnimation() { }
    void OnFinishHideAnimation() { }
}
