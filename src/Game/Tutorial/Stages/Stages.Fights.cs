using Catalogue;

namespace Game;

static partial class Stages
{
    const string FirstBoss = "BOSS_1_FIGHT_L1", Commander = "Babe", Tower = "Lookout Tower";

    /// <summary>Seconds until the player's units have arrived.</summary>
    const float Arrival = 4;

    static SC_AttackHelper Fight => Scene.attackHelper;

    static bool IsHome => Scene.sceneMode == SceneModes.Play && PlayModeOverlayWindowCtrl.instance is not null;

    static bool IsFighting => Scene.sceneMode == SceneModes.Attack && AttackModeOverlayWindowCtrl.instance is not null;

    static bool IsOver => Scene.sceneMode != SceneModes.Attack || Fight is { IsOver: true } or { attackInfo.forcedEndAttackCalled: true };

    /// <summary>
    /// Stage: the fight for Biggie B's hood. It pauses at each step of the tutorial, and repeats until the player has won.
    /// </summary>
    public static IEnumerator<Wait> BossFight(StageGuide guide)
    {
        var round = Item(FirstBoss);
        TutorialManager.instance.Track(3, "boss_fight_attack");
        CameraController.instance!.FocusToTarget(Scene.itemsHelper.GetSceneItem("mrc01"), 2);
        yield return guide.Say("BOSS_ATTACK");
        yield return guide.Lead(static () => IsFighting,
            new() { Button = static () => GuideTargets.Attack },
            new() { Button = () => GuideTargets.AttackOn(round), Step = (4, "boss_attack_start") });
        // if the player has chosen another opponent, that fight is not part of the tutorial
        if (!Fight.attackInfo.isBossFight) yield return Wait.Until(static () => IsOver);
        for (int failed = 1; Fight.attackInfo.isBossFight && Player.stats.attackCount == 0 && !IsHome; failed++)
        {
            TutorialManager.instance.Track(5, "boss_fight_initiated");
            AttackModeOverlayWindowCtrl.instance?.ShowTip("Drop all your units to Biggie B's hood...");
            yield return Wait.Seconds(Arrival);
            yield return guide.Run(TakeBiggiesTurf(guide));
            yield return Wait.Until(static () => AttackResultWindowCtrl.instance is not null
                || AttackModeOverlayWindowCtrl.instance is { IsRepeatedFight: true } || IsHome);
            if (IsHome || Player.stats.attackCount > 0) break;
            Analytics.instance.TrackCustom("tutorial_bsf_retry", null, new() { ["count"] = failed }, includeUserdata: true);
            yield return guide.Say("BOSS_FAILED");
            guide.AllowRepetition("BOSS_FAILED");
            bool isThere = false;
            Scene.sceneLoadHelper.LoadBossSceneForAttack(round, () => isThere = true);
            yield return Wait.Until(() => isThere && (IsFighting || IsHome));
            if (IsHome || !IsOver) continue;
            Scene.sceneLoadHelper.LoadUserSceneForPlay(Player); // the fight ended before it began
            yield return Wait.Until(static () => IsHome);
        }
        yield return guide.Run(GoHome(guide, step: 16));
    }

    /// <summary>Stage: the first raid on another player's hood.</summary>
    public static IEnumerator<Wait> Raid(StageGuide guide)
    {
        TutorialManager.instance.Track(22, "pvp_attack");
        yield return guide.Say("PVP_1");
        GuideHint attack = new() { Button = static () => GuideTargets.Attack };
        yield return guide.Lead(static () => GuideTargets.RaidOfFirst is not null || IsFighting, attack);
        yield return guide.Say("PVP_2");
        yield return guide.Lead(static () => IsFighting, attack, new GuideHint { Button = static () => GuideTargets.RaidOfFirst });
        yield return Wait.Seconds(Arrival);
        yield return guide.Run(SendAll(guide, Items.SceneItemInfoClassTypes.Merc));
        yield return Wait.Until(static () => IsOver);
        yield return guide.Run(GoHome(guide, step: 23));
    }

    static IEnumerator<Wait> TakeBiggiesTurf(StageGuide guide)
    {
        Scene.PauseGame();
        var count = guide.Run(CountCrew());
        try
        {
            yield return guide.Run(SendAll(guide, Items.SceneItemInfoClassTypes.Merc));
            if (!IsOver && Fight.GetDroppedUnits().FirstOrDefault(static unit => unit.itemConf!.locale.name == Commander) is { } babe)
                yield return guide.Run(SendToTower(guide, babe));
        }
        finally
        {
            count.Stop();
            SceneController.instance?.ResumeGame(); // also if the tutorial was stopped
        }
        if (!IsOver) AttackModeOverlayWindowCtrl.instance?.ShowTip("Attack is on...");
        yield return Wait.Until(static () => IsOver);
    }

    /// <summary>Sends to analytics which unit is selected, and when all units of a type have landed.</summary>
    static IEnumerator<Wait> CountCrew()
    {
        (string Unit, int Step, string Down)[] crew = [("Firebird", 6, "drop_all_firebird"), ("Bazooka", 8, "drop_all_bazooka"),
            ("Zovor", 10, "drop_zovor"), (Commander, 12, "drop_babe")];
        HashSet<int> told = [];
        while (true)
        {
            string? chosen = Fight.GetSelectedUnitConf()?.locale.name;
            var down = Fight.GetDroppedUnits().Where(static one => Fight.GetUnitCount(one.itemConf!.itemIdOrg, isClan: false) == 0)
                .Select(static one => one.itemConf!.locale.name).ToHashSet();
            foreach (var (unit, step, name) in crew)
            {
                if (unit == chosen && told.Add(step)) TutorialManager.instance.Track(step, $"select_{unit.ToLowerInvariant()}");
                if (down.Contains(unit) && told.Add(step + 1)) TutorialManager.instance.Track(step + 1, name);
            }
            yield return Wait.Seconds(0.1f);
        }
    }

    /// <summary>Shows how to give orders to a boss, by sending Babe to a tower.</summary>
    static IEnumerator<Wait> SendToTower(StageGuide guide, SceneItemBaseCtrl boss)
    {
        var tower = Fight.GetTargetBuildings().Where(static house => house.itemConf!.locale.name == Tower)
            .MinBy(house => Vector3.Distance(house.GetPosition(), boss.GetPosition()));
        bool isOrdered = tower is null;
        yield return guide.Lead(() => isOrdered || IsOver,
            new()
            {
                Button = static () => GuideTargets.CardInFight(Commander), Step = (14, "select_babe_aim"),
                Message = Gold("Select ", Commander, " and tap on ") + Gold("", Tower, " to set as target"),
                Shown = static () => AttackModeOverlayWindowCtrl.instance?.HideTipInfo(), // the pointer already says it
            },
            new()
            {
                House = () => Fight.GetSelectedUnitConf()?.locale.name == Commander ? tower?.instanceId : null,
                Shown = static () => AttackModeOverlayWindowCtrl.instance?.ShowTip("Tap on Lookout Tower to target"),
                TapAction = () =>
                {
                    isOrdered = true;
                    boss.aiHelper.ReTargetToNextOpponent(tower, tower!.GetTransformCenterPoint());
                },
            });
        if (isOrdered) TutorialManager.instance.Track(15, "take_over_tower"); // otherwise the player has given up
    }

    /// <summary>Points at the cards of the units and at the landing place, until all units are sent.</summary>
    static IEnumerator<Wait> SendAll(StageGuide guide, Items.SceneItemInfoClassTypes first)
    {
        var show = Scene.Node.Add(new Node { Name = "Drops" }).Attach(new LandingHint());
        Items.ItemConf? shown = null;
        int dropped = -1;
        var ways = LandingHint.Beach;
        try
        {
            yield return guide.Lead(() => IsOver || GuideTargets.NextToDrop(first) is null,
                new()
                {
                    Button = () => GuideTargets.NextToDrop(first), AllowsOtherTaps = true,
                    Message = "Select and drop all units to start attack",
                    Shown = static () => AttackModeOverlayWindowCtrl.instance?.HideTipInfo(), // the pointer already says it
                },
                new() { Button = FindGround, Place = FindPlace, AllowsOtherTaps = true });
        }
        finally
        {
            show.Node.Destroy();
        }

        // Unless the fight is paused, the camera follows the units that have already landed.
        Vector3? FindPlace() => Scene.combatHelper.IsHeld || Fight.GetDroppedUnitsCount(-1) == 0 ? show.Middle : null;

        // Returns the marker at the landing place while a unit is selected and available.
        Box? FindGround()
        {
            if (Fight.GetSelectedUnitConf() is not { } unit || Fight.GetUnitCount(unit.itemIdOrg, isClan: false) is not (> 0 and var left))
            {
                if (shown is not null) show.Stop(); // the pointer is at the cards
                shown = null;
                return null;
            }
            var near = FindPlace() is null && !IsSeen(ways[0].From) ? FindLanding() : null;
            if (near is { } way) ways = [way];
            if (near is null && shown == unit && dropped == Fight.GetDroppedUnitsCount(-1)) return show.Mark;
            show.Show(shown = unit, left, ways);
            dropped = Fight.GetDroppedUnitsCount(-1);
            if (TutorialManager.instance.IsBossAttackTutorialActive) // the fight is paused until all units have landed
                AttackModeOverlayWindowCtrl.instance?.ShowTip(dropped == 0 ? "Drop the selected unit to the hood..."
                    : "Select and drop remaining units to the hood to start attack...");
            return show.Mark;
        }
    }

    static bool IsSeen(Vector2 at) => CameraController.instance!.IsPointInCameraView(new(at.X, 0, at.Y));

    /// <summary>
    /// Returns a lane that starts at the nearest visible cell where units
    /// can land, and ends in the middle of the view. Null if there is none.
    /// </summary>
    static (Vector2 From, Vector2 To)? FindLanding()
    {
        const int Far = 12;
        var seen = CameraController.instance!.Middle;
        var near = from x in Enumerable.Range((int)seen.X - Far, 2 * Far)
            from z in Enumerable.Range((int)seen.Y - Far, 2 * Far)
            let at = new Vector2(x, z)
            where !Fight.IsDropPositionRestricted(new(x, 0, z)) && IsSeen(at)
            orderby Vector2.DistanceSquared(at, seen)
            select at;
        return near.Cast<Vector2?>().FirstOrDefault() is { } free ? (free, seen) : null;
    }

    static IEnumerator<Wait> GoHome(StageGuide guide, int step)
    {
        yield return guide.Lead(static () => IsHome,
            new GuideHint { Button = static () => GuideTargets.Home, Step = (step, "back_to_dova") });
    }
}
