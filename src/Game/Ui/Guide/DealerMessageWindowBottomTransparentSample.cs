/*
 * Passes a text of two parts, separated by "===", to the hub's dialogue method.
 */
namespace Game;

sealed class DealerMessageWindowBottomTransparentSample : Sample
{
    public override void Open(UIController hub) =>
        hub.ShowFAQDialouges("Tap any taco shop: all your cash comes at once.===Cash piles up for twelve hours.", "girl_default");
}
