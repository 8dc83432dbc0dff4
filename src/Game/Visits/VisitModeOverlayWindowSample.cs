namespace Game;

sealed class VisitModeOverlayWindowSample : Sample<VisitModeOverlayWindowCtrl>
{
    public override void Open(UIController hub) => hub.ShowVisitModeOverlayWindow();

    protected override void Fill(VisitModeOverlayWindowCtrl made, bool isLong)
    {
        string loot = isLong ? "999999999-999999999" : "1000-2500";
        made.Show(User.instance,
            new(new() { ["ostats"] = new Json { ["cl"] = loot, ["pl"] = loot }, ["ismm"] = 1, ["rlhcr"] = 2, ["isclm"] = isLong ? 1 : 0 }));
    }
}
