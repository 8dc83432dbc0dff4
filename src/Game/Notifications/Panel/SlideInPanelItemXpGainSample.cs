/*
 * Previews the news about gained points with a middle, a small and a very large number.
 */
namespace Game;

sealed class SlideInPanelItemXpGainSample : Sample<SlideInPanelItemXpGainCtrl>
{
    /// <summary>
    /// Sets no showDelay, unlike ShowSlideInWindowXpGained, which waits 10 seconds.
    /// </summary>
    public override void Open(UIController hub) =>
        hub.ShowSlideInPanel(new() { prefab = Templates.SlideInPanelItemXpGain, options = Gain(1_250) });

    protected override void Fill(SlideInPanelItemXpGainCtrl made, bool isLong) =>
        SlideInPanelItemSample.Show(made, Gain(isLong ? 1_234_567_890 : 40));

    static SlideInPanelItemXpGainOptions Gain(int points) => new() { xpDelta = points };
}
