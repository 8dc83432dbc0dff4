using Catalogue;

namespace Game;

sealed class RefillWindowSample : Sample<RefillWindowCtrl>
{
    public override void Open(UIController hub)
    {
        Refill refill = new(Items.instance.GetItemByName("CASH_REFILL")!, 127, 127_000, 127, true);
        UIController.ShowRefill(RefillWindowOptions.Ask("c", refill, null));
    }

    protected override void Fill(RefillWindowCtrl made, bool isLong)
    {
        made.SetTitle("CASH REFILL");
        (made.Amount.Text, made.Held.Text) = isLong ? ("+ 987,654,321", "9,876,543") : ("+ 127,000", "310");
        made.Message.Text = $"Are you sure you want to refill <b>{made.Amount.Text[2..]}</b> Cash ?";
        made.ShowAnswer(isLong ? "987,654" : "127", RefillKind.Price);
    }
}

sealed class TooBadSample : Sample
{
    public override void Open(UIController hub) => UIController.ShowRefill(RefillWindowOptions.NoDiamonds(null));
}

sealed class NoRoomSample : Sample
{
    public override void Open(UIController hub) => UIController.ShowRefill(RefillWindowOptions.NoRoom("c", null));
}
