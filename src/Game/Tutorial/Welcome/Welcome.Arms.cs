/*
 * Runs the second half as coroutines that Perform starts in order: MeetZovor, then Arm. Page stops
 * a page's acting routine when the dialogue closes, so later steps must not depend on that routine
 * having reached its end. GetFire fills _mercs, which TakeThem needs for the exchange. TakeThem
 * then puts the player's own units where the actors stand, just before Perform destroys the scene
 * and the actors with it.
 */
using Catalogue;

namespace Game;

/// <summary>Second half of the scene: Zovor arrives, and then the mercs whom Uncle Vin has sent.</summary>
public sealed partial class Welcome
{
    /// <summary>
    /// The truck stands at (7.05, 6.6) with its nose towards -Y, so Tailgate lies 1.1 units behind
    /// its middle. Move both together.
    /// </summary>
    static readonly Vector2 ZovorsMark = new(4, 7.3f), Tailgate = new(7.05f, 7.7f);

    /// <summary>Positions of the mercs, in a row in front of the other characters.</summary>
    static readonly Vector2[] Row =
        [new(1.7f, 10.9f), new(2.5f, 10.1f), new(3.3f, 9.3f), new(4.1f, 8.5f), new(4.9f, 7.7f), new(5.7f, 6.9f)];

    IEnumerator<Wait> MeetZovor()
    {
        _zovor.Node.Active = true;
        DialoguePage.Exclaim("BUBBLE_HEY", _zovor.Node);
        SoundController.instance.PlaySceneSound("TAP_DOOR", _zovor.Node);
        _camera.Move(new(5.2f, 9.6f), 4.2f, 2.6f);
        // The route is about 5.6 units long and takes 1.6 seconds, so Zovor is still walking when
        // the page is requested after 0.9. Join waits for the rest.
        var walk = _zovor.Go(3.4f, "stroll", new(8, 9.7f), new(6.3f, 8.6f), new(5.2f, 7.5f), ZovorsMark);
        yield return Wait.Seconds(0.9f);
        foreach (var one in _thugs.Append(_babe)) one.Watch(new(6, 8.5f));
        yield return Page("WELCOME_4", "none", Join(walk));
    }

    IEnumerator<Wait> Join(Routine walk)
    {
        yield return walk;
        _camera.Move(new(3.5f, 8.7f), 2.9f, 2);
        _babe.Watch(ZovorsMark);
        _zovor.Watch(_babe.At);
        yield return Wait.Seconds(0.25f);
        _zovor.FacePlayer();
        _zovor.Act("boast", 1.5f);
    }

    IEnumerator<Wait> Arm()
    {
        TutorialManager.instance.Track(2, "showing_bazookas");
        yield return Page("WELCOME_5", "none", WantFire());
        yield return Page("WELCOME_6", "none", GetFire());
        yield return Run(TakeThem());
    }

    IEnumerator<Wait> WantFire()
    {
        _zovor.Stand();
        _babe.FacePlayer();
        _babe.Act("talk", 1.7f);
        yield return Wait.Seconds(1.6f);
        // Only the end of the page stops this loop. Nudge(0) leaves the truck in place and just
        // sways it for half a second.
        while (true) // something moves inside the truck
        {
            _truck.Nudge(0);
            SoundController.instance.PlaySceneSound("METAL_DROP", _truck.Node);
            foreach (var one in _thugs) one.Watch(_truck.At);
            yield return Wait.Seconds(1.7f);
        }
    }

    IEnumerator<Wait> GetFire()
    {
        _babe.Stand();
        _zovor.Watch(_truck.At);
        _zovor.Act("greet", 0.9f);
        _camera.Move(new(4.6f, 9.6f), 4, 2.4f);
        // The two outer mercs are merc-2, the four between them merc-3. TakeThem relies on this
        // order when it picks the units that replace them.
        string[] names = ["merc-2", "merc-3", "merc-3", "merc-3", "merc-3", "merc-2"];
        _mercs = [.. names.Select(name => AddActor(name, Tailgate))];
        for (int i = 0; i < _mercs.Length; i++)
        {
            Run(FallIn(_mercs[i], Row[i]));
            _truck.Nudge(0);
            yield return Wait.Seconds(0.3f);
        }
        _zovor.Stand();
        foreach (var one in _thugs.Append(_babe).Append(_zovor)) one.FacePlayer();
        // The last merc starts after 1.5 seconds and needs about 1.1 to jump and run, so the row
        // is complete at 2.6, before the first salute at 3.2.
        yield return Wait.Seconds(1.4f);
        while (true)
        {
            foreach (var merc in new[] { _mercs[0], _mercs[^1] }) Salute(merc);
            // The glow fades within 1 second and a round lasts 2.4, so it is gone before the next
            // salute.
            foreach (var one in (Actor[])[.. _mercs, .. _thugs, _babe, _zovor]) one.LightUp(1);
            foreach (var one in _thugs) one.Act("victory", 0.7f);
            yield return Wait.Seconds(1.4f);
            foreach (var one in _thugs) one.Stand();
            yield return Wait.Seconds(1);
        }
    }

    /// <summary>Shoots a flame into the air.</summary>
    static void Salute(Actor merc)
    {
        const float Muzzle = 0.6f, High = 2.3f, Seconds = 0.4f;
        var from = merc.Node.WorldPosition + new Vector3(0.3f, Muzzle, 0.3f);
        Scene.particlesHelper.Shoot("SHOT_FLAME", from, from + new Vector3(0.2f, High, 0.2f), Seconds);
        SoundController.instance.PlaySceneSound("FIRE_FLAME", merc.Node);
    }

    IEnumerator<Wait> FallIn(Actor merc, Vector2 mark)
    {
        merc.Node.Active = true;
        yield return merc.Jump(Tailgate + new Vector2(-0.5f, 1), 0.35f, from: 0.4f);
        yield return merc.Go(4.2f, "run", mark);
        merc.FacePlayer();
        merc.Act("idle", 2);
    }

    /// <summary>Hands the mercs over to the player, and then the view. The actors are replaced by the player's own units.</summary>
    IEnumerator<Wait> TakeThem()
    {
        const float Usual = 6;
        // Without the pub or its "_dfmrc" value, no request is sent and the flag is set at once,
        // as the wait below would otherwise never end.
        bool isAnswered = false;
        if (Scene.itemsHelper.GetSceneItem("pub01") is { } pub && pub.data["_dfmrc"] is { IsNull: false })
            pub.ioHelper.DoAction(new() { [HoodAction.Code] = HoodAction.WelcomeMercs, ["custa"] = "def_mercs" },
                _ => isAnswered = true, isInstantApi: true);
        else isAnswered = true;
        _camera.Move(new(3.7f, 9.3f), 2.9f, 1.9f);
        foreach (var merc in _mercs) merc.Act("victory", 0.8f);
        yield return Wait.Seconds(1.5f);
        _camera.Move(new(3.2f, 7), Usual, 2.2f);
        yield return Wait.Seconds(1.1f);
        yield return Wait.Until(() => isAnswered);
        // The units are looked up only after the answer, because the mercs among them may not
        // exist earlier.
        ReplaceActors("GF_L1", _babe);
        ReplaceActors("PUB_GUY_L1", _zovor);
        ReplaceActors(Reinforcements[0], _mercs[0], _mercs[^1]);
        ReplaceActors(Reinforcements[1], _mercs[1..^1]);
    }

    /// <summary>Moves the player's own units to the positions of the actors, from where they start to walk around.</summary>
    static void ReplaceActors(string name, params Actor[] actors)
    {
        // Zip stops at the shorter sequence: surplus actors get no replacement, and surplus hidden
        // units stay where they are until OnDestroy shows them.
        foreach (var (item, actor) in FindAll(name).Zip(actors))
        {
            item.Node.Active = true;
            item.walkHelper?.CancelWalk();
            item.MoveToCell(new(actor.At.X, 0, actor.At.Y));
            // The same heading as Actor.Ahead, so the unit faces the player like the actor it
            // replaces.
            item.SetAngle(45);
            item.aiHelper.SetWander(Scene.itemsHelper.GetSceneItem("tc"));
        }
    }
}
