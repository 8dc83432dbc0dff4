namespace Game;

sealed class RankingsWindowSample : Sample<RankingsWindowCtrl>
{
    static readonly string[] Gangs = ["Seagull Syndicate", "Velvet Vandals", "The Soggy Bottoms", "Neon Knuckles", "Hot Sauce Heroes"];

    public override void Open(UIController hub) => Pages.Open(Templates.RankingsWindow, "RANKINGS", static window =>
    {
        window.Sorted += _ => Show(window, isLong: false, animate: true);
        window.Open("attack");
    });

    protected override void Fill(RankingsWindowCtrl made, bool isLong)
    {
        made.SetTitle("RANKINGS");
        made.Open("attack");
        Show(made, isLong, animate: false);
    }

    static void Show(RankingsWindowCtrl made, bool isLong, bool animate)
    {
        int[] faces = animate ? [4, 3, 2, 6, 9, 5, 7, 10, 8, 1] : [4, 3, 2, 6, 9, 5];
        made.Show([.. faces.Select(Make)], new(User.instance, 143, 161, "Your place"), animate);

        Ranked Make(int face, int i) => new(
            isLong ? MadeUpPlayer.Create(true) : MadeUpPlayer.Neighbour(face, 62 - 2 * i),
            i + 1, (isLong ? 98_765_432 : 4_812) - 261 * i, Gangs[i % Gangs.Length]);
    }
}
