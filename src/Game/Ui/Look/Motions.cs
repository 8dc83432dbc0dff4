namespace Game;

public static class Motions
{
    /// <summary>A window jumps up with a little swing and leaves faster than it came.</summary>
    public static readonly Motion Window = new()
    {
        ["show"] = new Clip(0.3f,
            new(Channel.Alpha, 0, 1, End: 0.5f),
            new(Channel.Scale, 0.75f, 1, Ease.BackOut))
            .AtEnd<IWindowMoments>(static window => window.OnFinishShowAnimation()),
        ["hide"] = new Clip(0.16f,
            new(Channel.Alpha, Track.Now, 0),
            new(Channel.Scale, Track.Now, 0.85f, Ease.QuadIn))
            .At<IWindowMoments>(0, static window => window.OnBeginHideAnimation())
            .AtEnd<IWindowMoments>(static window => window.OnLastFrameHideAnimation())
            .AtEnd<IWindowMoments>(static window => window.OnFinishHideAnimation()),
        ["hide_special"] = new Clip(0.16f, new Track(Channel.Alpha, Track.Now, 0)),
        ["show_special"] = new Clip(0.2f, new Track(Channel.Alpha, Track.Now, 1)),
    };

    /// <summary>The shade fades while the panel on it jumps up.</summary>
    public static readonly Motion Shaded = new()
    {
        ["show"] = new Clip(0.3f,
            new(Channel.Alpha, 0, 1, End: 0.5f),
            new(Channel.Scale, 0.75f, 1, Ease.BackOut, Part: "Panel"))
            .AtEnd<WindowCtrl>(window => window.OnShown()),
        ["hide"] = new Clip(0.16f,
            new(Channel.Alpha, Track.Now, 0),
            new(Channel.Scale, Track.Now, 0.85f, Ease.QuadIn, Part: "Panel"))
            .AtEnd<WindowCtrl>(window => window.OnHidden()),
    };

    /// <summary>A ring that runs outwards from where the player has clicked.</summary>
    public static readonly Motion ClickWave = new()
    {
        ["play"] = new Clip(0.4f, new(Channel.Scale, 0.3f, 1.5f), new(Channel.Alpha, 0.9f, 0, Ease.QuadIn)),
    };
}
