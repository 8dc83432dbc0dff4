using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>
/// Describes a city for the client: the targets of all jobs at their current mastery with everything
/// that belongs to them, the police cars, and the van in which the player's crew arrives.
/// </summary>
/// <param name="owner">Id of the player who owns the crew.</param>
/// <param name="facts">Determines the current mastery of each job.</param>
sealed class CityScene(Items items, Backstage backstage, string owner, IPlayerFacts facts)
{
    /// <summary>Number of cells between a target and its fence, and between targets of the same job.</summary>
    const int Yard = 1, Gap = 2;

    const string Van = "MOB_VAN_L1", Corner = "MISSION_CORNER", Police = "POLICE_CAR_L1", Witness = "MOB_6_L1", Yes = "1";

    int _strongest;
    readonly Json _things = Json.NewObject(), _lots = Json.List();

    /// <summary>
    /// Nothing else may be built on the lots. Each has enough space for all masteries of its job, so that the city always looks the same.
    /// </summary>
    public Json Write(Items.ItemConf city)
    {
        var plan = backstage.Cities[city.AtLevel(0).name];
        Add("mob_van", Van, 0, 0)[ThingField.Owner] = owner;
        foreach (var job in items.GetJobs(city)) AddJob(job);
        foreach (var (number, car) in plan.Police.Index()) AddPolice($"police_{number}", car, _strongest);
        return new() { ["scene"] = new Json { [HoodField.Things] = _things }, ["lots"] = _lots, [HoodField.Hour] = plan.Hour };
    }

    void AddJob(Items.ItemConf job)
    {
        var present = Items.GetPresentJob(job, facts);
        var about = backstage.Jobs[present.name];
        string id = $"{job.itemId}", name = $"job_{id}";
        int side = SideOf(about), yard = about.Fence is null ? 0 : Yard + 1;
        int lot = job.masteries.Max(level => LotOf(backstage.Jobs[level.name]));
        var (x, z) = (about.X + yard, about.Z + yard);
        _lots.Add(Json.List(about.X, about.Z, lot));
        foreach (var corner in about.Way) _lots.Add(Json.List(corner.X, corner.Z, 1));

        (int X, int Z)[] places = [(x, z), (x + side + Gap, z), (x, z + side + Gap), (x + side + Gap, z + side + Gap)];
        var targets = places.Take(1 + about.Copies)
            .Select((at, number) => Add(number == 0 ? name : $"{name}_{number}", about.Item, at.X, at.Z)).ToArray();
        foreach (var (number, target) in targets.Index())
        {
            (target[number == 0 ? ThingMark.TargetOf : ThingMark.PartOf], target[ThingMark.Health]) = (id, $"{about.Health}");
            if (about.Builders > 0)
                target[ThingMark.Builders] = new Json { [$"{items.GetGroupItem("MISC_UNITS", "BUILDER")!.itemId}"] = about.Builders };
        }
        Guard(targets, about.Guards);
        foreach (var target in targets)
        {
            if (about.IsAmbush) target[ThingMark.IsAmbush] = Yes;
            if (about.IsDoorGuarded) target[ThingMark.IsDoorGuarded] = Yes;
        }
        if (present.missionConf!.isNoTargetAttack || about.HidesWitness) targets[0][ThingMark.NeedsNoDefeat] = Yes; // need not be attacked
        if (about.Fence is { } fence) AddFence(id, fence, about.X, about.Z, side + 2 * yard);
        if (about.HidesWitness) Hide(id, about, side + 2 * yard, new(about.X + lot / 2, about.Z + lot + 1));
        else if (about.Way.Count > 0) LetRun(targets[0], id, about);
    }

    /// <summary>The target runs around the block, or escapes in a car.</summary>
    void LetRun(Json man, string job, JobTarget about)
    {
        man["_restore_position"] = Yes;
        if (about.Vehicle is null) Pace(man, AddCorners(job, about.Way));
        else GiveCar(man, job, about, new(about.X + Gap, about.Z + Gap));
    }

    /// <summary>
    /// Adds a witness who walks up and down in front of the house, and cannot
    /// be attacked as long as the fence is intact. A car is waiting outside.
    /// </summary>
    /// <param name="side">Length of each side of the fence in cells.</param>
    void Hide(string job, JobTarget about, int side, Place car)
    {
        const int Parked = 2;
        var man = Add($"job_{job}_witness", Witness, about.X + side - 1 - Yard, about.Z + side - 1 - Yard);
        (man[ThingMark.PartOf], man[ThingMark.IsNotAttacked], man[ThingMark.Health], man["_restore_position"]) =
            (job, Yes, $"{about.Health}", Yes);
        Pace(man, Json.List(FenceAt(job, 0, side - 1), FenceAt(job, side - 1, side - 1)));
        GiveCar(man, job, about, car);
        _lots.Add(Json.List(car.X, car.Z, Parked));
    }

    static void Pace(Json man, Json corners) => (man[ThingMark.Walks], man[ThingMark.WanderTargets]) = (Yes, corners);

    /// <summary>Adds a car in which the target drives to one of the exits.</summary>
    void GiveCar(Json man, string job, JobTarget about, Place at)
    {
        string name = $"job_{job}_car";
        var car = Add(name, about.Vehicle!, at.X, at.Z);
        (car[ThingMark.PartOf], car[ThingMark.Health], car["_restore_position"]) = (job, $"{about.Health}", Yes);
        (man[ThingMark.Car], man[ThingMark.EscapeTargets]) =
            (name, AddCorners(job, about.Way));
    }

    Json AddCorners(string job, IReadOnlyList<Place> way)
    {
        var corners = Json.List();
        foreach (var (number, at) in way.Index())
        {
            string corner = $"job_{job}_corner_{number}";
            Add(corner, Corner, at.X, at.Z);
            corners.Add(corner);
        }
        return corners;
    }

    /// <summary>Adds a closed fence, which the attackers have to break.</summary>
    void AddFence(string job, string fence, int x, int z, int side)
    {
        for (int i = 0; i < side; i++)
            for (int j = 0; j < side; j++)
                if (i == 0 || j == 0 || i == side - 1 || j == side - 1)
                    Add(FenceAt(job, i, j), fence, x + i, z + j)[ThingMark.PartOf] = job;
    }

    static string FenceAt(string job, int i, int j) => $"job_{job}_fence_{i}_{j}";

    /// <param name="level">Level of the officers, which is that of the strongest guards in the city.</param>
    void AddPolice(string name, PoliceCar car, int level)
    {
        var record = Add(name, Police, car.X, car.Z);
        (record[ThingMark.IsPolice], record[ThingMark.Mastery], record[ThingMark.Officers], record[ThingMark.OfficerLevel]) =
            (1, car.Mastery, car.Officers, level);
    }

    /// <summary>Distributes the guards evenly among the targets.</summary>
    void Guard(Json[] targets, IReadOnlyDictionary<string, int> guards)
    {
        int turn = 0;
        foreach (var (unit, count) in guards)
        {
            var conf = items.GetItemByName(unit)!;
            string id = $"{conf.itemIdOrg}";
            _strongest = Math.Max(_strongest, conf.masteryLevel);
            for (int i = 0; i < count; i++)
            {
                var crew = targets[turn++ % targets.Length][ThingField.Guards] ??= Json.NewObject();
                crew[id] = Util.GetInt(crew, [id]) + 1;
            }
        }
    }

    Json Add(string name, string item, int x, int z)
    {
        var conf = items.GetItemByName(item)!;
        return _things[name] = new Json
        {
            [ThingField.Item] = conf.itemId.ToString(CultureInfo.InvariantCulture), [ThingField.Level] = conf.masteryLevel,
            ["x"] = x, ["z"] = z,
        };
    }

    int LotOf(JobTarget about) => about switch
    {
        { Fence: not null } => SideOf(about) + 2 * (Yard + 1),
        { Copies: > 0 } => 2 * SideOf(about) + Gap,
        { Vehicle: not null } => 2 * Gap,
        _ => SideOf(about),
    };

    int SideOf(JobTarget about) => items.GetItemByName(about.Item)!.sceneItemInfo.isoSize is var size ? (int)MathF.Max(size.X, size.Z) : 0;
}
