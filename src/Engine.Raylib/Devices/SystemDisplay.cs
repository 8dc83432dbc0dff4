/*
 * Describes the current monitor and switches between borderless full screen and a centred window.
 */
using System.Numerics;
using Raylib_cs;
using RL = Raylib_cs.Raylib;

namespace Engine.Raylib;

sealed class SystemDisplay : Display
{
    public override Vector2 Native => new(RL.GetMonitorWidth(RL.GetCurrentMonitor()), RL.GetMonitorHeight(RL.GetCurrentMonitor()));

    /// <summary>
    /// A scale of 1.5 gives 144.
    /// </summary>
    public override float Dpi => 96 * RL.GetWindowScaleDPI().Y;

    public override bool IsFull => RL.IsWindowState(ConfigFlags.BorderlessWindowMode);

    public override void Fill()
    {
        // The raylib call toggles, so without this check a second Fill would leave full screen.
        if (!IsFull) RL.ToggleBorderlessWindowed();
    }

    public override void ShowWindow(int width, int height)
    {
        if (IsFull) RL.ToggleBorderlessWindowed();
        // Half of the free space goes on each side: 1280 on a 1920 monitor starts 320 from its
        // left edge.
        var corner = RL.GetMonitorPosition(RL.GetCurrentMonitor()) + (Native - new Vector2(width, height)) / 2;
        RL.SetWindowSize(width, height);
        RL.SetWindowPosition((int)corner.X, (int)corner.Y);
    }
}
