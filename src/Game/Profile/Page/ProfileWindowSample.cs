/*
 * Supplies example data for the profile window and for the tabs, tiles and rows inside it.
 * ProfileWindowSample.Make builds the user that most of these samples share, with a career and a
 * named clan. Where isLong is used, it switches to large numbers, long names or an otherwise
 * different state.
 */
using Catalogue;

namespace Game;

sealed class ProfileWindowSample : Sample<ProfileWindowCtrl>
{
    public override void Open(UIController hub) => hub.ShowProfile(User.instance);

    protected override void Fill(ProfileWindowCtrl made, bool isLong)
    {
        made.SetTitle("PROFILE");
        var user = Make(isLong);
        // The same user must go to both Show and ProfilePages, since the widgets in the pages keep
        // their own reference to the user.
        made.Show(user, UIController.ProfilePages(user), "stats");
    }

    public static UserBase Make(bool isLong)
    {
        var user = isLong ? SamplePlayer.Create(true) : SamplePlayer.Neighbour(4, 62);
        // A long, because the products below outgrow an int: 98,765,432 * 118 is already over 11
        // billion. In the short case, 4,812 wins give 5,678 attacks and so a win rate of 84%.
        long won = isLong ? 98_765_432 : 4_812;
        user.InitData(new()
        {
            [CardField.Info] = new Json { [CardField.Gang] = "9000" },
            [CardField.Stats] = new Json
            {
                ["l"] = user.stats.level, ["aw"] = won, ["ac"] = won * 118 / 100, ["ackl"] = won * 21, ["dw"] = won / 7, ["bfw"] = 96,
                ["mic"] = won / 3, ["acg"] = won * 41_250, ["lc"] = 1_284, ["mc"] = 88, ["hlbc"] = 41, ["trnm_rnk_1"] = 3,
            },
        });
        string gang = isLong ? "The Gentlemen of the Northern Harbour" : "Seagull Syndicate";
        // Comes after user.InitData, which passes the gang id. The "!" relies on info.clan being
        // set by then.
        user.info.clan!.InitData(new() { [CardField.Info] = new Json { ["n"] = gang } });
        return user;
    }
}

/// <summary>Shows the first boss in the game.</summary>
sealed class BossProfileSample : Sample
{
    /// <summary>
    /// The user id is the BossFight prefix followed by the item's itemIdOrg. First throws if the
    /// group has no items.
    /// </summary>
    public override void Open(UIController hub) =>
        hub.ShowProfile(UserStore.instance.GetUser($"{UserBase.BossFight}{Items.instance.GetGroup("BOSS_FIGHTS")!.AllItems().First().itemIdOrg}")!);
}

sealed class ProfileStatsTabSample : Sample<ProfileStatsTabCtrl>
{
    protected override void Fill(ProfileStatsTabCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 700);
        made.SetOptions(new ProfileStatsTabOptions { user = ProfileWindowSample.Make(isLong) });
    }
}

sealed class SkillPointsWidgetSample : Sample<SkillPointsWidgetCtrl>
{
    protected override void Fill(SkillPointsWidgetCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 700);
        // Without SkillPointsWidgetOptions the widget still builds its tiles, but does not store
        // the points as seen, so the sample leaves the player's badge alone.
        made.SetOptions(null);
    }
}

sealed class BoostTileSample : Sample<BoostTileCtrl>
{
    protected override void Fill(BoostTileCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 340);
        // With 0 points, any cost above 0 turns the button off and gives the price its warning
        // colour. Without boosts the tile stays unfilled.
        if (Items.instance.Boosts is [.., var last]) made.Show("icon_defense_hp_boost", last, User.instance, points: isLong ? 0 : 5);
    }
}

sealed class AchievementProfileListWidgetSample : Sample<AchievementProfileListWidgetCtrl>
{
    protected override void Fill(AchievementProfileListWidgetCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 700);
        made.SetOptions(new AchievementProfileListWidgetOptions { user = ProfileWindowSample.Make(isLong) });
    }
}

sealed class AchievementProfileGroupItemSample : Sample<AchievementProfileGroupItemCtrl>
{
    protected override void Fill(AchievementProfileGroupItemCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 700);
        // The long case needs User.instance itself, because the row shows the text about the next
        // level only for that user.
        if (Items.instance.reputations is [var first, ..]) made.Show(isLong ? User.instance : ProfileWindowSample.Make(isLong), first);
    }
}
