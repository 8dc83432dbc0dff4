/*
 * Fills the reusable controls of the interface with made-up content, one class per controller
 * type. Sample finds these classes by reflection, so a new one needs no registration, but its name
 * must end in "Sample", because that ending is cut off to get the template's name. Inner controls
 * are filled before outer ones, and a control below the root is filled only while all its labels
 * are empty. The isLong flag asks for the widest content and often also switches to a second
 * state, such as a price that can't be afforded, so the two variants together cover more looks.
 */
namespace Game;

sealed class PriceTagSample : Sample<PriceTagCtrl>
{
    protected override void Fill(PriceTagCtrl made, bool isLong) => made.Show(Currency.Cash, isLong ? 1_234_567_890 : 12_500, canAfford: !isLong);
}

sealed class PriceButtonSample : Sample<PriceButtonCtrl>
{
    protected override void Fill(PriceButtonCtrl made, bool isLong)
    {
        Widen(made, 170);
        made.Text = isLong ? "FINISH EVERYTHING NOW" : "FINISH NOW";
        made.Show(Currency.Diamonds, isLong ? 123_456 : 25, canAfford: !isLong);
    }
}

sealed class ResourceCounterSample : Sample<ResourceCounterCtrl>
{
    protected override void Fill(ResourceCounterCtrl made, bool isLong)
    {
        // Only fills a gap: a picture that the template already has is kept.
        made.Picture.Sprite ??= Sprite.Named("cash");
        made.Show(isLong ? 987_654_321_012 : 1_248_730, isLong ? 999_999_999_999 : 1_700_000, animate: false);
    }
}

sealed class TimeLeftSample : Sample<TimeLeftCtrl>
{
    /// <summary>
    /// The first number stays below the second in both variants: 9,661 of 28,800 is about a third,
    /// 3,599,999 of 4,000,000 about nine tenths.
    /// </summary>
    protected override void Fill(TimeLeftCtrl made, bool isLong) => made.Show(isLong ? 3_599_999 : 9_661, isLong ? 4_000_000 : 28_800);
}

sealed class ProgressRingSample : Sample<ProgressRingCtrl>
{
    protected override void Fill(ProgressRingCtrl made, bool isLong)
    {
        made.edgeSparkRadius = 39;
        made.progress = isLong ? 0.9f : 0.65f;
    }
}

sealed class ProgressLineSample : Sample<ProgressLineCtrl>
{
    protected override void Fill(ProgressLineCtrl made, bool isLong)
    {
        Widen(made, 220);
        // The long variant has nine digits against ten and ends just short of full, while 6,240 of
        // 10,000 gives 62 percent.
        made.Show(isLong ? 999_999_999 : 6_240, isLong ? 1_000_000_000 : 10_000);
    }
}

sealed class PlayerRowSample : Sample<PlayerRowCtrl>
{
    protected override void Fill(PlayerRowCtrl made, bool isLong)
    {
        Widen(made, 560);
        var user = ProfileButtonSample.Somebody(isLong);
        // Only the long variant marks the row as the player's own.
        if (isLong) made.Show(user, "The Gentlemen of the Northern Harbour", 1_000, 98_765_432, "REQUEST", isMe: true);
        else made.Show(user, "Harbour Lions", 1, 48_200, "VISIT");
        // Comes after Show, so that a portrait set there wins over the placeholder.
        made.Profile.RaceFrame!.Sprite ??= Sprite.Named("lady");
    }
}

sealed class RewardTileSample : Sample<RewardTileCtrl>
{
    protected override void Fill(RewardTileCtrl made, bool isLong) => made.Show(Sprite.Named("gem"), isLong ? "1,000,000" : "x 25", isTaken: isLong);
}

sealed class ItemCardSample : Sample<ItemCardCtrl>
{
    protected override void Fill(ItemCardCtrl made, bool isLong)
    {
        // Inner controls are filled first, so the price may already carry a caption from its own
        // sample. It is emptied here to leave just the amount.
        made.Price.Text = "";
        made.Price.Show(Currency.Cash, isLong ? 1_250_000_000 : 12_500);
        if (isLong) made.Show("THE NEIGHBOURHOOD CASINO", Sprite.Named("crate"), "100/100", "MANSION LEVEL 12", badge: 9);
        else made.Show("WAREHOUSE", Sprite.Named("crate"), "2/3", badge: 1);
    }
}

sealed class ChoiceRowSample : Sample<ChoiceRowCtrl>
{
    protected override void Fill(ChoiceRowCtrl made, bool isLong)
    {
        Widen(made, 440);
        made.Text = "Language";
        made.Choice.Options = ["English", "Deutsch", "The longest language of all the world"];
        // An index into the options set above: 2 picks the last and longest, 0 the first.
        made.Choice.Chosen = isLong ? 2 : 0;
    }
}

sealed class SliderRowSample : Sample<SliderRowCtrl>
{
    protected override void Fill(SliderRowCtrl made, bool isLong)
    {
        Widen(made, 440);
        // Max is assigned before Value, so the range already reaches 24 when 17 is set.
        made.Text = isLong ? "Hour of the day in the neighbourhood" : "Hour of the day";
        (made.Slider.Max, made.Slider.Value) = (24, 17);
    }
}

sealed class SwitchRowSample : Sample<SwitchRowCtrl>
{
    protected override void Fill(SwitchRowCtrl made, bool isLong)
    {
        Widen(made, 440);
        made.Text = isLong ? "Vibration and all the other things that shake" : "Sounds";
        made.Switch.On = true;
    }
}

sealed class InputRowSample : Sample<InputRowCtrl>
{
    protected override void Fill(InputRowCtrl made, bool isLong)
    {
        Widen(made, 360);
        made.Hint = "Say something...";
        // The short variant leaves the field empty, so that the hint can be seen. The row counts
        // as filled, so Sample.Fill puts no placeholder name into its empty labels.
        if (isLong) made.Field.Text = "The docks are ours tonight 😎🔥 and everybody who wants to come has to bring a car";
    }
}

sealed class EmptyLineSample : Sample<EmptyLineCtrl>
{
    protected override void Fill(EmptyLineCtrl made, bool isLong)
    {
        Widen(made, 420);
        made.Message = isLong ? "Nobody has written anything here so far, which is a pity: be the first to say hello to all of your neighbours!" : "Nobody has written yet.";
    }
}

sealed class TabsWidgetSample : Sample<TabsWidgetCtrl>
{
    protected override void Fill(TabsWidgetCtrl made, bool isLong)
    {
        // NaN stands for a height that was not set. A template with its own height keeps its size.
        if (float.IsNaN(made.Node.Height)) (made.Node.Width, made.Node.Height) = (520, 240);
        made.SetOptions(new TabsWidgetOptions
        {
            buttonPrefab = Templates.SubTabsWidgetTab_Small,
            buttons =
            [
                new TabsWidgetTabOptions { text = "BUSINESS", selected = true, widgets = [new() { prefab = Templates.PlayerRow }, new() { prefab = Templates.PlayerRow }] },
                new TabsWidgetTabOptions { text = isLong ? "THE WHOLE CREW" : "CREW", badgeText = isLong ? "99+" : "3" },
                new TabsWidgetTabOptions { text = "DEFENCE", iconSprite = "shield-fill" }, new TabsWidgetTabOptions { text = isLong ? "ALL DECORATIONS" : "DECOR", interactable = false },
            ],
        });
        // Sample.Fill collected its list of controls before these rows were created and puts no
        // placeholders inside a filled control, so the contents of the tabs are filled by a call
        // of their own.
        foreach (var widget in made.tabContentInstances) Fill(widget.Node, isLong);
    }
}

sealed class TopBarSample : Sample<TopBarCtrl>
{
    protected override void Fill(TopBarCtrl made, bool isLong) => Show(made, isLong);

    /// <summary>
    /// Shared with the samples for the HUD and the play mode, whose top bars thus show the same
    /// made-up player.
    /// </summary>
    public static void Show(TopBarCtrl made, bool isLong) =>
        made.Show(isLong ? HudCtrl.MadeUpPlayer("Maximilian the Unforgettable", 987_654_321_012) : HudCtrl.MadeUpPlayer(), animate: false);
}

sealed class HudSample : Sample<HudCtrl>
{
    protected override void Fill(HudCtrl made, bool isLong) => TopBarSample.Show(made.Top, isLong);
}

sealed class PlayModeSample : Sample<PlayModeOverlayWindowCtrl>
{
    protected override void Fill(PlayModeOverlayWindowCtrl made, bool isLong) => TopBarSample.Show(made.TopBar, isLong);
}

/// <summary>
/// Also takes windows of derived types, but samples for more derived types are tried first, so this
/// is the fallback. It sets just the title. As the window then counts as filled, its other empty
/// labels and pictures get no placeholders.
/// </summary>
sealed class WindowSample : Sample<ClosableWindowCtrl>
{
    protected override void Fill(ClosableWindowCtrl made, bool isLong) => made.SetTitle(isLong ? "EVERYTHING THAT HAPPENED IN THE NEIGHBOURHOOD" : "NEIGHBOURHOOD");
}

sealed class TabSample : Sample<ButtonSetButtonCtrl>
{
    protected override void Fill(ButtonSetButtonCtrl made, bool isLong)
    {
        Widen(made, 130);
        // Set only if the template leaves the height open, as with the tabs above.
        if (float.IsNaN(made.Node.Height)) made.Node.Height = 36;
        made.SetOptions(new DataListItemOptions { item = new ButtonSetButtonOptions { text = isLong ? "ALL THE HENCHMEN" : "CREW", iconSprite = "users-three-fill", badgeText = isLong ? "99+" : "3", selected = isLong } });
    }
}

sealed class TileSample : Sample<TileCtrl>
{
    protected override void Fill(TileCtrl made, bool isLong)
    {
        made.Icon = Sprite.Named("medal");
        made.Text = isLong ? "HENCHMEN" : "RANKS";
        made.Count = isLong ? 1000 : 3;
    }
}

sealed class ProfileButtonSample : Sample<ProfileButtonCtrl>
{
    /// <summary>
    /// Creates a new player on each call, with only the data that the samples need. PlayerRowSample
    /// uses it too.
    /// </summary>
    public static UserBase Somebody(bool isLong)
    {
        UserBase user = new();
        user.InitData(new()
        {
            ["info"] = new Json { ["n"] = isLong ? "Maximilian the Unforgettable" : "Vera", ["cc"] = "IT", ["r"] = "p" },
            ["stats"] = new Json { ["l"] = isLong ? 120L : 17 },
        });
        return user;
    }

    protected override void Fill(ProfileButtonCtrl made, bool isLong)
    {
        made.SetUser(Somebody(isLong));
        // Used only if SetUser has left the frame without a picture. The control must have a
        // RaceFrame.
        made.RaceFrame!.Sprite ??= Sprite.Named("lady");
    }
}
