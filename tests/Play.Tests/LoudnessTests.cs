namespace Play.Tests;

/// <summary>Measures how loud a single sound is while all others are silent.</summary>
public sealed class LoudnessTests : IDisposable
{
    readonly Home _home = new(start: "month");

    public LoudnessTests()
    {
        _home.PlayToHood();
        _home.PlayUntilSceneIsVisible();
    }

    public void Dispose() => _home.Dispose();

    [Fact]
    public void Rain_becomes_louder_and_quieter_as_it_is_seen()
    {
        HearOnly("RAIN");
        foreach (bool rains in (bool[])[false, true, false])
        {
            ChangeWeather(rains);
            for (int i = 0; i < 10; i++)
            {
                _home.Play(0.5f);
                Assert.Equal(_home.App.Scene.Weather.Rain, Loudness(), 0.05f);
            }
            Assert.Equal(rains ? 1 : 0, _home.App.Scene.Weather.Rain);
        }
    }

    /// <summary>The house that falls is much louder.</summary>
    [Fact]
    public void Loot_is_heard_equally_loud_from_everywhere()
    {
        _home.Do("attack 500040; wait 0.5");
        HearOnly("COLLECT_CASH");
        var houses = SceneController.instance!.attackHelper.GetTargetBuildings();
        houses.First(static house => house.stats!.cashLootable > 0).aiHelper.OnHealthReachZero();
        _home.Play(0.1f);
        Assert.Equal(1, Loudness(), 0.01f);
    }

    /// <summary>The player selects and directs units that can be far from the middle of the view.</summary>
    [Fact]
    public void The_answer_to_an_order_is_equally_loud_everywhere()
    {
        _home.Do("attack 500040; wait 0.5");
        var unit = SceneController.instance!.attackHelper.DropUnitToScene(new(26, 0, 2))!;
        HearOnly("RETARGET_UNIT");
        unit.aiHelper.ReTargetToNextOpponentExec(null, new(20, 0, 0));
        _home.Play(0.1f);
        Assert.Equal(1, Loudness(), 0.01f);
    }

    [Theory, InlineData("BUILDING_SELECT"), InlineData("BUILDING_UNSELECT")]
    public void A_click_on_a_building_is_equally_loud_everywhere(string sound)
    {
        var (events, items) = (SceneController.instance!.eventsHelper, SceneController.instance.itemsHelper);
        events.SetSelectedItem(items.GetSceneItem("taco01"));
        HearOnly(sound);
        if (sound == "BUILDING_SELECT") events.SetSelectedItem(items.GetSceneItem("turret_3_1"));
        else events.Deselect();
        _home.Play(0.1f);
        Assert.Equal(1, Loudness(), 0.01f);
    }

    /// <summary>A building often stays selected for minutes, for example after the player has trained a crew.</summary>
    [Fact]
    public void Target_practice_is_much_quieter_than_a_fight()
    {
        var pub = SceneController.instance!.itemsHelper.GetSceneItem("pub01")!;
        SceneItemPreviewTrainWidgetCtrl.AddToTrainingQueue(pub, Items.instance.GetItemByName("MERC_1_L1")!, 5, null);
        SceneController.instance.eventsHelper.SetSelectedItem(pub);
        HearOnly("FIRE_GUN");
        float first = 0;
        for (int i = 0; i < 100 && first == 0; i++)
        {
            _home.Play(0.02f);
            first = Loudness();
        }
        Assert.InRange(first, 0.1f, 0.4f);
    }

    /// <summary>They land again every four seconds until the player has sent the crew.</summary>
    [Fact]
    public void Silhouettes_that_show_where_to_land_are_much_quieter_than_units()
    {
        HearOnly("DROP_ANY");
        var hint = SceneController.instance!.Node.Add(new Node()).Attach(new LandingHint());
        hint.Show(Items.instance.GetItemByName("MERC_1_L1")!, count: 1, LandingHint.Beach[0]);
        _home.Play(0.1f);
        Assert.InRange(Loudness(), 0.1f, 0.4f);
    }

    /// <summary>Replaces the sounds of the game by a constant signal and silence.</summary>
    void HearOnly(string name)
    {
        Sound sound = new(name, seconds: 1, static () => new(Channels: 1, [.. Enumerable.Repeat((short)16384, Wave.Rate)]));
        sound.Load();
        _home.PlayUntil(() => sound.IsLoaded, "the sound");
        _home.App.Sounds.Library = wanted => // a name, or an address such as "media/fire-gun"
            wanted.Replace('-', '_').EndsWith(name, StringComparison.OrdinalIgnoreCase) ? sound : null;
    }

    void ChangeWeather(bool rains)
    {
        var scene = SceneController.instance!;
        scene.sceneLoadHelper.defenderSceneConf!.data["C"]!["derain"] = rains ? "100" : "0";
        scene.dayNightHelper.ApplyHourProgress(rains ? 0.4f : 0.6f, keepWeather: false);
    }

    /// <summary>Returns the current volume of the sound, from 0 to 1.</summary>
    float Loudness()
    {
        float[] frames = new float[200];
        _home.App.Sounds.Mixer.Fill(frames);
        return frames[^1] * 2;
    }
}
