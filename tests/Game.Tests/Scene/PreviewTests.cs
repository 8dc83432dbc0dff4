/*
 * Checks the small scenes in which windows show their models: how activations are counted, how
 * models are created, kept and removed, and how they rotate, zoom and animate. The tests mostly
 * call TargetSceneManager and the controller of one scene directly, then play some time so that
 * delayed effects can happen. xUnit makes a new instance of the class for each test case, so each
 * has its own game, which Dispose ends.
 */
using System.Numerics;
using Catalogue;
using Catalogue.Tests;

namespace Game.Tests;

/// <summary>Models in windows, each of which has its own small scene.</summary>
public sealed class PreviewTests : IDisposable
{
    const string People = "CharacterTargetScene";

    readonly Layered _game = new();
    readonly Items _items = new Master().Group("UNITS", "1 MERC_1", "2 TURRET_1 {\"C\":{\"ct\":\"t\"}}").Read();

    Items.ItemConf Item => _items.GetItemByName("MERC_1")!;

    static TargetSceneManager Manager => TargetSceneManager.instance;

    /// <summary>
    /// Looks the scene up on each access and creates it if it is missing, so two reads return
    /// different objects when the scene was destroyed in between.
    /// </summary>
    static CharactersTargetSceneCtrl Scene => (CharactersTargetSceneCtrl)Manager.CreateGetTargetScene(People)!;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_preview_scene_is_active_while_any_view_shows_it()
    {
        ModelView Add()
        {
            ModelView view = new() { Anchor = Anchor.Center };
            view.Attach(new TargetSceneTextureCtrl { sceneName = People, renderTextureWidth = 400, renderTextureHeight = 300 });
            return _game.App.Screen.Add(view);
        }
        ModelView first = Add(), second = Add();
        // The texture size is given in units: 400 by 300 at a scale of 1.5 gives 600 by 450
        // pixels.
        _game.App.Screen.Resize(new(1440, 960), 1.5f);
        _game.Stage.Play(0.1f);
        Assert.Equal(new Vector2(600, 450), first.Pixels);
        Assert.Same(Scene.Node, second.Diorama);
        // The second view still holds the scene here. The scene goes inactive once that view is
        // destroyed too and some time has passed.
        first.Active = false;
        Assert.True(Scene.Node.ActiveInTree);
        second.Destroy();
        _game.Stage.Play(0.1f);
        Assert.False(Scene.Node.ActiveInTree);
    }

    [Fact]
    public void Activations_of_preview_scenes_are_counted_by_name()
    {
        Manager.ActivateScene("nobody knows it", enabled: true);
        Assert.Null(Manager.CreateGetTargetScene("nobody knows it"));
        // The count may drop below zero: -1 and +1 leave 0, which is inactive, and the next
        // activation makes it 1.
        Manager.ActivateScene(People, enabled: false);
        Manager.ActivateScene(People, enabled: true);
        Assert.False(Scene.Node.Active); // cancelled by the deactivation before it
        Manager.ActivateScene(People, enabled: true);
        Assert.True(Scene.Node.Active);

        var old = Scene;
        Manager.DestroyTargetScene(People);
        Assert.NotSame(old, Scene);
        Manager.ActivateScene(People, enabled: true);
        Assert.True(Scene.Node.Active);
        // The extra argument gives a separate instance of the same scene.
        Assert.NotSame(Scene, Manager.CreateGetTargetScene(People, "mine"));

        // Starts as a real scene, so that the null afterwards proves that the callback has already
        // run, and was given null.
        TargetSceneCtrl? made = Scene;
        Manager.CreateGetTargetSceneAssetBundle("asb:shooting_range/unknown", scene => made = scene);
        Assert.Null(made);
    }

    [Fact]
    public void Preview_models_are_created_once_and_shown_one_at_a_time()
    {
        Manager.ActivateScene(People, enabled: true);
        // Both calls pass the same item, so the different prefab types checked below come from the
        // picture names.
        CharacterPrefabCtrl goon = Scene.CreateGetCharacterFromPrefab("merc-1", Item)!,
            house = Scene.CreateGetCharacterFromPrefab("pub/3", Item)!;
        Assert.Equal((false, true), (goon.Node.Active, house.Node.Active));
        Assert.Same(goon, Scene.CreateGetCharacterFromPrefab("merc-1", Item));
        Assert.Equal((true, false, PrefabType.Character, PrefabType.Vehicle),
            (goon.Node.Active, house.Node.Active, goon.prefabType, house.prefabType));
        // An unknown picture also clears the current character instead of leaving the last one in
        // place.
        Assert.Null(Scene.CreateGetCharacterFromPrefab("nobody", Item));
        Assert.Null(Scene.CurrentCharacter);
        // merc-1 was requested twice but counts once, because the second request reused its model.
        Assert.Equal((1, 1), (PictureUsage.instance["merc-1"], PictureUsage.instance["pub/3"]));

        // Models outlive the deactivation of their scene for a while. Activating it again after
        // 1.5 seconds cancels their removal, so they survive 3 more seconds; left inactive, they
        // are gone within 2.5.
        Manager.ActivateScene(People, enabled: false);
        _game.Stage.Play(1.5f);
        Manager.ActivateScene(People, enabled: true); // the next window uses the same scene
        _game.Stage.Play(3);
        Assert.False(goon.IsGone);
        Manager.ActivateScene(People, enabled: false);
        _game.Stage.Play(2.5f);
        Assert.True(goon.IsGone && house.IsGone);
        Assert.Equal((0, 0), (PictureUsage.instance["merc-1"], PictureUsage.instance["pub/3"]));
    }

    [Fact]
    public void Preview_models_rotate_by_dragging_and_automatically()
    {
        Manager.ActivateScene(People, enabled: true);
        Scene.CreateGetCharacterFromPrefab("merc-1", Item);
        Scene.SetCharacterRotationDelta(-10); // ten pixels to the right
        Assert.Equal(-10, Scene.CharacterYaw);
        // A positive angle about Y turns Z towards X, so the pivot turns with the opposite sign of
        // the yaw.
        var nose = Vector3.Transform(Vector3.UnitZ, Scene.CharacterPivot.Rotation);
        Assert.True(nose.X > 0, "it follows the finger");

        // The swing comes to a full stop within the first second, so the reading after the next
        // one must be exactly equal.
        Scene.SmoothRotate(true, -8);
        _game.Stage.Play(1);
        Assert.InRange(Scene.CharacterYaw, -200, -30);
        float still = Scene.CharacterYaw;
        _game.Stage.Play(1);
        Assert.Equal(still, Scene.CharacterYaw);

        Scene.autoRotate = true;
        Scene.SetCharacterRotationSpeed(90);
        _game.Stage.Play(1);
        Assert.InRange(Scene.CharacterYaw - still, 80, 90); // becomes slower over time
        _game.Stage.Play(60);
        float before = Scene.CharacterYaw;
        _game.Stage.Play(1);
        Assert.Equal(30, Scene.CharacterYaw - before, 0.5f); // minimum speed
        // A newly shown character starts at 0, whatever the yaw of the previous one.
        Scene.CreateGetCharacterFromPrefab("merc-2", Item);
        Assert.Equal(0, Scene.CharacterYaw);
    }

    [Fact]
    public void Clicking_a_preview_toggles_the_close_up()
    {
        Manager.ActivateScene(People, enabled: true);
        // If this click toggled anything, the next one would toggle it back and the close-up would
        // be 0 instead of 1.
        Scene.OnClickPreviewThumb(); // has no effect without a character
        Scene.CreateGetCharacterFromPrefab("merc-1", Item);
        Scene.OnClickPreviewThumb();
        _game.Stage.Play(1);
        Assert.Equal(1, Scene.Node.CloseUp);
        Scene.OnClickPreviewThumb();
        _game.Stage.Play(1);
        Assert.Equal(0, Scene.Node.CloseUp);
        Scene.SetZoomMode(true);
        _game.Stage.Play(1);
        // Showing another character ends the close-up that was set for the first.
        Scene.CreateGetCharacterFromPrefab("pub/3", Item);
        _game.Stage.Play(1);
        Assert.Equal(0, Scene.Node.CloseUp);
    }

    /// <summary>
    /// With three expressions, the last one is never drawn directly: it replaces an expression that would otherwise be repeated.
    /// </summary>
    [Fact]
    public void No_expression_is_shown_twice_in_a_row()
    {
        Dice dice = new(1);
        int last = -1;
        for (int i = 0; i < 200; i++)
        {
            // After 0 only 1 can follow, since 0 would be a repetition and 2 is accepted only
            // after 1. After 1 it is 0 or 2.
            int next = CharacterPrefabCtrl.Draw(dice, 3, last);
            Assert.NotEqual(last, next);
            if (next == 2) Assert.Equal(1, last);
            last = next;
        }
        // A single expression has no alternative, so the repetition is accepted here.
        Assert.Equal(0, CharacterPrefabCtrl.Draw(dice, 1, 0));
    }

    [Fact]
    public void Preview_characters_play_random_idle_animations()
    {
        Manager.ActivateScene(People, enabled: true);
        var goon = Scene.CreateGetCharacterFromPrefab("merc-1", Item)!;
        HashSet<string> seen = [];
        // 800 steps of 0.05 seconds make 40 seconds, enough for all the random clips to turn up.
        // The check with Superset allows further clips.
        for (int i = 0; i < 800; i++)
        {
            _game.Stage.Play(0.05f);
            seen.Add(goon.Node.Clip);
        }
        Assert.Superset(new HashSet<string> { "idle", "blink", "look", "wave" }, seen);
        Scene.ShowResearchEffect(true);
        _game.Stage.Play(5);
        Assert.Equal("run", goon.Node.Clip);
        // The victory clip starts within this call, as no frame is played before the check.
        Scene.ShowResearchEffect(false);
        Assert.Equal("victory", goon.Node.Clip);
    }

    [Fact]
    public void Character_modes_show_and_hide_their_items()
    {
        Engine.Model model = new() { Scale = new(2) };
        Node hat = model.Add(new Node()), cape = model.Add(new Node());
        var character =
            model.Attach(new CharacterPrefabCtrl { defaultModeHiddenItems = [hat, cape], characterModes = [new("winter", [cape])] });
        _game.App.Root.Add(model);
        model.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, 1);
        // The factor applies to the model's own scale: 2 * 1.5 = 3.
        character.SetCharacterMode("winter", resetAngle: true, 1.5f);
        Assert.Equal((false, true, new Vector3(3), Quaternion.Identity), (hat.Active, cape.Active, model.Scale, model.Rotation));
        // No mode has this name, so both default hidden items are hidden, and the scale returns to
        // 2 because the earlier factor is not kept.
        character.SetCharacterMode("summer");
        Assert.Equal((false, false, new Vector3(2)), (hat.Active, cape.Active, model.Scale));
    }

    [Fact]
    public void Lip_movements_match_the_spoken_letters()
    {
        var dealer = _game.App.Root.Add(new Engine.Model { Look = "gf" }).Attach<DealerCharacterCtrl>();
        _game.Stage.Play(0.1f);
        dealer.StopRoutines(); // no random blinking during the test
        _game.App.Sounds.Library = static name => new(name, 4, static () => new(1, new short[Wave.Rate]));
        dealer.SetTigger("idle_expression");
        dealer.Talk("Hi mouse", "eight");
        List<string> heard = [];
        // Eight characters share four seconds, so each reading falls in the middle of a letter's
        // half second. H leaves the idle clip, and the space keeps the shape of the letter before
        // it.
        for (int i = 0; i < 8; i++)
        {
            _game.Stage.Play(0.25f);
            heard.Add(dealer.Node.Clip);
            _game.Stage.Play(0.25f);
        }
        Assert.Equal(["idle", "lip_aei", "lip_aei", "lip_bmp", "lip_ouw", "lip_ouw", "lip_cdn", "lip_aei"], heard);
        _game.Stage.Play(0.2f);
        Assert.Equal("idle", dealer.Node.Clip);
    }

    [Fact]
    public void Scenes_with_live_models_are_placed_far_apart()
    {
        Diorama diorama = _game.App.Root.Add(new Diorama());
        var plane = diorama.Attach<SI_PrefabRenderPlaneTargetSceneCtrl>();
        var part = _game.App.Root.Add(new Engine.Model { Position = new(5, 0, 5) });
        // Index 3 puts the diorama at Z 300. The part keeps its world position although it is
        // added to a scene that far away.
        plane.SetPositionIndex(3);
        plane.AddPrefabInstance(part);
        Assert.Equal((300, new Vector3(5, 0, 5)), (diorama.Position.Z, part.WorldPosition));
    }
}
