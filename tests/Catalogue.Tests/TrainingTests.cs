/*
 * Follows a training queue through time: units are added, finish one after another, move to a camp
 * with room or wait, and can be removed again. Look plays the part of the caller by processing the
 * queue at a given time and storing each finished unit in the player's camps. xUnit creates a new
 * instance for each test, so the player and the list of trained units start fresh, while Catalogue
 * is shared and only read. Within a test, the times passed to Add and Look must not go backwards.
 */
namespace Catalogue.Tests;

public sealed class TrainingTests
{
    const int Goon = 20, Growing = 21;

    /// <summary>
    /// Each unit takes one place and each camp holds two, so four trained units fill both finished
    /// camps.
    /// </summary>
    static readonly Items Catalogue = new Master()
        .Group("SCENE_ITEMS",
            """9 PUB {"C":{"lnucp":"item:12","trc":"50"}}""", """12 CAMP {"C":{"cpc":"2"}}""",
            """20 GOON {"C":{"wl":"1","us":"1"},"OB":{"bt":"10"}}""",
            """21 GROWING {"C":{"wl":"1","us":"1"},"OB":{"bt":"10","infl":"200"}}""")
        .Read();

    /// <summary>
    /// The unfinished site is closest to the pub, but it must not receive any units.
    /// </summary>
    readonly Player _player = new Player(Catalogue).Owns("pub", 9).Owns("far", 12, 9, 9)
        .Owns("near", 12, 2, 0).Owns("site", 12, 1, 0, isFirstBuild: true);
    readonly List<string> _trained = [];

    /// <summary>
    /// The callback has to store the unit itself, because later calls read the free camp space from
    /// Units.
    /// </summary>
    TrainingResult Look(long now) => Catalogue.ProcessTrainingQueue(_player, now, unit =>
    {
        _trained.Add($"{unit.CampId}@{unit.Finished}");
        Camp.Add(_player.Units, unit.CampId, unit.UnitId);
    });

    void Add(int unit, int count, long now)
    {
        for (int i = 0; i < count; i++) Items.AddUnitToTrainingQueue(_player.TrainingQueue, "pub", unit, now);
    }

    /// <summary>
    /// Comparing the text also checks the order of the keys.
    /// </summary>
    string Queue => _player.TrainingQueue["pub"]!.ToString();

    [Fact]
    public void Trained_units_finish_on_time_and_fill_the_nearest_camp_first()
    {
        Add(Goon, 4, 1000);
        Assert.Equal(1010, Look(1009).NextEnd);
        Assert.Empty(_trained);
        var result = Look(1035); // three units at once; each started when the previous one was trained
        Assert.Equal(["near@1010", "near@1020", "far@1030"], _trained);
        Assert.Equal((1040, new TrainingStep("pub", true, false)), (result.NextEnd!.Value, Assert.Single(result.Steps)));
        // The remaining unit counts from 1030, when the previous one finished, and not from 1035,
        // when the queue was processed. Otherwise each late look would delay training.
        Assert.Equal("""{"list":[{"iid":"20","c":1}],"tle":1030}""", Queue);
    }

    [Fact]
    public void Units_without_camp_space_wait_and_do_not_block_the_queue()
    {
        // Both camps are full with two units of type 20. The count under 20a takes no room, as the
        // single place freed below shows.
        _player.Units = Json.Parse("""{"near":{"20":2},"far":{"20":2,"20a":1}}""")!;
        Add(Goon, 2, 1000);
        Add(Growing, 1, 1000);
        var result = Look(5000);
        Assert.Equal((null, new TrainingStep("pub", true, true)), (result.NextEnd, Assert.Single(result.Steps)));
        // Waiting units no longer use space in the queue, but the total training count still
        // includes them.
        Assert.Equal((2, 1, 0),
            (Items.GetUnitTotalTrainingCountReady(_player, Goon), Items.GetUnitTotalTrainingCount(_player, Growing),
                Catalogue.GetInstanceTrainingQueueTotalSpaceUsed(_player, "pub")));
        Assert.Equal(-1, _player.TrainingQueue["pub"]!["tle"]!.Whole);

        Camp.Add(_player.Units, "far", Goon, -1);
        Assert.True(Look(5001).Steps[0].HasChanged);
        // A unit that waited has no finishing time, so nothing follows the @. Only one place was
        // free, so the other goon goes on waiting.
        Assert.Equal(["far@"], _trained);
        Assert.Equal(1, Items.GetUnitTotalTrainingCountReady(_player, Goon));
        Camp.Add(_player.Units, "near", Goon, -2);
        Look(5002);
        Assert.Equal("""{"list":[],"tle":-1}""", Queue);
    }

    [Fact]
    public void Training_time_can_increase_with_each_further_unit()
    {
        // With infl at 200, each further unit takes twice as long as the one before.
        Add(Growing, 3, 1000); // 10, 20 and 40 seconds
        Assert.Equal(70, Catalogue.GetInstanceTrainingQueueTotalTimeRemaining(_player, "pub", 1000, false));
        Assert.Equal(1070, Look(1030).NextEnd);
        Assert.Equal(["near@1010", "near@1030"], _trained);
        // The third unit keeps its 40 seconds although the first two have left the queue.
        Assert.Equal(40, Catalogue.GetInstanceTrainingQueueTotalTimeRemaining(_player, "pub", 1030, false));
        Add(Goon, 1, 1030);
        _player.Units["far"] = Json.Parse("""{"20":1}""")!; // room for one of the two
        // With the last argument true, only units that will find room count. The growing unit
        // takes the one free place and ends at 1070, so 15 seconds remain and the goon adds
        // nothing.
        Assert.Equal(15, Catalogue.GetInstanceTrainingQueueTotalTimeRemaining(_player, "pub", 1055, true));
        _player.Units["far"] = Json.Parse("""{"20":2}""")!;
        Assert.Equal(0, Catalogue.GetInstanceTrainingQueueTotalTimeRemaining(_player, "pub", 1030, true));
    }

    [Fact]
    public void Removing_a_unit_from_the_queue_does_not_speed_up_the_next_one()
    {
        Add(Goon, 1, 1000);
        Add(Growing, 2, 1000);
        Assert.True(Items.RemoveUnitFromTrainingQueue(_player.TrainingQueue, "pub", 0, 1009, out bool refunds) && refunds);
        // The start moves to the time of removal. If it stayed at 1000, the next unit would
        // already have nine of its ten seconds.
        Assert.Equal("""{"tle":1009,"list":[{"iid":"21","c":2}]}""", Queue);
        Assert.True(Items.RemoveUnitFromTrainingQueue(_player.TrainingQueue, "pub", 0, 1015, out _));
        // Removing one of several equal units keeps the start of 1009, so the other still ends at
        // 1019.
        Assert.Equal(1019, Look(1015).NextEnd);
        // The list has a single entry, so position 1 does not exist: nothing is removed and
        // nothing refunded.
        Assert.False(Items.RemoveUnitFromTrainingQueue(_player.TrainingQueue, "pub", 1, 1015, out refunds) || refunds);

        _player.TrainingQueue["pub"] = Json.Parse("""{"tle":-1,"list":[{"iid":"20","c":0,"_ready":1}]}""")!;
        // A unit that has finished and waits can still be removed, but without a refund.
        Assert.True(Items.RemoveUnitFromTrainingQueue(_player.TrainingQueue, "pub", 0, 1015, out refunds) && !refunds);
        Assert.Equal(0, _player.TrainingQueue["pub"]!["list"]!.Count);
    }

    [Fact]
    public void Training_stops_without_a_finished_camp()
    {
        // Only the camp under construction is left. The queue then stands still, and the unit
        // stays in it even long after its training time.
        _player.Hood.RemoveAll(item => item.Conf.name == "CAMP" && !item.IsFirstBuild);
        Add(Goon, 1, 1000);
        Assert.Empty(Look(9000).Steps);
        Assert.Equal(1, Items.GetUnitTotalTrainingCount(_player, Goon));
    }
}
