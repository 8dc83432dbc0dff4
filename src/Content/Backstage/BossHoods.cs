using Catalogue;

namespace Content;

/// <summary>
/// Assigns the guards of a boss's hood to buildings: the boss to the mansion, one guard
/// to each gun and each tower, and all others to the buildings with the fewest guards.
/// </summary>
static class BossHoods
{
    public static IReadOnlyList<HoodThing> Read(Tables tables, Row round)
    {
        var hood = HoodMap.Read(tables, round, "hood", round.Whole("hood_mansion_level"), round.Number("hood_quality"));
        var posts = hood.Select(thing => new Post(thing, tables))
            .Where(static post => post.Free > 0).OrderBy(static post => post.Turn).ToList();
        foreach (var (unit, count) in round.Counts("guards"))
        {
            for (int i = 0; i < count; i++)
            {
                int space = tables["units"].Find(unit.Split("_L")[0])?.Whole("crew_space") ?? 0;
                if (unit == round["boss"]) posts.Find(static post => post.Turn == Post.Mansion)?.Add(unit, space);
                else if (posts.Where(post => post.Free >= Math.Max(1, space)).MinBy(static post => post.Guards) is { } post)
                    post.Add(unit, space);
                else round.Report("guards", $"there is no post for {count - i} of {unit}");
            }
        }
        return [.. hood.Select(thing => posts.Find(post => post.Thing == thing)?.Manned ?? thing)];
    }

    sealed class Post
    {
        public const int Mansion = 3;

        readonly Dictionary<string, int> _crew;

        public Post(HoodThing thing, Tables tables)
        {
            (Thing, _crew) = (thing, new(thing.Guards));
            if (tables["building_levels"].Find(thing.Item) is not { } level) return;
            Free = level.Whole("crew_space");
            Turn = level.GetReferencedRow(tables["buildings"], "building")["class_code"] switch
            {
                "trt" => 0, "tw" => 1, "tc" => Mansion, _ => 2
            };
        }

        public HoodThing Thing { get; }
        public int Turn { get; } // order in which the posts receive their first guards
        public int Free { get; private set; } // remaining space for guards
        public int Guards => _crew.Values.Sum();
        public HoodThing Manned => Thing with { Guards = _crew }; // the building with its assigned guards

        public void Add(string unit, int space)
        {
            _crew[unit] = _crew.GetValueOrDefault(unit) + 1;
            Free -= Math.Max(1, space);
        }
    }
}
