/*
 * Previews a resource counter whose storage is partly filled.
 */
namespace Game;

sealed class ResourceCounterSample : Sample<ResourceCounterCtrl>
{
    protected override void Fill(ResourceCounterCtrl made, bool isLong)
    {
        made.Picture.Sprite ??= Sprite.Named("cash");
        // Without animation, number and bar take their final values at once.
        made.Show(isLong ? 987_654_321_012 : 1_248_730, isLong ? 999_999_999_999 : 1_700_000, animate: false);
    }
}
