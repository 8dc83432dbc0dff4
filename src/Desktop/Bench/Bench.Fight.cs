using System.Diagnostics;
using Catalogue;
using Game;

namespace Desktop;

/// <summary>A raid on the largest hood, by night, with all guns firing.</summary>
sealed partial class Bench
{
    /// <summary>Of those who are not in the player's own gang.</summary>
    const string LargestHood = "500199";

    /// <summary>With the guards of that hood a hundred people fight.</summary>
    const int Attackers = 83;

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
        var crew = Crew(attack);
        for (int i = 0; i < crew.Count; i++)
        {
            attack.SetSelectedUnitConf(crew[i]);
            attack.DropUnitToScene(new(24 + i % 2, 0, i % 40 - 20));
        }
        app.Scene.Camera.LookOver(new(14, 0));
        Play(120);
        Play(900);
        AddFight("fight");
        AddMemory("memory in the fight");
        MeasureReplay();
        CameraController.instance.Enabled = true;
    }

    /// <summary>The same fight as it is shown later, as far as the server has let it happen.</summary>
    void MeasureReplay()
    {
        var scene = SceneController.instance!;
        scene.attackHelper.OnForceEndAttack("force");
        Load(static () => AttackResultWindowCtrl.instance is not null);
        scene.sceneLoadHelper.LoadUserSceneForReplay(scene.sceneUser!, scene.attackHelper.attackId!);
        Load(static () => SceneController.instance!.sceneMode == SceneModes.Replay && TransitionWindowCtrl.instance is null);
        app.Scene.Hour = 23;
        Play(600); // they land after five seconds, and the view goes to them
        Play(900);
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

    /// <summary>All whom the player has, and as many more of his soldiers as a large fight needs.</summary>
    static List<Items.ItemConf> Crew(SC_AttackHelper attack)
    {
        List<Items.ItemConf> crew = [];
        foreach (var (unit, count) in attack.GetUnitCounts(isClan: false))
            crew.AddRange(Enumerable.Repeat(Items.instance.GetItem(unit)!.masteries.First(level => level.itemIdOrg == unit), count));
        var soldiers = crew.FindAll(static unit => unit.sceneItemInfo.classType == Items.SceneItemInfoClassTypes.Merc);
        for (int i = 0; crew.Count < Attackers; i++) crew.Add(soldiers[i % soldiers.Count]);
        return crew;
    }
}
