/*
 * Holds one fixed appearance for each city and finds it by the city's name. An item from the
 * configuration is first reduced to its entry at level 0, then the text "_MASTERY_1" is cut from
 * that name, so "MISSION_SET_1_MASTERY_1" becomes the key "MISSION_SET_1". A caller that already
 * has such a key can look it up directly. Town then reads the style to lay streets, reserve water
 * and choose buildings. The table is built once and callers receive the stored instance itself, so
 * writing into one of its arrays would change that city for all later users.
 */
using Catalogue;

namespace Game;

/// <summary>Styles of all cities, by the names of the cities in the configuration.</summary>
public static class CityStyles
{
    /// <summary>
    /// The order within the arrays matters. Town starts each street at the first entry of Columns
    /// or Rows and only moves upwards, so the lowest value must come first; with Columns starting
    /// at 8, the rows begin at x = 8 and leave the west free. Omitted Columns or Rows take the
    /// defaults of CityStyle. Repeating a name in Houses gives it more starting places: "city/mill"
    /// has two of seven in MISSION_SET_6. Landmarks are placed without a check for free space, so
    /// their coordinates must already fit. Clutter needs at least one entry because Town takes an
    /// index modulo its length; Plants may be empty.
    /// </summary>
    static readonly Dictionary<string, CityStyle> All = new()
    {
        ["MISSION_SET_1"] = new()
        { // The Boardwalk: planks, stripes and the sea
            Seed = 379, Paving = "ground/boards", Streets = "ground/streets-boardwalk", HasSea = true, Density = 0.72f,
            Columns = [8, 24, 36, 48, 60], Rows = [-59, -47, -35, -23, -11, 9, 23, 35, 47],
            Landmarks = [("city/coaster", -11, -10), ("city/arcade", -21, -7), ("city/arcade", -14, 3),
                ("city/booth-teal", -16, -4), ("city/huts", -21, 7), ("city/huts", -18, 8)],
            Houses = ["city/huts", "city/booth-rose", "city/arcade", "city/booth-teal", "diner/3", "city/booth-sun", "taco-shop/2"],
            Plants = ["palm1", "palm3", "palm2"], Beds = ["volley", "sun", "lido"],
            Clutter = ["lamp", "hotdog", "lamp", "parasol", "lamp", "cafe"],
            People = ["tourist", "dancer", "lady", "worker-taco"], Cars = ["car-red", "boss-car", "car-taxi"],
        },
        ["MISSION_SET_2"] = new()
        { // Neon Strip: a dark floor that reflects the signs
            Seed = 381, Paving = "ground/velvet", Streets = "ground/streets-neon", Density = 0.95f,
            Landmarks = [("city/pyramid", -8, -9)],
            Houses = ["city/tower-pink", "night-club/3", "city/tower-cyan", "casino/2",
                "jeweller/6", "city/tower-gold", "bets/6", "city/cinema", "locks/6"],
            Plants = ["neon-palm", "palm2", "neon-palm"], Beds = ["disco"], Clutter = ["phone", "hotdog"],
            People = ["dancer", "lady", "boss", "bruiser"], Cars = ["boss-car", "car-dark", "car-taxi"],
        },
        ["MISSION_SET_3"] = new()
        { // Anchovy Wharf: basins between quays, and a crane above them
            Seed = 316, Paving = "ground/quay", Streets = "ground/streets-wharf", Density = 0.8f,
            Columns = [-48, -36, 8, 24, 36, 48, 60], Rows = [-59, -47, -35, -23, 9, 23, 35, 47],
            Basins = [new(-23, -10, 29, 5, 6, 0), new(11, -10, 5, 13, 6, 0),
                new(-33, -20, 8, 40, 7, 0), new(27, -20, 7, 28, 7, 0), new(-12, 25, 18, 7, 7, 0)],
            Landmarks =
            [
                ("city/crane", -8, -4), ("lighthouse", -23, -4), ("city/trawler", -19, -10),
                ("city/trawler", -1, -9), ("sail1", 13, -6), ("sail2", 14, 0), ("city/trawler", -31, -2),
                ("city/trawler", -7, 26), ("boat", 12, -9),
            ],
            Houses = ["city/loft-red", "city/containers", "city/loft-blue", "warehouse", "city/loft-white", "storage/4"],
            Clutter = ["catch", "bin", "catch", "lamp"],
            People = ["driver", "bruiser", "enforcer"], Cars = ["merc-truck", "car-van", "car-dark"],
        },
        ["MISSION_SET_4"] = new()
        { // Pickle Quarter: gables, cobbles and a green canal
            Seed = 255, Paving = "ground/cobbles", Streets = "ground/streets-pickle", Density = 0.9f,
            Columns = [-48, -36, -24, -10, 8, 24, 36, 48, 60], Rows = [-59, -47, -35, -23, 9, 23, 35, 47],
            Basins = [new(-21, -11, 10, 3, 5, 0.85f), new(-7, -11, 14, 3, 5, 0.85f), new(11, -11, 12, 3, 5, 0.85f)],
            Landmarks = [("city/jar", -8, -7), ("boat", -3, -11), ("boat", 14, -11)],
            IsNarrow = true, Houses = ["city/gable-cream", "city/gable-green", "city/gable-rose",
                "city/gable-mint", "city/gable-cream", "city/gable-rose", "city/barrels"],
            Plants = ["tree1", "tree2", "bush"], Beds = ["chili"], Clutter = ["bench", "bin", "papers"],
            People = ["lady", "driver", "boss", "worker-lab"], Cars = ["car-van", "car-dark", "car-teal"],
        },
        ["MISSION_SET_5"] = new()
        { // Palm Hills: lawns, pools and white villas
            Seed = 375, Paving = "ground/grass", Streets = "ground/streets-palms", Density = 0.65f,
            Columns = [-48, -24, 8, 24, 48], Rows = [-47, -23, 9, 23, 47],
            Landmarks = [("city/letters", -12, -10)],
            Houses = ["city/white-villa", "villa", "city/teal-villa"],
            Plants = ["palm1", "palm2", "palm3"],
            Beds = ["lido", "maze", "court", "roses", "lido2", "pond", "tulips"], Clutter = ["bush", "bench", "bush"],
            People = ["lady", "boss", "tourist"], Cars = ["boss-car", "car-dark", "boss-car"],
        },
        ["MISSION_SET_6"] = new()
        { // Kettle Flats: brick, copper and coal
            Seed = 348, Paving = "ground/clinker", Streets = "ground/streets-kettle", Density = 0.9f,
            Columns = [-48, -36, -24, 8, 24, 36, 48, 60],
            Landmarks = [("city/kettle", -8, -9), ("city/wagon-green", -12, -8), ("city/wagon-red", -12, -6), ("city/wagon-green", -12, -4),
                ("city/wagon-red", -12, -2), ("city/wagon-green", -12, 0), ("city/wagon-red", -12, 16), ("city/wagon-green", -12, 18)],
            Grounds = [new("rails", -12, -26, 2, 56)],
            Houses = ["city/mill", "city/boilers", "city/gasometer", "city/mill", "power/4", "city/brick-row", "city/brick-row"],
            Clutter = ["bin", "bags", "catch"],
            People = ["enforcer", "driver", "worker-plant"], Cars = ["merc-truck", "car-van", "car-dark"],
        },
        ["MISSION_SET_7"] = new()
        { // Gull Field: concrete, a runway, and parked planes
            Seed = 376, Paving = "ground/concrete", Streets = "ground/streets-airport", Density = 0.9f,
            Columns = [-48, -24, 8, 24, 48], Rows = [-47, 23, 47],
            Landmarks = [("city/control", -6, -9), ("city/jet", -13, -6), ("city/jet", -13, 14), ("city/jet", 10, -10)],
            Grounds = [new("runway", -13, -26, 6, 56)], GroundLights = "studblue",
            Houses = ["city/hangar", "city/terminal", "city/jet", "city/arrivals"],
            Plants = ["bush"], Clutter = ["luggage", "luggage", "bench"],
            People = ["tourist", "driver", "lady"], Cars = ["car-taxi", "car-van", "car-taxi"],
        },
        ["MISSION_SET_8"] = new()
        { // Marble Hill: white stone, red streets, and a long pool in front of the City Hall
            Seed = 283, Paving = "ground/marble", Streets = "ground/streets-marble", Density = 0.7f,
            Columns = [-48, -36, -24, 8, 24, 36, 48, 60], Rows = [-59, -47, -35, -23, -11, 23, 35, 47],
            Basins = [new(-11, -1, 2, 23, 4.4f, 0)],
            Landmarks = [("city/hall", -13, -9)],
            Grounds = [new("hedge", -13, -1, 2, 23), new("hedge", -9, -1, 2, 23)], GroundLights = "stud",
            Houses = ["city/archive", "city/court", "bank/1", "city/court"],
            Plants = ["cypress"], Beds = ["roses", "compass", "maze", "pond"], Clutter = ["bench", "cypress"],
            People = ["boss", "lady", "shooter"], Cars = ["car-dark", "car-dark", "boss-car"],
        },
    };

    /// <summary>
    /// Expects the exact key, without a mastery suffix and in the same case: "MISSION_SET_3" is
    /// found, but "MISSION_SET_3_MASTERY_1" throws a KeyNotFoundException, as does any city without
    /// an entry. There is no default style, so a new city needs its entry in the table before
    /// anything asks for it. With an item instead of a name, use Of, which removes the suffix
    /// first.
    /// </summary>
    public static CityStyle Find(string city) => All[city];

    /// <summary>Returns the style of a city, which is the same for all mastery levels.</summary>
    public static CityStyle Of(Items.ItemConf city) => All[NameOf(city)];

    /// <summary>Returns the name of a city without its mastery level, such as "MISSION_SET_1".</summary>
    public static string NameOf(Items.ItemConf city) => city.AtLevel(0).name.Replace("_MASTERY_1", "", StringComparison.Ordinal);
}
