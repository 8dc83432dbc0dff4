namespace Game;

public sealed partial class SI_RenderHelper
{
    /// <summary>In place of the ruin.</summary>
    public void ShowScaffolding(float seconds) => GetRenderPlane(Body)?.ShowInstead(_parent.App.Scene.Ask($"{Whole}/half"), seconds);
}
