/*
 * Checks what the raid camera shows and how far it is zoomed, by comparing the camera's middle and
 * zoom factor before and after scripted play. The constructor brings a Home to the hood, each test
 * starts an attack with Do, units land by taps or through SendOnly, and Play lets game time pass.
 * AssertVisible projects units onto the screen where an exact view would be too strict. Camera,
 * Attack and View go through static controllers that belong to the running game, so they are of
 * use only while that Home lives.
 */
using System.Numerics;

namespace Play.Tests;

/// <summary>The camera in raids.</summary>
public sealed class FightViewTests : IDisposable
{
    readonly Home _home = new(start: "month");

    /// <summary>
    /// Read anew at each access, so a test that runs across a change of scene gets the present
    /// controller.
    /// </summary>
    static CameraController Camera => CameraController.instance!;
    static SC_AttackHelper Attack => SceneController.instance!.attackHelper;
    static (Vector2 Middle, float Zoom) View => (Camera.Middle, Camera.GetCameraZoomFactor());

    public FightViewTests() => _home.PlayToHood();

    public void Dispose() => _home.Dispose();

    /// <summary>Otherwise, the ground would move away below the pointer, and units would land in the wrong place.</summary>
    [Fact]
    public void The_view_stands_still_while_units_can_be_deployed()
    {
        _home.Do("attack strongest; wait 0.5");
        var view = View;
        // The view is compared after each wave, so a failure points to the wave that moved the
        // camera.
        foreach (string wave in (string[])["tap 27 0; wait 0.5; hold 2", "click READY; wait 3; tap 25 -4; wait 12", "tap 0 27; wait 25"])
        {
            _home.Do(wave);
            Assert.Equal(view, View);
        }
        // A view that stands still proves something only if the taps above have really landed
        // units.
        Assert.InRange(Attack.GetDroppedUnits().Count, 5, int.MaxValue);
        // ToArray takes a copy first, because a death may change the list of dropped units during
        // the loop.
        foreach (var unit in Attack.GetDroppedUnits().ToArray()) unit.aiHelper.OnHealthReachZero();
        _home.Play(8);
        Assert.Equal(view, View);

        // With all landed units dead, the view that the player picks becomes the new reference and
        // must hold for 15 seconds.
        _home.Do("look 25 -6; zoom 6");
        view = View;
        _home.Play(15);
        Assert.Equal(view, View);
    }

    [Theory]
    [InlineData("wait 1")]
    [InlineData("drag 500 0 400 300; wait 2")] // the player was only looking round
    public void The_view_follows_the_fight_after_the_last_unit_has_landed(string before)
    {
        _home.Do($"attack strongest; {before}");
        var (middle, zoom) = View;
        SendOnly(new(25, 0, -6), new(25, 0, -4));
        _home.Play(1.5f);
        Assert.Equal((middle, zoom), View);
        // PlayUntil stops at the first difference, so the next check sees just the beginning of
        // the movement.
        _home.PlayUntil(() => View != (middle, zoom), "a movement of the view");
        Assert.InRange(View.Zoom, zoom - 0.1f, zoom); // starts gently
        _home.Play(8);
        Assert.InRange(View.Zoom, 8, zoom - 1);
        AssertVisible(Attack.GetDroppedUnits().Where(static unit => !unit.isDestroyed));
    }

    [Fact]
    public void The_view_shows_what_a_unit_attacks_from_a_distance()
    {
        _home.Do("attack strongest; wait 1");
        // SendOnly deploys the selected type, so the unit with the longest range has to be
        // selected before it is called.
        Attack.SetSelectedUnitConf(Attack.GetUnitCounts(isClan: false).Keys.Select(static id => Catalogue.Items.instance.GetItem(id)!)
            .MaxBy(static unit => unit.aiConfig.range));
        SendOnly(new Vector3(22, 0, 22));
        var unit = Attack.GetDroppedUnits()[0];
        _home.PlayUntil(() => unit.aiHelper.GetDestroyTarget() is not null, "the attack");
        _home.Play(8);
        Assert.InRange(View.Zoom, 8.9f, 9.1f); // the zoom doesn't change with each target
        AssertVisible([unit, unit.aiHelper.GetDestroyTarget()!]);
    }

    [Fact]
    public void The_view_shows_units_on_both_sides_of_a_large_hood()
    {
        _home.Do("attack strongest; wait 1");
        SendOnly(new(-22, 0, 22), new(22, 0, -22));
        _home.Play(5);
        AssertVisible(Attack.GetDroppedUnits());
    }

    /// <summary>Players zoom in to see more of a unit, not to stay at an empty street.</summary>
    [Fact]
    public void The_view_keeps_the_zoom_of_the_player_and_follows_the_units_in_it()
    {
        _home.Do("attack strongest; wait 1");
        SendOnly(new(25, 0, -6), new(-22, 0, 22));
        // The player looks at the place of this first unit. The second one is on the far side and
        // need not be in view.
        var followed = Attack.GetDroppedUnits()[0];
        _home.Do("wait 1; look 25 -6; zoom 5");
        var chosen = View;
        _home.Play(1.5f);
        Assert.Equal(chosen, View);
        _home.Play(5);
        Assert.Equal(chosen.Zoom, View.Zoom);
        AssertVisible([followed]);
    }

    [Theory]
    [InlineData(true, 12)]
    [InlineData(false, 9)]
    public void The_view_returns_to_the_fight_when_the_player_has_left_it(bool hasReserve, float seconds)
    {
        _home.Do("attack strongest; wait 1");
        var opening = View;
        // A direct drop leaves the other units in reserve, so the opening view is expected again.
        // SendOnly empties the reserve, and then just the landed unit must be visible.
        if (hasReserve) Attack.DropUnitToScene(new(25, 0, -6));
        else SendOnly(new Vector3(25, 0, -6));
        _home.Do("look -25 25; zoom 5; wait 1.5");
        Assert.Equal(5, View.Zoom);
        _home.Play(seconds);
        AssertVisible(Attack.GetDroppedUnits());
        // Shift and zoom share one tolerance: a shift of 0.3 with a zoom difference of 0.1 gives
        // 0.4 and passes.
        if (hasReserve) Assert.InRange(Vector2.Distance(opening.Middle, View.Middle) + MathF.Abs(opening.Zoom - View.Zoom), 0, 0.5f);
    }

    /// <summary>Taps there had no effect.</summary>
    [Fact]
    public void The_ground_directly_above_the_cards_can_be_tapped()
    {
        _home.Do("attack strongest; wait 1");
        var card = _home.App.Screen.All<AttackModeOverlayUnitItemCtrl>().First(static card => card.Unit is { selected: false }).Button.Seen;
        // Adding 640 and 360 turns the card's position into pointer coordinates: a centre of -100
        // and a top of 250 become 540 and 615.
        _home.Do($"drag 0 0 {640 + card.Center.X} {360 + card.Top + 5}");
        Assert.Null(_home.App.Pointer.Over);
    }

    /// <summary>Deploys one unit at each place, as if the player had no others.</summary>
    static void SendOnly(params Vector3[] places)
    {
        var unit = Attack.GetSelectedUnitConf()!;
        // The counts are cast and edited in place, for own and clan units. The selected type then
        // gets as many units as there are places, so nothing is left after the last drop.
        foreach (bool isClan in (ReadOnlySpan<bool>)[false, true]) ((Dictionary<int, int>)Attack.GetUnitCounts(isClan)).Clear();
        ((Dictionary<int, int>)Attack.GetUnitCounts(isClan: false))[unit.itemIdOrg] = places.Length;
        foreach (var place in places) Attack.DropUnitToScene(place);
    }

    /// <summary>Fails if an item is outside the screen or covered by the cards or the clock.</summary>
    void AssertVisible(IEnumerable<SceneItemBaseCtrl> items)
    {
        foreach (var item in items)
        {
            var seen = Camera.SceneCamera.ToScreen(item.renderHelper.SeenCenter);
            // The limits are fractions of the screen. On 1280 by 720 pixels, X may go from about
            // 51 to 1229 and Y from about 130 to 634.
            Assert.InRange(seen.X / _home.App.Screen.Pixels.X, 0.04f, 0.96f);
            Assert.InRange(seen.Y / _home.App.Screen.Pixels.Y, 0.18f, 0.88f);
        }
    }
}
