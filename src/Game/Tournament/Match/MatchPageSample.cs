/*
 * Fills the match page with made-up opponents. Fill draws one still state, while Play makes the
 * page answer: its handler on Wanted starts a search with the pictures of all Rivals and, 1.4
 * seconds later, reports one of them as found.
 */
using Catalogue;

namespace Game;

sealed class MatchPageSample : Sample<MatchPageCtrl>
{
    static readonly int[] Rivals = [4, 3, 2, 5, 6, 9, 10, 8, 7, 1];

    protected override void Fill(MatchPageCtrl made, bool isLong)
    {
        if (isLong) made.Show(SamplePlayer.Create(true), "987M - 999M", "123M - 456M", "987 won, 123 lost (88%)");
        else made.ShowIdle("Three days, one pier, no lifeguards.", 200);
        TournamentPlayerProfilePanelSample.Show(made.Record, isLong);
    }

    /// <summary>Simulates searches: each click on the lower button finds another opponent.</summary>
    public static void Play(MatchPageCtrl page)
    {
        const float Answer = 1.4f;
        int next = 0;
        TournamentPlayerProfilePanelSample.Show(page.Record, isLong: false);
        page.ShowIdle(Items.instance.GetItemByName("TRNM_BOARDWALK")!.locale.description, 200);
        page.Wanted += () =>
        {
            page.Search([.. Rivals.Select(static rival => SamplePlayer.Neighbour(rival, 52).info.thumbUrl!)]);
            page.After(Answer, () =>
            {
                // The remainder is taken before the sum, so face runs 3, 4, 5, 6 and then 3 again,
                // which picks rivals 5, 6, 9 and 10. It is a position in Rivals, the order in
                // which Search got the pictures.
                int face = 3 + next++ % 4;
                page.Find(SamplePlayer.Neighbour(Rivals[face], 52), face, "84K - 126K", "2K - 3K", "12 won, 19 lost (38%)");
            });
        };
    }
}

sealed class FaceReelSample : Sample<FaceReelCtrl>
{
    protected override void Fill(FaceReelCtrl made, bool isLong) => SetStandaloneWidth(made, 560);
}
