/*
 * Previews a single button, wrapped in DataListItemOptions because SetOptions reads its item from
 * there; the long variant is also selected.
 */
namespace Game;

sealed class DealerConfirmButtonSample : Sample<DealerConfirmButtonCtrl>
{
    protected override void Fill(DealerConfirmButtonCtrl made, bool isLong)
    {
        made.Node.Width = 150;
        made.SetOptions(new DataListItemOptions { item =
            new DealerConfirmButtonOptions { text = isLong ? "Of course" : "Yes", selected = isLong } });
    }
}
