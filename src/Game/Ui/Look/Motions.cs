namespace Game;

public static class Motions
{
    /// <summary>The shade fades while the panel on it jumps up; both leave faster than they came.</summary>
    public static readonly Motion Window = new()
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
}
