/*
 * Fills a queue bar with example data: the short variant is a running queue with free space, the
 * long one a full queue whose finished unit is blocked. Show is static, so the same data can be
 * put into a bar without an instance of the sample.
 */
namespace Game;

sealed class QueueBarSample : Sample<QueueBarCtrl>
{
    protected override void Fill(QueueBarCtrl made, bool isLong) => Show(made, isLong);

    public static void Show(QueueBarCtrl made, bool isLong)
    {
        made.Picture.Sprite = Sprite.Named("boss");
        made.Show(null, isLong ? "Party Crasher x24" : "Goon x4");
        // The bar is red and full when blocked; otherwise 18 of 30 seconds are left, which fills
        // it to 1 - 18/30 = 0.4.
        if (isLong) made.ShowBlocked("Camp full!");
        else made.ShowTime(18, 30);
        made.ShowTotalTime(isLong ? 86_399 : 138);
        made.ShowSpace(isLong ? 48 : 21, isLong ? 48 : 36);
        made.SpeedUp.Show(Currency.Diamonds, isLong ? 12_345 : 12);
        // The two full houses appear in red, the third (12/48) in the normal colour.
        if (isLong) made.ShowCampSpace((48, 48), (48, 48), (12, 48));
        for (int i = 0; i < (isLong ? 12 : 3); i++)
        {
            var cell = Templates.QueueCell.Create(made.Cells);
            cell.Picture.Sprite = Sprite.Named("driver");
            cell.Show(null, isLong ? "x24" : "x2");
        }
    }
}
