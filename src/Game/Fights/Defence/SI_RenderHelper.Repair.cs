namespace Game;

public sealed partial class SI_RenderHelper
{
    Look Scaffolding => _parent.App.Scene.Ask($"{Whole}/half");

    /// <summary>Its pictures are fetched: before they are there nobody knows how high it is, and what hangs over it would jump.</summary>
    public void ExpectScaffolding() => _ = Scaffolding;

    /// <summary>In place of the ruin.</summary>
    public void ShowScaffolding(float seconds) => GetRenderPlane(Body)?.ShowInstead(Scaffolding, seconds);
}
