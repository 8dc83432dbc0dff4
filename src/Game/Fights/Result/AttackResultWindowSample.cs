/*
 * Shows the result window and a single figure with invented results, so that no raid has to be
 * fought first. Open goes through UIController.ShowResult as a real result does, whereas Fill
 * writes directly into a given control and skips the animations.
 */
using Catalogue;

namespace Game;

sealed class AttackResultWindowSample : Sample<AttackResultWindowCtrl>
{
    static FightResult Won =>
        new(true, 3, "GREAT! SHOWED WHO IS THE BOSS", 171_200, 4_480, 310, 100)
        {
            Crew = ["boss-1", "gf", "merc-1", "merc-2", "merc-3", "merc-7", "merc-5"], HasFought = true,
            Boosts = AttackBoostItemSample.Own(12), FoeBoosts = AttackBoostItemSample.Foe(5),
        };

    /// <summary>
    /// HasFought makes the defeated units lie down.
    /// </summary>
    internal static FightResult Lost =>
        new(false, 0, "HMM... GOOD TRY!", 38_400, 620, 45, 37)
        {
            Crew = ["boss-1", "merc-1", "merc-3", "merc-2", "merc-1"], HasFought = true
        };

    public override void Open(UIController hub) => hub.ShowResult(Won);

    protected override void Fill(AttackResultWindowCtrl made, bool isLong) =>
        made.Show(isLong ? Won with { Cash = 1_234_567_890, Product = 1_234_567, Experience = 12_345 } : Lost, animate: false);
}

sealed class LostRaidSample : Sample
{
    public override void Open(UIController hub) => hub.ShowResult(AttackResultWindowSample.Lost);
}

sealed class BeatenBossSample : Sample
{
    /// <summary>
    /// Built from server fields, so that Of derives the rest: the joining boss supplies the title
    /// and leads the crew, and the 7 diamonds take the place of the damage. The other units come
    /// from the current scene, which must be loaded.
    /// </summary>
    public override void Open(UIController hub) => hub.ShowResult(FightResult.Of(
        new() { ["w"] = true, ["at"] = "bf", ["str"] = 3, ["dmp"] = 100,
            ["dbrwu"] = Catalogue.Items.instance.GetItemByName("BOSS_2_L1")!.itemId,
            [Trade.Gains] = new Json { [Stat.Cash] = 14_000, [Stat.Product] = 1_800, [Stat.Xp] = 130, [Stat.SpecialCash] = 7 } }, "")
        .WithFight(SceneController.instance!.unitsHelper.GetAllUnitCounts()));
}

sealed class ResultFigureSample : Sample<ResultFigureCtrl>
{
    protected override void Fill(ResultFigureCtrl made, bool isLong) => made.Count("cash", isLong ? 1_234_567_890 : 171_200, 0);
}
