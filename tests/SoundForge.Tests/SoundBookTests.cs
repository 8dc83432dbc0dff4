namespace SoundForge.Tests;

public sealed class SoundBookTests
{
    static IEnumerable<string> Short => SoundBook.Names.Where(static name => SoundBook.Seconds(name) < 30);

    /// <summary>What the game's own code asks for. What its content asks for is checked with the content.</summary>
    [Theory]
    [InlineData("music", """
        play_mode_bg attack_mode_bg mission_mode_bg beats_intro beats_achievement beats_assign beats_attack_result beats_attack_won beats_build beats_clan beats_edit_mode
        beats_info beats_mission_map beats_mobgift beats_purchase beats_recent_attacks beats_recruit beats_research beats_shipment beats_street_map beats_train beats_upgrade beats_visit
        """)]
    [InlineData("interface", """
        woosh_large woosh_quick woosh_fast window_success window_message message_pop button_click tab_click select_unit level_up collect_reward collect_achievement COLLECT_CASH
        COLLECT_PRODUCT ATTACK_START ATTACK_LOST BUILD_SUCCESS UPGRADE_COMPLETE MISSION_MASTERED TIME_WRAP_START TIME_WRAP_END crowd_cheer number_scroll leaderboard_point_up
        daily_bonus_collect transition_smash gf_nice gf_hey gf_uh uncle_vin attack_won_gun_open attack_won_gun_close collect_star_gun_blast beats_build_complete count_down_tick count_down_tick_last
        """)]
    [InlineData("scene", """
        BUILDING_SELECT BUILDING_UNSELECT MINE_TICK RETARGET_UNIT road_add road_remove BEACH RAIN DROP_ANY BRAKE_SKID BRAKE_STOP BUILD_SPARKS CAR_DOOR_OPEN CAR_DOOR_CLOSE
        """)]
    public void The_game_finds_what_it_asks_for(string kind, string names)
    {
        string[] asked = names.Split((char[])[' ', '\n', '\r'], StringSplitOptions.RemoveEmptyEntries);
        Assert.All(asked, name => Assert.True(SoundBook.Seconds(name) >= (kind == "music" ? 45 : 0.05), name));
    }

    [Fact]
    public void Names_can_be_names_of_files_on_every_system() =>
        Assert.Equal(SoundBook.Names.Count(), SoundBook.Names.Distinct(StringComparer.OrdinalIgnoreCase).Count());

    /// <summary>None is cut, off its middle, late, or begins or breaks off with a click.</summary>
    [Fact]
    public void Short_sounds_are_clean() => Parallel.ForEach(Short, static name =>
    {
        var wave = SoundBook.Make(name);
        int[] samples = [.. wave.Samples];
        int peak = samples.Max(Math.Abs), begin = Array.FindIndex(samples, sample => Math.Abs(sample) > peak / 100);
        Assert.True(Math.Abs(wave.Seconds - SoundBook.Seconds(name)!.Value) < 0.01, $"{name} has another length than told");
        Assert.True(peak is > 1000 and < 32000, $"{name} has a peak of {peak}");
        Assert.True(Math.Abs(samples.Average()) < 30, $"{name} is off its middle by {samples.Average()}");
        Assert.True(begin < Wave.Rate / 15, $"{name} begins after {begin} samples");
        if (name is "BEACH" or "RAIN") Assert.True(Math.Abs(samples[^1] - samples[0]) <= samples.Zip(samples.Skip(1)).Max(static pair => Math.Abs(pair.First - pair.Second)), $"{name} clicks where it begins again");
        else Assert.True(Math.Abs(samples[0]) < peak / 4 && samples[^200..].Max(Math.Abs) < peak / 50, $"{name} begins with a jump or breaks off");
    });

    /// <summary>One of each score; the others are made of the same.</summary>
    [Fact]
    public void Music_is_equally_loud_and_repeats_without_a_seam() => Parallel.ForEach((string[])["beats_info", "beats_build", "beats_purchase", "mission_mode_bg"], static name =>
    {
        var wave = SoundBook.Make(name);
        double power = Math.Sqrt(wave.Samples.Average(static sample => (double)sample * sample)) / short.MaxValue;
        Assert.True(power is > 0.09 and < 0.15, $"{name} has a power of {power}");
        Assert.True(wave.Samples.Max(static sample => Math.Abs((int)sample)) < 32700, $"{name} is cut");

        // What comes before the place to which it returns is what comes before its end.
        int back = wave.Return * 2, end = wave.Samples.Length;
        double off = 0, all = 0;
        for (int i = 1; i <= Wave.Rate / 2; i++)
        {
            off += Math.Pow(wave.Samples[end - i] - wave.Samples[back - i], 2);
            all += Math.Pow(wave.Samples[end - i], 2);
        }
        Assert.True(off < all / 1000, $"{name} has a seam: {off / all}");
    });
}
