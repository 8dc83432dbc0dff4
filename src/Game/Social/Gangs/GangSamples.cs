/*
 * Fills the gang page, a gang row and the gang list with made-up data by calling their Show
 * methods directly, so that nothing is requested from the server for them.
 * ClanViewContainerSample.Gang builds the gangs for the other samples too. Where a sample has a
 * long variant, it uses long texts and large numbers to strain the layout. The samples for the
 * list and the menu open the real windows instead.
 */
using Catalogue;

namespace Game;

sealed class ClanViewContainerSample : Sample<ClanViewContainerCtrl>
{
    /// <summary>
    /// Runs parallel to Lines: Gang reads both with the same index, so they need equally many
    /// entries.
    /// </summary>
    static readonly string[] Names =
        ["Seagull Syndicate", "Neon Knuckles", "The Soggy Bottoms", "Hot Sauce Heroes", "Velvet Vandals", "Pier Pressure"];
    static readonly string[] Lines =
        ["Chips are never safe", "We glow in the dark", "Nobody swims alone", "Bring water", "Soft gloves, hard nights", "Mind the gap"];

    public override void Open(UIController hub) =>
        SampleWindows.Open("GANG", static room => Fill(Templates.ClanViewContainer.Create(room)));

    protected override void Fill(ClanViewContainerCtrl made, bool isLong)
    {
        GangAccess closed = new("You belong to <b>The Gentlemen of the Northern Harbour</b>. Nobody serves two gangs.", CanJoin: false);
        if (isLong) made.Show(Gang(0, true), [.. Enumerable.Range(0, 8).Select(static _ => SamplePlayer.Create(true))], closed);
        else Fill(made);
    }

    /// <summary>
    /// The levels fall from 62 for the first of the nine members to 62 - 4 * 8 = 30 for the last,
    /// because Show expects the highest level first and doesn't sort.
    /// </summary>
    static void Fill(ClanViewContainerCtrl made) =>
        made.Show(Gang(0, false),
            [.. ((int[])[4, 5, 3, 6, 8, 2, 7, 10, 9]).Select(static (face, i) => SamplePlayer.Neighbour(face, 62 - 4 * i))],
            new("Doors are open for another <color=#B9F59A>5h 12m</color>", CanJoin: true));

    /// <summary>
    /// Unless isLong is set, i must be from 0 to 5, the indexes of Names. Gang 0 gets level 12 and
    /// 28 members, gang 5 level 7 and 13 members. With isLong, only the id depends on i.
    /// </summary>
    public static ClanBase Gang(int i, bool isLong)
    {
        ClanBase gang = new();
        gang.InitData(new()
        {
            [CardField.Gang] = $"{i}", [CardField.Info] = new Json
            {
                [GangField.Name] = isLong ? "The Gentlemen of the Northern Harbour" : Names[i],
                [GangField.Motto] = isLong ? "Whoever comes late brings the anchovies for all of us" : Lines[i]
            },
            [CardField.Stats] = new Json { [GangField.Level] = isLong ? 120 : 12 - i, [GangField.Members] = isLong ? 999 : 28 - 3 * i },
        });
        return gang;
    }
}

sealed class ClanListItemSample : Sample<ClanListItemCtrl>
{
    public override void Open(UIController hub) => SampleWindows.Open("TOP GANGS", static room =>
    {
        var list = room.Add(new Column { Gap = 8, Anchor = Anchor.TopEdge });
        for (int i = 0; i < 6; i++) Templates.ClanListItem.Create(list).Show(ClanViewContainerSample.Gang(i, false), i + 1);
    });

    protected override void Fill(ClanListItemCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 620);
        // Rank 1 shows a badge and hides the number, while 9,999 shows the widest number and no
        // badge.
        made.Show(ClanViewContainerSample.Gang(0, isLong), isLong ? 9_999 : 1);
    }
}

sealed class ClanListWidgetSample : Sample<ClanListWidgetCtrl>
{
    public override void Open(UIController hub) => hub.ShowClanListWindow();

    protected override void Fill(ClanListWidgetCtrl made, bool isLong)
    {
        // Inside the menu widget the list keeps the size it has there; only a list on its own
        // needs one.
        if (made.Up<DovaMenuWidgetCtrl>() is null)
        {
            SetStandaloneWidth(made, 760);
            made.Node.Height = 360;
        }
        // Show leaves the heading alone, as SetOptions normally sets it.
        made.Heading.Text = "Top Gangs";
        made.Show([.. Enumerable.Range(0, 6).Select(i => ClanViewContainerSample.Gang(i, isLong))], hasRanking: true);
    }
}

sealed class DovaMenuWidgetSample : Sample
{
    public override void Open(UIController hub) => hub.ShowClanProfile();
}
