namespace Play.Tests;

public sealed class WelcomeSceneTests
{
    /// <summary>
    /// Each page can be skipped with a click, even if characters are still
    /// walking. At the end, the player has the hood, its residents and the mercs.
    /// </summary>
    [Fact]
    public void Skipping_the_welcome_scene_still_adds_all_its_characters()
    {
        using Home home = new();
        home.PlayAsNewcomer();
        List<string> read = [];
        for (var scene = Welcome.Play(); scene.IsRunning;)
        {
            home.PlayUntil(() => !scene.IsRunning || Page is not null, "the next page");
            if (Page is not { } page) continue;
            home.Play(0.1f); // until the text is shown
            read.Add(page.Node.All<DealerMessagePanelCtrl>()[0].Message.Text);
            page.OnClickContinueButton();
        }
        Assert.Equal(Enumerable.Range(1, 6).Select(static number => UIController.Line($"WELCOME_{number}")), read);

        Assert.True(CameraController.instance!.Enabled);
        Assert.All(["GF_L1", "PUB_GUY_L1", "MERC_2_L1", "MERC_3_L1"], static name => Assert.True(IsInHood(name), name));
    }

    /// <summary>Both cars slide through a bend, and then brake.</summary>
    [Fact]
    public void Each_slide_of_the_arriving_cars_is_heard_once()
    {
        using Home home = new();
        home.PlayAsNewcomer();
        new SoundLibrary(home.GameFolder).AttachTo(home.App.Sounds);
        Welcome.Play();
        home.PlayUntil(static () => Page is not null, "the first page");
        Assert.Equal(4, home.App.Sounds.Played.Count(static played => played.Name == "CAR_SLIDES"));
    }

    [Fact]
    public void A_dialogue_page_that_replaces_another_one_only_opens()
    {
        using Home home = new();
        home.PlayAsNewcomer();
        new SoundLibrary(home.GameFolder).AttachTo(home.App.Sounds);
        Welcome.Play();
        for (int page = 1; page <= 3; page++)
        {
            home.PlayUntil(static () => Page is not null, "the next page");
            home.Play(1.5f); // the player reads it
            Assert.Equal((page, 0), (Times("woosh_large"), Times("window_close")));
            Page!.OnClickContinueButton();
        }

        int Times(string sound) => home.App.Sounds.Played.Count(played => played.Name == sound);
    }

    /// <summary>Otherwise, the player could neither read the dialogue nor close the menu.</summary>
    [Fact]
    public void The_welcome_dialogue_waits_until_the_menu_is_closed()
    {
        using Home home = new();
        home.PlayAsNewcomer();
        var scene = Welcome.Play();
        UIController.instance!.ShowMetroButtonsWindow();
        home.Play(20);
        Assert.Null(Page);
        home.Do("click CloseButton");
        home.PlayUntil(static () => Page is not null, "the first page");
        Assert.True(scene.IsRunning);
    }

    static DealerMessageWindowCtrl? Page => DealerMessageWindowCtrl.instance is { } page && !page.IsWindowCloseCalled() ? page : null;

    static bool IsInHood(string name) =>
        SceneController.instance!.itemsHelper.GetGroupedInstances(Items.instance.GetItemByName(name)!.itemId)?.Values
            .Any(static item => item.Node.ActiveInTree) == true;
}
