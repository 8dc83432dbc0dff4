/*
 * Shows the widgets and windows for backup requests with invented players, units and messages.
 * ClanGiftFeedListItemSample.Make builds the requests for the list rows and for the donation
 * window, and IdOf turns unit names into the item ids they carry. Where Open and the short variant
 * show the same content, both go through a static Fill, while isLong selects long names, texts and
 * large counts to strain the layout.
 */
using Catalogue;

namespace Game;

sealed class ClanGiftRequestWidgetSample : Sample<ClanGiftRequestWidgetCtrl>
{
    public override void Open(UIController hub) => SampleWindows.Open("REQUEST BACKUP", static room =>
    {
        var page = room.Add(new Column { Gap = 10, Anchor = Anchor.Top, Width = 920 });
        Fill(Templates.ClanGiftRequestWidget.Create(page));
        // Make accepts 0 to 3 here, one index for each entry of People.
        for (int i = 0; i < 4; i++) Templates.ClanGiftFeedListItem.Create(page).Show(ClanGiftFeedListItemSample.Make(i));
    });

    protected override void Fill(ClanGiftRequestWidgetCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 880);
        // Joining the list to itself gives four entries, with each unit listed twice.
        if (isLong) made.Show([.. Units.Concat(Units)], (25, 25), 1_199);
        else Fill(made);
    }

    /// <summary>
    /// The count falls with the position: two of the first unit, one of the second.
    /// </summary>
    static IEnumerable<AttackLogUnitItemOptions> Units => ((string[])["MERC_3_L1", "MERC_1_L1"])
        .Select(static (name, i) => new AttackLogUnitItemOptions { itemId = IdOf(name), unitCount = 2 - i });

    /// <summary>
    /// A name that the catalogue lacks gives 0 instead of an exception.
    /// </summary>
    internal static int IdOf(string unit) => Items.instance.GetItemByName(unit)?.itemId ?? 0;

    static void Fill(ClanGiftRequestWidgetCtrl made) => made.Show([.. Units], (3, 8), 0);
}

sealed class ClanGiftFeedListItemSample : Sample<ClanGiftFeedListItemCtrl>
{
    static readonly (int Face, int Level, string Words)[] People =
        [(4, 41, "Boss fight tonight. Bring helmets"), (8, 33, ""), (2, 52, "They took my flamingo!"), (5, 18, "Anybody with a ladder?")];

    /// <summary>
    /// The index picks the person and also sets age and progress: i = 1 gives the second person,
    /// two sent units and an age of 12 minutes. With isLong, all five units are sent and the player
    /// is a long sample, but i must still be a valid index of People.
    /// </summary>
    public static FeedItem Make(int i, bool isLong = false)
    {
        string[] sent = ["MERC_1_L1", "MERC_3_L1", "MERC_2_L1", "MERC_1_L1", "MERC_5_L1"];
        // BackupRequest.Of reads this list from "u", entry by entry, until an index has no value.
        Json units = Json.List([.. sent.Take(isLong ? 5 : i + 1).Select(static name => (Json)ClanGiftRequestWidgetSample.IdOf(name))]);
        var (face, level, words) = People[i];
        return MadeUpLine.Create(isLong, isLong ? "Whoever comes first may keep the umbrella and everything that hangs on it" : words,
            new() { ["u"] = units }, minutes: 3 + 9 * i, isLong ? null : SamplePlayer.Neighbour(face, level));
    }

    protected override void Fill(ClanGiftFeedListItemCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 860);
        made.Show(Make(0, isLong));
    }
}

sealed class ClanGiftRequestWindowSample : Sample<ClanGiftRequestWindowCtrl>
{
    public override void Open(UIController hub) => SampleWindows.Open(Templates.ClanGiftRequestWindow, "", static window => Fill(window));

    protected override void Fill(ClanGiftRequestWindowCtrl made, bool isLong)
    {
        if (isLong) made.Show(SamplePlayer.Create(true), "The Gentlemen of the Northern Harbour", 3);
        else Fill(made);
    }

    static void Fill(ClanGiftRequestWindowCtrl made) => made.Show(SamplePlayer.Neighbour(5, 58), "Seagull Syndicate", 3);
}

sealed class ClanGiftConfirmWindowSample : Sample<ClanGiftConfirmWindowCtrl>
{
    public override void Open(UIController hub) =>
        SampleWindows.Open(Templates.ClanGiftConfirmWindow, "", static window => window.Show(SamplePlayer.Neighbour(5, 58)));

    /// <summary>
    /// Show sets only the visitor and leaves the message box alone.
    /// </summary>
    protected override void Fill(ClanGiftConfirmWindowCtrl made, bool isLong) => made.Show(SamplePlayer.Create(isLong));
}

sealed class ClanGiftDonateWindowSample : Sample<ClanGiftDonateWindowCtrl>
{
    public override void Open(UIController hub) =>
        SampleWindows.Open(Templates.ClanGiftDonateWindow, "", static window => Fill(window, 1, false));

    protected override void Fill(ClanGiftDonateWindowCtrl made, bool isLong) => Fill(made, 1, isLong);

    static void Fill(ClanGiftDonateWindowCtrl made, int request, bool isLong)
    {
        made.Show(ClanGiftFeedListItemSample.Make(request, isLong));
        // Names without a catalogue entry are dropped before the counts are assigned, so the
        // remaining cards still run 14, 12, 10 and so on without a gap.
        made.ShowCrew([.. ((string[])["MERC_1_L4", "MERC_3_L3", "MERC_2_L3", "MERC_5_L2", "MERC_6_L2", "MERC_7_L3"])
            .Select(Items.instance.GetItemByName).OfType<Items.ItemConf>().Select((merc, i) => (merc, isLong ? 999 : 14 - 2 * i))]);
    }
}
