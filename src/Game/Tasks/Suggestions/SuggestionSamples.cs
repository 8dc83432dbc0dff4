using Catalogue;

namespace Game;

sealed class UserTaskScrollWidgetSample : Sample<UserTaskScrollWidgetCtrl>
{
    protected override void Fill(UserTaskScrollWidgetCtrl made, bool isLong)
    {
        Widen(made, 300);
        string[] names = isLong ? ["BANK_L1", "PAWN_SHOP_L1", "TC_L10", "LAUNDROMAT_L9", "MERC_WORKSHOP_L9"] : ["PAWN_SHOP_L1"];
        made.Show([.. names.Select(static name => new Suggestion(name.EndsWith("_L1", StringComparison.Ordinal) ? NextStep.Build : NextStep.Upgrade, Items.instance.GetItemByName(name)!))], []);
    }
}

sealed class UserTaskBuilderListItemSample : Sample<UserTaskBuilderListItemCtrl>
{
    protected override void Fill(UserTaskBuilderListItemCtrl made, bool isLong)
    {
        Widen(made, 300);
        made.Show(new Suggestion(isLong ? NextStep.Upgrade : NextStep.Build, Items.instance.GetItemByName(isLong ? "TC_L10" : "PAWN_SHOP_L1")!));
    }
}
