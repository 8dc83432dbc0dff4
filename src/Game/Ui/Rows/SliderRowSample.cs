/*
 * Fills a slider row with 17 out of 24; the tuple assigns the maximum before the value.
 */
namespace Game;

sealed class SliderRowSample : Sample<SliderRowCtrl>
{
    protected override void Fill(SliderRowCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 440);
        made.Text = isLong ? "Hour of the day in the neighbourhood" : "Hour of the day";
        (made.Slider.Max, made.Slider.Value) = (24, 17);
    }
}
