/*
 * Fills a reward tile with either a short amount, or a seven-digit one that is already taken.
 */
namespace Game;

sealed class RewardTileSample : Sample<RewardTileCtrl>
{
    protected override void Fill(RewardTileCtrl made, bool isLong) =>
        made.Show(Sprite.Named("gem"), isLong ? "1,000,000" : "x 25", isTaken: isLong);
}
