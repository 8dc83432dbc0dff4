namespace Game;

public sealed partial class SI_RenderHelper
{
    Look Scaffolding => _parent.App.Scene.Ask($"{Whole}/half");

    /// <summary>
    /// Loads the pictures of the scaffolding in advance. Without them its height is unknown, and the progress bar above it would jump.
    /// </summary>
    public void PreloadScaffolding() => _ = Scaffolding;

    /// <summary>Shows scaffolding instead of the ruin.</summary>
    public void ShowScaffolding(float seconds) => GetRenderPlane(Body)?.ShowInstead(Scaffolding, seconds);
}
