namespace Game;

sealed class AttackResultWindowSample : Sample<AttackResultWindowCtrl>
{
    static FightResult Won => new(true, 3, "GREAT! SHOWED WHO IS THE BOSS", 171_200, 4_480, 310, 100) { Crew = ["boss-1", "gf", "merc-1", "merc-2", "merc-3", "merc-7", "merc-5"], HasFought = true };

    internal static FightResult Lost => new(false, 0, "HMM... GOOD TRY!", 38_400, 620, 45, 37) { Crew = ["boss-1", "merc-1", "merc-3", "merc-2", "merc-1"], HasFought = true };

    public override void Open(UIController hub) => hub.ShowResult(Won);

    protected override void Fill(AttackResultWindowCtrl made, bool isLong) =>
        made.Show(isLong ? Won with { Cash = 1_234_567_890, Product = 1_234_567, Experience = 12_345 } : Lost, animate: false);
}

sealed class LostRaidSample : Sample
{
    public override void Open(UIController hub) => hub.ShowResult(AttackResultWindowSample.Lost);
}

sealed class ResultFigureSample : Sample<ResultFigureCtrl>
{
    protected override void Fill(ResultFigureCtrl made, bool isLong) => made.Count("cash", isLong ? 1_234_567_890 : 171_200, 0);
}
