/*
 * Fills the suggestion list and a single row of it with fixed texts, in a short and a long
 * variant, without running a search.
 */
namespace Game;

sealed class UserTaskScrollWidgetSample : Sample<UserTaskScrollWidgetCtrl>
{
    protected override void Fill(UserTaskScrollWidgetCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 300);
        made.Message.Active = false;
        string[] rows = isLong ? [.. Enumerable.Repeat(UserTaskBuilderListItemSample.Longest, 12)] : ["Pawn Shop"];
        // Add returns the height that Open needs: 27 + 12 * 39 = 495 units exceeds the maximum of
        // 250, one row makes 66.
        made.Open(made.Add("ITEMS TO UPGRADE", rows, static (row, name) => row.Show(name, "1,200", Sprite.Named("cash"))));
    }
}

sealed class UserTaskBuilderListItemSample : Sample<UserTaskBuilderListItemCtrl>
{
    public const string Longest = "Boss Penthouse (L9->L10)";

    protected override void Fill(UserTaskBuilderListItemCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 300);
        if (isLong) made.Show(Longest, "1,234,567", Sprite.Named("cash"));
        else made.Show("Fence", "Free Build", null);
    }
}
