namespace Balance;

/// <summary>
/// Simulates a job with the code of the game, in a city without other buildings.
/// The smallest squad that the job requires is dropped beside the target.
/// </summary>
sealed class QuickJob : QuickScene
{
    /// <summary>
    /// Drop positions in cells relative to the target, along x and z. A few units
    /// land at each position, because single units would be defeated too easily.
    /// </summary>
    static readonly (int X, int Z)[] Sides = [(-2, -2), (4, 1), (1, 5), (-3, 2), (2, -3)];

    /// <param name="job">The job at the simulated mastery level.</param>
    /// <param name="done">Number of earlier completions. It changes the random numbers.</param>
    /// <param name="hasPolice">True moves the police of the city close to the target, if there is any.</param>
    public QuickJob(Items items, Backstage backstage, Items.ItemConf job, int done, bool hasPolice = false)
        : base(items, Things(items, backstage, job, hasPolice), SceneModes.Missions,
            (float)SC_CombatHelper.Beat, scene => Know(scene, job, done))
    {
        foreach (var (unit, _) in items.GetSquad(job))
            if (unit.linkedResearchConf is { } research) Scene.researchHelper.GetResearches()[$"{research.itemId}"] = unit.masteryLevel;
        Jobs.Begin(new(Jobs.FindSceneItemForMission(job.AtLevel(0))!));
        Run = Jobs.missionExecInfo!;
    }

    public MissionExecInfo Run { get; }

    SC_MissionHelper Jobs => Scene.missionHelper;

    /// <summary>Does the job.</summary>
    /// <param name="turn">Index of the first drop position. If the target escapes by car, the squad waits on its route instead.</param>
    /// <returns>Duration in seconds, and the remaining health of the squad from 0 to 1.</returns>
    public (double Seconds, double Left) Do(int turn)
    {
        const int Together = 3;
        Vector3? ambush = null;
        if (this[$"{Run.TargetId}_car"] is { } car)
        {
            List<Vector3> way = [];
            car.walkHelper!.FindWay(this[$"{Run.TargetId}_corner_0"]!.GetPosition(), way);
            ambush = way[way.Count / 3];
        }
        while (Jobs.selectedUnitConf is { } unit && Jobs.GetUnitCount(unit.itemIdOrg) > 0)
        {
            var (x, z) = Sides[(turn + Jobs.GetDroppedUnitsCount() / Together) % Sides.Length];
            Jobs.DropUnitToScene(ambush ?? Run.sceneItem.GetPosition() + new Vector3(x, 0, z));
            Play(0.2);
        }
        var squad = Jobs.GetDroppedUnits();
        double begun = Scene.combatHelper.Now, left = 0;
        const double Longest = 300;
        while (Run.status == MissionExecInfo.Status.Active && Scene.combatHelper.Now - begun < Longest)
        {
            left = squad.Average(static unit => unit.isDestroyed ? 0 : unit.aiHelper.GetHealthPercentage());
            Step();
        }
        return (Scene.combatHelper.Now - begun, left);
    }

    static void Know(SceneController scene, Items.ItemConf job, int done)
    {
        Expert player = new(job.masteryLevel);
        var city = scene.missionHelper.currentMissionSetInfo = Items.CityOf(job)!;
        User.instance.missions.UpdateData(
            new() { [$"{job.itemId}"] = (player.GetJob(job.itemId) with { Done = done }).Write() },
            new() { [$"{city.itemId}"] = player.GetCity(city.itemId).Write() });
    }

    static Json Things(Items items, Backstage backstage, Items.ItemConf job, bool hasPolice)
    {
        const int Near = 6;
        var all = new Server.CityScene(items, backstage, Raider, new Expert(job.masteryLevel))
            .Write(Items.CityOf(job)!)["scene"]![HoodField.Things]!;
        Json things = Json.NewObject();
        string id = $"{job.itemId}";
        foreach (string key in all.Keys)
            if (key == "mob_van" || key.StartsWith($"job_{id}", StringComparison.Ordinal)) things[key] = all[key]!;
        foreach (string key in hasPolice ? all.Keys : [])
        {
            if (Util.GetInt(all[key], [ThingMark.Mastery], int.MaxValue) > job.masteryLevel) continue;
            var (car, target) = (things[key] = all[key]!.Copy(), things[$"job_{id}"]!);
            (car["x"], car["z"]) = (Util.GetInt(target, ["x"]) - Near, Util.GetInt(target, ["z"]) - things.Count % Near);
        }
        return things;
    }

    /// <summary>A player with the same mastery in all jobs and cities.</summary>
    sealed class Expert(int mastery) : IPlayerFacts
    {
        public string Race => "";
        public bool IsTutorialActive => false;
        public Json Units => Json.NewObject();
        public Json TrainingQueue => Json.NewObject();
        public Json Researches => Json.NewObject();
        public long GetStat(string key) => 0;
        public HoodItem? GetInstance(string instanceId) => null;
        public IEnumerable<HoodItem> GetInstances(int itemId) => [];
        public JobMastery GetJob(int jobId) => new(0, 0, mastery);
        public CityMastery GetCity(int cityId) => new(0, 0, mastery);
    }
}
