/*
 * Checks that building something marks the items it unlocks as new, that the mark is removed item
 * by item, and that removed marks stay removed after a restart. The shelf names its items by keys
 * of the form item:id, and HasNewItem is asked about it after each step.
 */
namespace Play.Tests;

public sealed class NewItemTests
{
    [Fact]
    public void Unlocked_items_are_marked_as_new_until_the_player_has_seen_them()
    {
        using Home home = new(start: "day3");
        home.PlayToHood();
        var items = Items.instance;
        var (club, flamingo) = (items.GetItemByName("NIGHT_CLUB_L1")!, items.GetItemByName("DECO_FLAMINGO")!);
        Assert.False(club.IsNew);
        home.Do("build tc; wait 2");
        Json shelf = new() { [$"item:{club.itemId}"] = "1", [$"item:{flamingo.itemId}"] = "2", ["item:1"] = "3" };
        Assert.Equal((true, false), (items.HasNewItem(shelf, checkIfAlreadyOwn: true), items.HasNewItem(null)));
        Assert.Equal((true, false),
            (items.IsItemOwned(SceneController.instance!.itemsHelper.GetSceneItem("tc")!.itemConf!.itemId),
                items.IsItemOwned(club.itemId)));

        club.SetNew(false);
        // The club has been seen, so the flamingo alone keeps the shelf new.
        Assert.Equal((false, true, true), (club.IsNew, flamingo.IsNew, items.HasNewItem(shelf)));
        flamingo.SetNew(false);
        home.Play(3);
        home.Restart();
        home.PlayToHood();
        Assert.False(Items.instance.HasNewItem(shelf)); // remembered on this device
    }
}
