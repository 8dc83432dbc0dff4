/*
 * Supplies made-up tournament results to the hall of fame window and to a single row of its list.
 * Open passes a callback that answers at once with a result for the requested number, while Fill
 * shows one result directly and without animation.
 */
using Catalogue;

namespace Game;

sealed class TournamentHallOfFameWindowSample : Sample<TournamentHallOfFameWindowCtrl>
{
    const long Pool = 182_400;

    public override void Open(UIController hub) =>
        UIController.ShowHallOfFame(11, static (number, tell) => tell(Make(number, isLong: false, 10)));

    protected override void Fill(TournamentHallOfFameWindowCtrl made, bool isLong) =>
        made.Show(Make(isLong ? 1_204 : 11, isLong, 7), animate: false);

    public static Winner Me => new(User.instance, 57, 1_004, 31, 912, 5);

    /// <summary>
    /// The tables have ten entries, so a count above 10 would fail with an index out of range.
    /// </summary>
    public static IReadOnlyList<Winner> MakeWinners(long number, bool isLong, int count)
    {
        int[] faces = [4, 3, 2, 5, 6, 9, 10, 8, 7, 1], diamonds = [60, 45, 35, 25, 25, 18, 18, 18, 18, 18];
        double[] shares = [0.25, 0.15, 0.10, 0.05, 0.05, 0.03, 0.03, 0.03, 0.03, 0.03];
        // The faces differ modulo 10, so no neighbour number repeats: for tournament 11 the first
        // is (4 + 11) % 10 + 1 = 6. Points fall from 2,871 to 1,395 at the tenth place, in step
        // with the rank.
        return [.. Enumerable.Range(0, count).Select(i => new Winner(
            isLong ? SamplePlayer.Create(true) : SamplePlayer.Neighbour((faces[i] + (int)number) % 10 + 1, 62 - i * 3),
            i + 1, (2_871 - i * 137 - i * i * 3) * (isLong ? 1_000 : 1), 96 - i * 5, (long)(Pool * shares[i]), diamonds[i]))];
    }

    static PastTournament Make(long number, bool isLong, int count)
    {
        string[] names = ["TRNM_BOARDWALK", "TRNM_NEON", "TRNM_WHARF"];
        var item = Items.instance.GetItemByName(names[number % 3]);
        // The player's entry goes last because winners must be sorted by rank, and 57 comes after
        // at most ten others.
        return new(
            number, item?.locale.name ?? "Boardwalk Brawl", item?.info.thumbUrl,
            (long)User.instance.Now() - 97_000, isLong ? 987_654_321 : Pool, [.. MakeWinners(number, isLong, count), Me]);
    }
}

sealed class TournamentHallOfFameListItemSample : Sample<TournamentHallOfFameListItemCtrl>
{
    protected override void Fill(TournamentHallOfFameListItemCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 540);
        made.Show(isLong ? new(SamplePlayer.Create(true), 9_999, 98_765_432, 0, 987_654_321, 999)
            : new(SamplePlayer.Create(false), 4, 2_433, 81, 9_120, 25));
    }
}
