/*
 * Previews the news about a new level, with made-up level data.
 */
using Catalogue;

namespace Game;

sealed class SlideInPanelItemLevelUpSample : Sample<SlideInPanelItemLevelUpCtrl>
{
    public override void Open(UIController hub) => User.ShowSlideInPanelLevelUp(new() { [Stat.Level] = 5 });

    /// <summary>
    /// Filling the panel also starts ShowRewards if Main exists, so the reward window can follow.
    /// </summary>
    protected override void Fill(SlideInPanelItemLevelUpCtrl made, bool isLong) =>
        SlideInPanelItemSample.Show(made, new SlideInPanelItemLevelUpOptions { levelUpInfo = new() { [Stat.Level] = isLong ? 100 : 5 } });
}
