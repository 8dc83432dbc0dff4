/*
 * Fills the title and text with the gained points, while the surrounding panel handles timing and
 * closing.
 */
namespace Game;

public sealed class SlideInPanelItemXpGainOptions : SlideInPanelItemOptions
{
    public long xpDelta;
}

public sealed class SlideInPanelItemXpGainCtrl : SlideInPanelItemCtrl
{
    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        // Null or options of another type leave the texts unchanged.
        if (options is SlideInPanelItemXpGainOptions own) Show("Xp", $"Gained +{Texts.Number(own.xpDelta)} Xp");
    }
}
