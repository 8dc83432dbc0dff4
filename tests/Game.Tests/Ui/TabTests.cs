/*
 * Tests the tab bar in two forms: ButtonSetCtrl, which reports selections and clicks, and
 * TabsWidgetCtrl, which also builds the widgets of the selected tab. The first group records the
 * events as text and compares their order. The second looks at the widgets, badges and scroll
 * position after SelectButton.
 */
namespace Game.Tests;

public sealed class TabTests
{
    static ButtonSetOptions Three(params int[] selected) => new()
    {
        buttonPrefab = Templates.SubTabsWidgetTab_Small,
        defferedInit = false,
        defferedRefresh = false,
        buttons = [.. Enumerable.Range(0, 3)
            .Select(i => new ButtonSetButtonOptions { text = $"{i}", buttonId = $"id{i}", selected = selected.Contains(i) })],
    };

    /// <summary>
    /// The handlers are attached before SetOptions, because the first selection is already reported
    /// while the options are applied. The caller owns the returned stage and has to dispose it.
    /// </summary>
    static (TestGame, ButtonSetCtrl, List<string>) Put(ButtonSetOptions options)
    {
        TestGame stage = new();
        var set = Templates.SubTabsWidget.Create(stage.Screen);
        List<string> heard = [];
        set.OnButtonSelect += (index, button) => heard.Add($"select {index} {button?.text}");
        set.OnButtonClick += (index, button) => heard.Add($"click {index} {button?.text}");
        set.SetOptions(options);
        stage.Play(0.1f);
        return (stage, set, heard);
    }

    /// <summary>
    /// Without a marked tab the first one is selected. With 1 and 2 both marked, only 2 is
    /// reported.
    /// </summary>
    [Theory]
    [InlineData("select 0 0")]
    [InlineData("select 2 2", 1, 2)] // the last one with this option
    public void One_tab_is_selected_from_the_start(string expected, params int[] selected)
    {
        var (stage, _, heard) = Put(Three(selected));
        using (stage) Assert.Equal([expected], heard);
    }

    [Fact]
    public void Repeated_unknown_and_locked_tab_selections_are_ignored()
    {
        var (stage, set, heard) = Put(Three());
        using var _ = stage;
        stage.App.Root.Attach<ClickFilter>();
        heard.Clear();
        stage.Click(set.ButtonsList.GetInstance(1)!.Node);
        stage.Click(set.ButtonsList.GetInstance(1)!.Node);
        set.SelectButton("id2");
        set.SelectButton("unknown");
        // Moves the time until which clicks are blocked one second ahead of the clock, so the
        // following click on tab 0 leaves no event.
        ButtonExtended.globalMutliClickTime = stage.App.Clock.Time + 1;
        stage.Click(set.ButtonsList.GetInstance(0)!.Node);
        // A click reports the selection first and then the click; SelectButton reports only the
        // selection.
        Assert.Equal(["select 1 1", "click 1 1", "select 2 2"], heard);
    }

    [Fact]
    public void A_toggle_button_cycles_on_clicks_and_steps_on_drags()
    {
        var options = Three();
        options.toggleButtonMode = true;
        var (stage, set, heard) = Put(options);
        using var _ = stage;
        heard.Clear();
        DataListItemOptions any = new();
        // Starting from tab 0, three clicks lead to 1, 2 and back to 0. The passed options belong
        // to no tab, which is why the click events end without a text.
        for (int i = 0; i < 3; i++) set.OnClickButton(any);
        // The three drags add a single step: 5 is too short, -25 finds no tab before 0 and does
        // not wrap around, and 25 moves on to tab 1. Drags raise no click event.
        set.OnDragButton(any, new(5, 0));
        set.OnDragButton(any, new(-25, 0));
        set.OnDragButton(any, new(25, 0));
        Assert.Equal(["select 1 1", "click 1 ", "select 2 2", "click 2 ", "select 0 0", "click 0 ", "select 1 1"], heard);
    }

    [Fact]
    public void Selecting_a_tab_replaces_the_widgets_of_the_previous_one()
    {
        using TestGame stage = new();
        var tabs = Templates.SubTabsWidget.Create(stage.Screen);
        ClosableWindowOptionsWidget row = new() { prefab = Templates.PlayerRow };
        tabs.SetOptions(new TabsWidgetOptions
        {
            buttonPrefab = Templates.SubTabsWidgetTab_Small,
            buttons =
            [
                new TabsWidgetTabOptions { text = "A", widgets = [row, row], badgeText = "3", clearBadgeOnSelection = true },
                new TabsWidgetTabOptions { text = "B", headerWidgets = [row], widgets = [row], footerWidgets = [row] },
            ],
        });
        stage.Play(0.1f);
        // Copied, since the list of instances changes when another tab is selected.
        var first = tabs.tabContentInstances.ToArray();
        var badge = ((ButtonSetButtonCtrl)tabs.ButtonsList.GetInstance(0)!).Badge!;
        var footer = tabs.StaticFooterContentGroup!;
        // The badge "3" is hidden because its tab is selected from the start; it shows up once the
        // other tab is chosen.
        Assert.Equal((2, false, false), (first.Length, badge.Active, footer.Active));
        tabs.SelectButton(1);
        Assert.All(first, static widget => Assert.True(widget.IsGone));
        // Header, content and footer each contribute one widget, which makes three.
        Assert.Equal((3, true, true), (tabs.tabContentInstances.Count, badge.Active, footer.Active));
        // An empty text hides the badge, and an index without a tab is ignored.
        tabs.UpdateTabBadge(0, "");
        tabs.UpdateTabBadge(7, "none there");
        Assert.False(badge.Active);
    }

    [Fact]
    public void A_tab_keeps_its_scroll_position_when_it_is_rebuilt()
    {
        using TestGame stage = new();
        var tabs = PutLongTabs(stage);
        stage.Play(0.1f);
        var view = tabs.ContentGroup.Up<Scroll>()!;
        view.ScrollTo(200, 0);
        // Selecting the current tab again rebuilds its content and must keep 200, whereas a
        // different tab starts at the top.
        tabs.SelectButton(0);
        stage.Play(0.1f);
        Assert.Equal(200, view.At);
        tabs.SelectButton(1);
        stage.Play(0.1f);
        Assert.Equal(0, view.At);
    }

    [Fact]
    public void Each_tab_with_more_than_is_visible_shows_the_scroll_indicator()
    {
        using TestGame stage = new();
        var tabs = PutLongTabs(stage);
        // Long enough for the indicator of the first tab to fade, so that it cannot be mistaken
        // for that of the second.
        stage.Play(3);
        tabs.SelectButton(1);
        // The initializers run from left to right: the first count is taken 0.1 s after the
        // selection, the second 3 s later. The one shape that is missing by then is the indicator.
        int fresh = CountShapes(0.1f), later = CountShapes(3);
        Assert.Equal(later + 1, fresh);

        int CountShapes(float seconds)
        {
            FakeGraphics paper = new();
            stage.Play(seconds);
            new Painter(paper).Paint(stage.Screen);
            return paper.Last.Count;
        }
    }

    /// <summary>
    /// Twenty rows per tab at a height of 300, so both tabs have more content than fits and can be
    /// scrolled.
    /// </summary>
    static TabsWidgetCtrl PutLongTabs(TestGame stage)
    {
        var tabs = Templates.SubTabsWidget.Create(stage.Screen);
        tabs.Node.Height = 300;
        ClosableWindowOptionsWidget row = new() { prefab = Templates.PlayerRow };
        List<ClosableWindowOptionsWidget> rows = [.. Enumerable.Repeat(row, 20)];
        tabs.SetOptions(new TabsWidgetOptions
        {
            buttonPrefab = Templates.SubTabsWidgetTab_Small,
            buttons = [new TabsWidgetTabOptions { text = "A", widgets = rows }, new TabsWidgetTabOptions { text = "B", widgets = rows }],
        });
        return tabs;
    }
}
