using System.Diagnostics;
using Catalogue;
using Game;

namespace Desktop;

/// <summary>A raid on the largest hood, by night, with all guns firing.</summary>
sealed partial class Bench
{
    /// <summary>Of those who are not in the player's own gang. "./bench" has been there before, so that its pictures are there.</summary>
    const string LargestHood = "500199";

    /// <summary>With the guards of that hood a hundred people fight.</summary>
    const int Attackers = 83;

    /// <summary>Frames in which the player's own crew fights alone.</summary>
    const int Believed = 300;

    void MeasureFight()
    {
        var (scene, attack) = (SceneController.instance!, SceneController.instance!.attackHelper);
        long start = Stopwatch.GetTimestamp();
        scene.sceneLoadHelper.LoadUserSceneForAttack(UserStore.instance.GetOrAddUser(LargestHood), AttackInfo.AttackType.AttackMap);
        Load(static () => SceneController.instance!.sceneMode == SceneModes.Attack && TransitionWindowCtrl.instance is null);
        table.Add("from the tap on RAID to the hood", Stopwatch.GetElapsedTime(start).TotalMilliseconds * _pace, "ms", 3000);

        app.Scene.Hour = 23;
        Play(400); // the crew drives up
        Load(() => window.Scene!.Waiting == 0); // the player looks round for half a minute
        CameraController.instance!.Enabled = false;
        app.Scene.Camera!.HalfHeight = 12;
        app.Scene.Camera.LookOver(new(14, 0));
        var crew = Crew(attack);
        for (int i = 0; i < crew.Count; i++) Land(crew[i], i);
        Play(Believed);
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

    /// <summary>The same fight as it is shown later, until more land than the player has: the server believes no more of it.</summary>
    void MeasureReplay()
    {
        var scene = SceneController.instance!;
        scene.attackHelper.OnForceEndAttack("force");
        Load(static () => AttackResultWindowCtrl.instance is not null);
        Play(400); // who has fought stands there, and moves
        AddMemory("memory with the result of the fight");
        scene.sceneLoadHelper.LoadUserSceneForReplay(scene.sceneUser!, scene.attackHelper.attackId!);
        Load(static () => SceneController.instance!.sceneMode == SceneModes.Replay && TransitionWindowCtrl.instance is null);
        app.Scene.Hour = 23;
        Play(360); // they land after five seconds, and the view goes to them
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

    /// <summary>All whom the player has.</summary>
    static List<Items.ItemConf> Crew(SC_AttackHelper attack)
    {
        List<Items.ItemConf> crew = [];
        foreach (var (unit, count) in attack.GetUnitCounts(isClan: false))
            crew.AddRange(Enumerable.Repeat(Items.instance.GetItem(unit)!.masteries.First(level => level.itemIdOrg == unit), count));
        return crew;
    }
}
