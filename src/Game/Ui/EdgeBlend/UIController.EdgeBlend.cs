/*
 * Opens the edge fade in the system overlay, without animation, queue or mask.
 */
namespace Game;

public sealed partial class UIController
{
    public void ShowWebGlEdgeBlend() =>
        Show<SystemOverlayManager>(Templates.WebGlEdgeBlend, new() { animate = false, noQueue = true, hasMask = false });
}
