using System.Diagnostics;
using Catalogue;
using Game;

namespace Desktop;

/// <summary>Measures a raid on the largest hood at night, with all guns firing.</summary>
sealed partial class Bench
{
    /// <summary>Number of units that attack. Together with the guards of that hood, there are a hundred.</summary>
    const int Attackers = 83;

    /// <summary>Number of frames in which only the player's own units fight.</summary>
    const int OwnUnitFrames = 300;

    void MeasureFight()
    {
        var (scene, attack) = (SceneController.instance!, SceneController.instance!.attackHelper);
        UserBase? rival = null;
        StrongestResident.Find(found => rival = found); // "./bench" has visited this hood before, so its pictures are cached
        Load(() => rival is not null);
        long start = Stopwatch.GetTimestamp();
        scene.sceneLoadHelper.LoadUserSceneForAttack(rival!, AttackInfo.AttackType.AttackMap);
        Load(static () => SceneController.instance!.sceneMode == SceneModes.Attack && TransitionWindowCtrl.instance is null);
        table.Add("from the tap on RAID to the hood", Stopwatch.GetElapsedTime(start).TotalMilliseconds * _pace, "ms", 3000);

        app.Scene.Hour = 23;
        Play(400); // the army arrives by car
        Load(() => window.Scene!.Waiting == 0); // pictures load while the player prepares the fight
        CameraController.instance!.Enabled = false;
        app.Scene.Camera!.HalfHeight = 12;
        app.Scene.Camera.LookOver(new(14, 0));
        var crew = Crew(attack);
        for (int i = 0; i < crew.Count; i++) Land(crew[i], i);
        Play(OwnUnitFrames);
        var soldiers = crew.FindAll(static unit => unit.sceneItemInfo.classType == Items.SceneItemInfoClassTypes.Merc);
        for (int i = crew.Count; i < Attackers; i++) Land(soldiers[i % soldiers.Count], i);
        Play(60);
        Play(900, () => attack.IsOver);
        AddFight("fight");
        AddMemory("memory in the fight");
        MeasureReplay();
        CameraController.instance.Enabled = true;

        void Land(Items.ItemConf unit, int place)
        {
            attack.SetSelectedUnitConf(unit);
            attack.DropUnitToScene(new(24 + place % 2, 0, place % 40 - 20));
        }
    }

    /// <summary>
    /// Measures the replay of the fight. It ends where more units land than
    /// the player has, because the server rejects that part of the fight.
    /// </summary>
    void MeasureReplay()
    {
        var scene = SceneController.instance!;
        scene.attackHelper.OnForceEndAttack("force");
        Load(static () => AttackResultWindowCtrl.instance is not null);
        Play(400); // the units stand there and move
        AddMemory("memory with the result of the fight");
        scene.sceneLoadHelper.LoadUserSceneForReplay(scene.sceneUser!, scene.attackHelper.attackId!);
        Load(static () => SceneController.instance!.sceneMode == SceneModes.Replay && TransitionWindowCtrl.instance is null);
        app.Scene.Hour = 23;
        Play(360); // the units land after five seconds, and the camera moves to them
        Play(900, () => scene.attackHelper.IsOver);
        AddFight("replay");
    }

    void AddFight(string what)
    {
        var attack = SceneController.instance!.attackHelper;
        table.Add($"people in the {what}",
            attack.GetDroppedUnits().Concat(attack.GetTargetBuildings()).Count(static item => item.walkHelper is not null), "");
        table.Add($"frame of a large {what} by night", Median(_times) * _pace, "ms, median", 16);
        table.Add($"slowest frames of the {what}",
            _times.Order().ElementAt(_times.Count * 99 / 100) * _pace, "ms, 99 of 100 are faster", 33);
        table.Add($"allocated in a frame of the {what}", Median(_bytes), "bytes, median", 256);
    }

    /// <summary>All units of the player.</summary>
    static List<Items.ItemConf> Crew(SC_AttackHelper attack)
    {
        List<Items.ItemConf> crew = [];
        foreach (var (unit, count) in attack.GetUnitCounts(isClan: false))
            crew.AddRange(Enumerable.Repeat(Items.instance.GetItem(unit)!.masteries.First(level => level.itemIdOrg == unit), count));
        return crew;
    }
}
