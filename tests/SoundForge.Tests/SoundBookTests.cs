namespace SoundForge.Tests;

public sealed class SoundBookTests
{
    static IEnumerable<string> Short => SoundBook.Names.Where(static name => SoundBook.Seconds(name) < 30);

    /// <summary>
    /// Names of old sounds, which must not change. New names don't need to be added, because other tests find missing sounds.
    /// </summary>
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
    public void Sounds_used_by_the_game_exist_and_are_long_enough(string kind, string names)
    {
        string[] asked = names.Split((char[])[' ', '\n', '\r'], StringSplitOptions.RemoveEmptyEntries);
        Assert.All(asked, name => Assert.True(SoundBook.Seconds(name) >= (kind == "music" ? 45 : 0.05), name));
    }

    [Fact]
    public void Sound_names_are_unique_regardless_of_case() =>
        Assert.Equal(SoundBook.Names.Count(), SoundBook.Names.Distinct(StringComparer.OrdinalIgnoreCase).Count());

    /// <summary>No sound is clipped, has a constant offset, starts late, or clicks at its beginning or end.</summary>
    [Fact]
    public void Short_sounds_have_no_clipping_offset_delay_or_clicks() => Parallel.ForEach(Short, static name =>
    {
        var wave = SoundBook.Make(name);
        int[] samples = [.. wave.Samples];
        int peak = samples.Max(Math.Abs), begin = Array.FindIndex(samples, sample => Math.Abs(sample) > peak / 100);
        Assert.True(Math.Abs(wave.Seconds - SoundBook.Seconds(name)!.Value) < 0.01, $"{name} has another length than told");
        Assert.True(peak is > 1000 and < 32000, $"{name} has a peak of {peak}");
        Assert.True(Math.Abs(samples.Average()) < 30, $"{name} is off its middle by {samples.Average()}");
        Assert.True(begin < Wave.Rate / 15, $"{name} begins after {begin} samples");
        if (name is "BEACH" or "RAIN")
            Assert.True(Math.Abs(samples[^1] - samples[0]) <= samples.Zip(samples.Skip(1))
                .Max(static pair => Math.Abs(pair.First - pair.Second)), $"{name} clicks where it begins again");
        else Assert.True(Math.Abs(samples[0]) < peak / 4 && samples[^200..].Max(Math.Abs) < peak / 50,
            $"{name} begins with a jump or breaks off");
    });

    [Theory]
    [InlineData("button_click HIT_WOOD FIRE_GUN TAP_CRATE road_add window_close refused COLLAPSE KNOCKED_OUT", true)]
    [InlineData("uncle_vin gf_hey window_message level_up play_mode_bg RAIN", false)]
    public void Only_noises_may_vary_in_pitch(string names, bool may) =>
        Assert.All(names.Split(' '), name => Assert.Equal(may, SoundBook.IsNoise(name)));

    [Theory]
    [InlineData("uncle_vin level_up beats_build_complete ATTACK_LOST", true)]
    [InlineData("button_click COLLECT_CASH BUILD_SUCCESS FIRE_RATTLE", false)]
    public void Only_speech_and_melodies_turn_the_music_down(string names, bool areLeading) =>
        Assert.All(names.Split(' '), name => Assert.Equal(areLeading, SoundBook.DucksMusic(name)));

    /// <summary>At home, builders are at work most of the time, and each construction site is heard every five seconds.</summary>
    [Fact]
    public void Background_sounds_are_much_quieter_than_a_click()
    {
        Assert.All((string[])["BEACH", "RAIN", "BUILD_SPARKS"],
            static name => Assert.InRange(Loudest(name), 0, Loudest("button_click") / 3));

        // Power of the loudest 0.4 seconds.
        static double Loudest(string name)
        {
            const int Part = Wave.Rate * 2 / 5;
            var samples = SoundBook.Make(name).Samples;
            return samples.Chunk(Part).Max(static part => part.Sum(static sample => (double)sample * sample)) / Part;
        }
    }

    /// <summary>These sounds are started at the moment of the impact, for example when the doors of a transition meet.</summary>
    [Theory, InlineData("transition_smash"), InlineData("title_lands"), InlineData("collect_star_gun_blast"), InlineData("BRAKE_STOP")]
    [InlineData("BUILD_START"), InlineData("road_remove")]
    public void An_impact_is_loudest_at_the_beginning(string name)
    {
        const int Part = Wave.Rate / 20;
        var powers = SoundBook.Make(name).Samples.Chunk(Part)
            .Select(static part => part.Sum(static sample => (double)sample * sample)).ToList();
        Assert.Equal(0, powers.IndexOf(powers.Max()));
    }

    /// <summary>The fire of an explosion is visible for 0.6 seconds. Rockets fly for half a second to a second.</summary>
    [Theory, InlineData("HIT_BLAST", 0.05), InlineData("MINE_3_EXPLODE", 0.05), InlineData("FIRE_ROCKET", 0.1)]
    public void Explosions_and_rockets_are_quiet_when_they_can_no_longer_be_seen(string name, double most)
    {
        var samples = SoundBook.Make(name).Samples;
        double after = samples.Skip(Wave.Rate * 65 / 100).Sum(static sample => (double)sample * sample);
        Assert.InRange(after / samples.Sum(static sample => (double)sample * sample), 0, most);
    }

    /// <summary>The skid marks end after 0.3 seconds.</summary>
    [Fact]
    public void Tyres_are_quiet_again_after_a_bend()
    {
        var samples = SoundBook.Make("BRAKE_SKID").Samples;
        double after = samples.Skip(Wave.Rate * 35 / 100).Sum(static sample => (double)sample * sample);
        Assert.InRange(after / samples.Sum(static sample => (double)sample * sample), 0, 0.1);
    }

    /// <summary>Fists and bats hit after 0.1 seconds, with a sound of their own.</summary>
    [Theory, InlineData("FIRE_PUNCH"), InlineData("FIRE_PUNCH_2"), InlineData("FIRE_SWING"), InlineData("FIRE_SWING_2")]
    public void A_blow_is_heard_before_it_hits(string name)
    {
        var samples = SoundBook.Make(name).Samples;
        double before = samples.Take(Wave.Rate * 12 / 100).Sum(static sample => (double)sample * sample);
        Assert.True(before > samples.Sum(static sample => (double)sample * sample) / 2);
    }

    /// <summary>The sounds for opening, closing and refusing can be told apart before they are over.</summary>
    [Fact]
    public void Window_sounds_differ_within_the_first_tenth_of_a_second()
    {
        var heard = ((string[])["woosh_large", "window_close", "refused"]).Select(Beginning).ToList();
        foreach (var (one, other) in ((int, int)[])[(0, 1), (0, 2), (1, 2)])
        {
            double apart = heard[one].Zip(heard[other]).Average(static pair => Math.Abs(pair.First - pair.Second));
            Assert.True(apart > 7, $"{one} and {other} are only {apart:0.0} dB apart");
        }

        // Loudness of ten frequencies in each fortieth of a second, in decibels relative to the loudest.
        static double[] Beginning(string name)
        {
            const int Part = Wave.Rate / 40;
            var samples = SoundBook.Make(name).Samples;
            double[] powers = [.. from part in Enumerable.Range(0, 4) from octave in Enumerable.Range(0, 10) select Power(part * Part,
                120 * Math.Pow(2, octave * 0.6))];
            return [.. powers.Select(power => Math.Max(-40, 10 * Math.Log10(power / powers.Max() + 1e-9)))];

            double Power(int at, double hz)
            {
                double real = 0, other = 0;
                for (int i = 0; i < Part; i++)
                {
                    double turn = i * hz / Wave.Rate * Math.Tau, value = samples[at + i] * Math.Sin(i * Math.PI / Part);
                    (real, other) = (real + value * Math.Cos(turn), other + value * Math.Sin(turn));
                }
                return real * real + other * other;
            }
        }
    }

    /// <summary>Players often stay there for a quarter of an hour.</summary>
    [Theory, InlineData("play_mode_bg"), InlineData("beats_edit_mode"), InlineData("mission_mode_bg")]
    public void Music_does_not_repeat_too_soon_where_players_stay(string name) => Assert.InRange(SoundBook.Seconds(name)!.Value, 100, 200);

    /// <summary>One track of each score, because the others use the same material.</summary>
    [Fact]
    public void Music_tracks_are_equally_loud_and_loop_seamlessly() =>
    Parallel.ForEach((string[])["beats_info", "beats_street_map", "beats_purchase", "mission_mode_bg"], static name =>
    {
        var wave = SoundBook.Make(name);
        double power = Math.Sqrt(wave.Samples.Average(static sample => (double)sample * sample)) / short.MaxValue;
        Assert.True(power is > 0.09 and < 0.15, $"{name} has a power of {power}");
        Assert.True(wave.Samples.Max(static sample => Math.Abs((int)sample)) < 32700, $"{name} is cut");

        // The samples before the start of the loop must be the same as those before its end.
        int back = wave.LoopStart * 2, end = wave.Samples.Length;
        double off = 0, all = 0;
        for (int i = 1; i <= Wave.Rate / 2; i++)
        {
            off += Math.Pow(wave.Samples[end - i] - wave.Samples[back - i], 2);
            all += Math.Pow(wave.Samples[end - i], 2);
        }
        Assert.True(off < all / 1000, $"{name} has a seam: {off / all}");
    });
}
