/*
 * Checks the workbench, a separate scene in which copies of items can be placed, turned, painted,
 * animated and given trial values. Most tests call Begin to reach the hood and Place to load the
 * workbench there, and then use the bench object or its window. The item configuration, settings
 * and scene controller are shared with the rest of the game, so several tests take a snapshot with
 * Facts or Things first and compare it after leaving.
 */
namespace Play.Tests;

/// <summary>The workbench, on which items can be tested without any effect on the hood.</summary>
public sealed class WorkbenchTests
{
    static SceneController Scene => SceneController.instance!;

    /// <summary>
    /// Each case is one list of items that stand on the workbench together. Two copies of each are
    /// placed, so a case with two items gives four copies.
    /// </summary>
    [Theory, InlineData("TURRET_1", "TOWER_1"), InlineData("TURRET_4"),
        InlineData("MERC_3", "MERC_5"), InlineData("MOB_1"), InlineData("MERC_4")]
    public void Armed_items_hit_the_target_repeatedly_without_losses(params string[] items)
    {
        using var home = Begin();
        var bench = Place(home, 2, items);
        Assert.Equal(2 * items.Length, bench.Copies.Count);
        bench.SetTarget(true);
        var target = Scene.itemsHelper.GetSceneItem("_dummyTarget")!;
        bench.Animate(SceneItemState.Attack);
        for (int round = 0; round < 2; round++)
        {
            // With a health of 1000, a hit leaves the damage at 500. Lowering it to 450 makes the
            // next hit visible, because the value jumps back to 500. This works in every round
            // without resetting the target.
            float before = target.stats!.damage *= 0.9f; // each hit resets the damage to half of the health
            home.Play(8);
            Assert.True(target.stats.damage > before, $"No hit in round {round + 1}.");
        }
        Assert.False(target.isDestroyed);
        Assert.All(bench.Copies, static copy => Assert.False(copy.isDestroyed));
        // The remainder brings the difference between two angles into the range from -180 to 180.
        // Headings of 359.5 and 0.5 degrees thus differ by 1 and not by 359.
        foreach (var gun in bench.Copies.Where(static copy => copy.turretHelper is not null))
            Assert.All(gun.assignmentHelper!.GetAllUnitsList(), man => // operators face the same direction as the gun
                Assert.Equal(0, MathF.IEEERemainder(man.GetAngle() - gun.renderHelper.Thing!.Heading, 360), 1f));
    }

    /// <summary>Another item is placed while the trap's effect is still running.</summary>
    [Fact]
    public void A_trap_can_be_removed_while_its_effect_is_running()
    {
        using var home = Begin();
        var bench = Place(home, 1, "MINE_2");
        bench.Animate(SceneItemState.Attack);
        home.Play(0.5f);
        bench.Clear();
        // There is nothing to compare at the end. The test passes if the rest of the effect runs
        // out without an exception after its trap is gone.
        home.Play(15);
    }

    [Theory, InlineData("click CloseButton"), InlineData("key Escape"), InlineData("visit")]
    public void Leaving_the_workbench_restores_the_hood(string leave)
    {
        using var home = Begin();
        // The snapshot has to be taken before the workbench replaces the hood.
        string before = Things();
        var bench = Place(home, 10, "TURRET_1", "MERC_1", "MINE_1");
        bench.SetTarget(true);
        bench.Animate(SceneItemState.Attack);
        // The workbench is left while it is busy, with a target, a running attack, a higher speed
        // and rotation all switched on, so that leaving has something to clean up.
        home.App.Screen.All<Slider>().First(static slider => slider.Name == "Speed").Value = 16;
        home.App.Screen.All<Switch>().First(static item => item.Name == "autoRotationToggle").On = true;
        home.Play(2);
        home.Do(leave);
        home.PlayUntil(static () => Scene.sceneMode == SceneModes.Play && PlayModeOverlayWindowCtrl.instance is not null, "the hood");
        home.PlayUntilSceneIsVisible();
        Assert.Equal(before, Things());
        Assert.False(Scene.combatHelper.IsOn);
        Assert.DoesNotContain(App.Current.Scene.Marks.ToArray(), static marks => marks.All.Count > 0); // no range rings remain
        Assert.Null(App.Current.Screen.Down<FXBuilderOverlayWindowCtrl>());
    }

    [Fact]
    public void Items_that_are_placed_again_keep_their_direction_and_colour()
    {
        using var home = Begin();
        var bench = Place(home, 1, "TURRET_1");
        bench.Turn(90);
        bench.Paint(Hue.Coral);
        bench.Count = 2;
        // The turn and the colour were applied to the single copy from before. Placing again
        // yields two copies, and both have to take them over, including the one that had no
        // predecessor.
        bench.Place();
        Assert.Equal([90, 90], bench.Copies.Select(static copy => copy.GetAngle()));
        Assert.All(bench.Copies, static copy => Assert.Equal(Hue.Coral, copy.renderHelper.Thing!.Tint));
    }

    [Fact]
    public void Items_keep_turning_round_after_others_have_been_placed()
    {
        using var home = Begin();
        var bench = Place(home, 1, "MERC_1");
        home.App.Screen.All<Switch>().First(static item => item.Name == "autoRotationToggle").On = true;
        home.Do("click BackToItems; click ADD; wait 0.5");
        // The angle is read only after ADD, so that both readings belong to the copies that are
        // present now. Rotation was switched on before these were placed and is not touched again.
        float before = bench.Copies[0].GetAngle();
        home.Play(1.5f);
        Assert.NotEqual(before, bench.Copies[0].GetAngle());
    }

    [Fact]
    public void Each_direction_can_be_chosen_after_the_angle_was_changed()
    {
        using var home = Begin();
        var bench = Place(home, 1, "MERC_1");
        // The slider counts eighths of a turn, so 2 stands for 90 degrees. It is set first and the
        // direction second, and the direction has to win and move the slider back to 0.
        var angle = home.App.Screen.All<Slider>().First(static slider => slider.Name == "Angle");
        var direction = home.App.Screen.All<Choice>().First(static choice => choice.Options.Contains("45°"));
        (angle.Value, direction.Chosen) = (2, direction.Options.ToList().IndexOf("0°"));
        Assert.Equal((0, 0), (bench.Copies[0].GetAngle(), angle.Value));
        // Eight steps of 45 degrees make 360, which the item reports as 0. The slider must stay at
        // 8 all the same and not jump to the equivalent 0 while it is being dragged.
        angle.Value = 8; // a full turn
        Assert.Equal((0, 8), (bench.Copies[0].GetAngle(), angle.Value));
    }

    [Fact]
    public void Trial_values_apply_at_once_and_end_with_the_workbench()
    {
        using var home = Begin();
        var bench = Place(home, 1, "TURRET_1");
        var gun = bench.Copies[0].itemConf!;
        string before = Facts(gun);
        home.Do("click PropertiesButton; wait 0.5");
        ItemOverrides trial = new(gun, null);
        // Set returns null if it accepts the value and an error text otherwise. Ranges are written
        // in hundredths, so "1000" becomes a range of 10.
        Assert.Null(trial.Set("AI_CONFIG", "r", "1000"));
        Assert.Null(trial.Set("SOUND_CONFIG", "frsa", "TAP_BELL"));
        Assert.Null(trial.Save());
        Assert.Equal((10, "TAP_BELL"), (bench.Copies[0].aiHelper.GetRange(), gun.soundInfo.fireSoundAsset!.name));
        Assert.Contains("Parsing Failed", trial.Set("AI_CONFIG", "rt", "soon")); // the values are unchanged
        Assert.Contains("Parsing Failed", trial.Set("SOUND_CONFIG", "frsa", "NO_SUCH_SOUND"));
        Assert.Equal((10, "TAP_BELL"), (gun.aiConfig.range, gun.soundInfo.fireSoundAsset!.name));
        // Restore takes the trial values out of the shared item configuration but leaves the saved
        // file alone, which is why LOAD finds the range of 10 again below.
        trial.Restore();
        Assert.Equal(before, Facts(gun));

        home.Do("click BackToItems; click PropertiesButton; click LOAD; wait 0.5");
        Assert.Equal(10, gun.aiConfig.range);
        home.Do("click CloseButton");
        home.PlayUntil(static () => PlayModeOverlayWindowCtrl.instance is not null, "the hood");
        home.PlayUntilSceneIsVisible();
        // Nobody has called Restore since LOAD, so leaving the workbench has to remove the trial
        // values by itself. Otherwise they would go on to affect the player's real turrets.
        Assert.Equal(before, Facts(gun));
    }

    [Fact]
    public void Another_ground_keeps_the_frame_rate_hidden_and_preloading_off()
    {
        using Home home = new(start: "month", platform: ConfigPlatforms.Steam);
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        var bench = Place(home, 1, "MERC_1");
        // The second ground is loaded from within the workbench, without going through the hood.
        // The hidden counter and the disabled preloader must survive this, and must not be
        // mistaken for the state to return to, or they would stay that way after closing.
        bench.IsRenewed = true;
        Scene.sceneLoadHelper.LoadWorkbench(bench, Workbench.Grounds[1]);
        home.Play(8);
        Assert.Equal((false, true), (R.FPSCounter!.IsShown, __Config.IS_PRELOADER_DISABLED));
        home.Do("click CloseButton; wait 3");
        Assert.Equal((true, false), (R.FPSCounter.IsShown, __Config.IS_PRELOADER_DISABLED));
    }

    [Fact]
    public void The_effects_setting_switches_smoke_on_and_off()
    {
        using var home = Begin();
        var bench = Place(home, 1, "PUB");
        bench.Animate(SceneItemState.Destroyed);
        // The pub stays destroyed throughout and its state is not set again, so the smoke has to
        // follow the setting alone. The last step shows that it can also come back after it was
        // removed.
        foreach (bool isOn in (bool[])[true, false, true])
        {
            User.instance.settings.UpdateLocalSettings("fxs", isOn ? "1" : "0");
            Assert.Equal(isOn, bench.Copies[0].renderHelper.GetParticleInstance(0) is not null);
        }
    }

    [Fact]
    public void Changed_sounds_are_loaded_when_the_configuration_is_reloaded()
    {
        using Home home = new(start: "month", platform: ConfigPlatforms.Steam);
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        Place(home, 1, "TURRET_1");
        Write(seconds: 1);
        Assert.Equal(1, Hear());
        Write(seconds: 2);
        // The file now lasts two seconds, but the sound that was loaded earlier is kept until the
        // configuration is reloaded.
        Assert.Equal(1, Hear());
        home.Do("click Reload");
        home.PlayUntil(() => home.Shows("Reload Complete!"), "the configuration");
        Assert.Equal(2, Hear());
        home.Do("click CloseButton");
        home.PlayUntil(static () => PlayModeOverlayWindowCtrl.instance is not null, "the hood");
        home.PlayUntilSceneIsVisible();
        Assert.False(__Config.IS_PRELOADER_DISABLED);

        // Writes silence at 44100 samples per second. Only the length differs between versions, so
        // the length tells which one was loaded.
        void Write(int seconds) => home.PutMedia("bang.wav", new Wave(1, new short[seconds * 44100]).ToFile());

        // Preloads the sound, asks for it once that is done, and plays on until the answer
        // arrives. Returns the length in seconds, which identifies the version of the file.
        float Hear()
        {
            string url = __Config.mediaPath + "/bang.wav";
            IOResponse? heard = null;
            Assets.PreloadAsset(url, _ => Assets.GetAudio(url, answer => heard = answer));
            home.PlayUntil(() => heard is not null, "the sound");
            return heard!.audio!.Seconds;
        }
    }

    /// <summary>
    /// The cases are a missing file, an empty one, one that breaks off, a list instead of an
    /// object, an unknown group, and unsuitable values and names. In the last one, a usable "r"
    /// stands before an "hp" that cannot be parsed. The file has to be applied as a whole or not at
    /// all, or the new range would remain.
    /// </summary>
    [Theory]
    [InlineData(null, "Nothing is saved")]
    [InlineData("", "damaged")]
    [InlineData("{\"AI_CONFIG\":{\"data\":{\"r\":\"9", "damaged")]
    [InlineData("[1,2]", "damaged")]
    [InlineData("{\"HOUSES\":{\"data\":{\"r\":\"900\"}}}", "something else")]
    [InlineData("{\"AI_CONFIG\":{\"data\":{\"r\":{\"a\":1},\"../x\":\"1\"}}}", "something else")]
    [InlineData("{\"AI_CONFIG\":{\"data\":{\"r\":\"900\",\"hp\":\"99999999999999\"}}}", "Parsing Failed")]
    public void An_invalid_trial_file_is_rejected_without_any_changes(string? text, string word)
    {
        using var home = Begin();
        var gun = Items.instance.GetItemByName("TURRET_1_L1")!;
        // The path has to match the one that Load reads. If it did not, the cases with a text
        // would report that nothing is saved.
        string before = Facts(gun), file = Path.Combine(home.GameFolder, "_FXBuilder", "_data", $"itemconfig_id{gun.itemIdOrg}.json");
        if (text is not null) SafeFile.Write(file, text);
        ItemOverrides trial = new(gun, null);
        Assert.Contains(word, trial.Load());
        Assert.Equal(before, Facts(gun));
    }

    /// <summary>
    /// "^TAP_B" can match only as a pattern. "(" is no valid pattern and is therefore looked up as
    /// plain text, and "bell" shows that case is ignored.
    /// </summary>
    [Theory, InlineData("^TAP_B", "TAP_BELL"), InlineData("(", "A(B"), InlineData("bell", "TAP_BELL")]
    public void Names_are_found_by_a_pattern_or_by_plain_text(string pattern, string found) =>
        Assert.Equal([found], FXBSceneItemPropertyListCtrl.Find(["TAP_BELL", "A(B", "FIRE"], pattern));

    /// <summary>
    /// Joins values that a trial can change into one text, so that a single comparison covers them
    /// all. Missing values become empty and do not fail.
    /// </summary>
    static string Facts(Items.ItemConf item) =>
        string.Join(' ', item.aiConfig.range, item.aiConfig.reloadTime, item.aiConfig.healthPoints,
            item.soundInfo.fireSoundAsset, item.soundInfo.fireHitSoundAsset, item.particlesConfig?.particleProjectile);

    /// <summary>
    /// Starts a game with an established player and waits until the hood is visible. The caller
    /// owns the result and has to dispose of it.
    /// </summary>
    static Home Begin()
    {
        Home home = new(start: "month");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        return home;
    }

    /// <summary>
    /// Loads the workbench with the given number of copies of each item and returns when they are
    /// visible. A name is tried as it stands and then with "_L1", so "PUB" can be given without a
    /// level. Requires a game that has reached the hood.
    /// </summary>
    static Workbench Place(Home home, int copies, params string[] items)
    {
        Workbench bench = new() { Count = copies };
        bench.Chosen.AddRange(items.Select(static item => (Items.instance.GetItemByName(item)
            ?? Items.instance.GetItemByName(item + "_L1"))!.itemId));
        Scene.sceneLoadHelper.LoadWorkbench(bench, Workbench.Grounds[0]);
        home.PlayUntil(() => bench.Copies.Count > 0, "the workbench");
        home.PlayUntilSceneIsVisible();
        return bench;
    }

    /// <summary>Describes the player's items in the hood. Excludes units, which walk around.</summary>
    static string Things() =>
        string.Join('\n',
            Scene.itemsHelper.GetSceneItems().Where(static item => item.walkHelper is null && item.ownerId == User.instance.userId)
        .Select(static item => $"{item.instanceId} {item.itemConf} {item.GetPosition()} {item.state}").Order());
}
