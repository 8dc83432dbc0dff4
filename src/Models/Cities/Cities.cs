/*
 * Lists the city models as data: each entry pairs a name with the delegate that draws the model
 * into a Building. Nothing is drawn when the class is loaded; shapes come into being when a caller
 * invokes Make. Methods that need just a Building are listed directly, while those with colours,
 * signs or other options are wrapped in static lambdas, so one method such as Wharf.Loft yields
 * several entries. Names are plain strings in an array, so the compiler notices neither a
 * duplicate nor a misspelt one, and readonly protects the array reference but not its elements.
 */
namespace Models;

/// <summary>Buildings and landmarks of the cities in which there are jobs.</summary>
public static class Cities
{
    /// <summary>
    /// All buildings with the side length of their lots in cells, and the
    /// colour of the lot's floor; 0 if the ground continues under the building.
    /// </summary>
    public static readonly (string Name, int Cells, uint Lot, Action<Building> Make)[] Houses =
    [
        ("city/huts", 3, 0, Boardwalk.Huts), ("city/arcade", 4, 0xEBB08C, Boardwalk.Arcade),
        ("city/booth-rose", 2, 0, static b => Boardwalk.Booth(b, Hex(0xF0607E), Hex(0xFFBC3A))),
        ("city/booth-teal", 2, 0, static b => Boardwalk.Booth(b, Hex(0x25A9B5), Hex(0xF0607E))),
        ("city/booth-sun", 2, 0, static b => Boardwalk.Booth(b, Hex(0xFFB02E), Hex(0x25A9B5))), ("city/coaster", 8, 0, Boardwalk.Coaster),
        ("city/tower-pink", 4, 0x5A4890, static b => NeonStrip.Tower(b, Palette.NPink, Palette.NCyan, "gem", "DIVA")),
        ("city/tower-cyan", 4, 0x5A4890, static b => NeonStrip.Tower(b, Palette.NCyan, Palette.NPurple, "star", "MOON")),
        ("city/tower-gold", 4, 0x5A4890, static b => NeonStrip.Tower(b, Palette.NGold, Palette.NPink, "crown", "ACES")),
        ("city/pyramid", 6, 0x5A4890, NeonStrip.Pyramid),
        ("city/loft-red", 3, 0, static b => Wharf.Loft(b, Hex(0xB9483C), Hex(0x5F7488))),
        ("city/loft-blue", 3, 0, static b => Wharf.Loft(b, Hex(0x3F7FA6), Hex(0x8A5A44))),
        ("city/loft-white", 3, 0, static b => Wharf.Loft(b, Hex(0xDDE3DF), Hex(0x2F6F7A))),
        ("city/containers", 4, 0, Wharf.Containers), ("city/crane", 5, 0, Wharf.Crane), ("city/trawler", 4, 0, Wharf.Trawler),
        ("city/gable-cream", 3, 0, static b => Pickles.Gabled(b, Hex(0xF7E7C4), Hex(0xC8553A), 1, "DELI")),
        ("city/gable-green", 3, 0, static b => Pickles.Gabled(b, Hex(0xC7DC9C), Hex(0x4E8A52), 2, null)),
        ("city/gable-rose", 3, 0, static b => Pickles.Gabled(b, Hex(0xF0BFA2), Hex(0x9C4A3C), 2, "CELLAR")),
        ("city/gable-mint", 3, 0, static b => Pickles.Gabled(b, Hex(0xB9DCCB), Hex(0x5F7F3A), 1, "BRINE")),
        ("city/jar", 5, 0, Pickles.Jar), ("city/barrels", 2, 0, Pickles.Barrels),
        ("city/white-villa", 5, 0, static b => PalmHills.Villa(b, Hex(0xFF6F8F))),
        ("city/teal-villa", 5, 0, static b => PalmHills.Villa(b, Hex(0x17A398))), ("city/letters", 8, 0, PalmHills.Letters),
        ("city/mill", 4, 0, Kettles.Mill), ("city/gasometer", 4, 0, Kettles.Gasometer),
        ("city/boilers", 3, 0, Kettles.Boilers), ("city/kettle", 6, 0, Kettles.Kettle),
        ("city/brick-row", 3, 0, static b => Neighbours.Terrace(b, Surface.Brick, Hex(0xB85C44), Hex(0x9C4A3C), Hex(0xC77A54))),
        ("city/wagon-green", 2, 0, static b => Kettles.Wagon(b, Hex(0x3F7F76))),
        ("city/wagon-red", 2, 0, static b => Kettles.Wagon(b, Hex(0xB9483C))),
        ("city/control", 4, 0, GullField.Tower), ("city/hangar", 5, 0, GullField.Hangar), ("city/jet", 6, 0, GullField.Jet),
        ("city/terminal", 4, 0, static b => GullField.Terminal(b, Hex(0xFF8A2E))),
        ("city/arrivals", 4, 0, static b => GullField.Terminal(b, Hex(0x2C6FC4))),
        ("city/hall", 6, 0, MarbleHill.Hall), ("city/archive", 4, 0, static b => MarbleHill.Office(b, Hex(0x6FC2AC), "FORMS")),
        ("city/court", 4, 0, static b => MarbleHill.Office(b, Hex(0xD2745A), "TAXES")),
        ("city/doughnuts", 3, 0, Precinct.Doughnuts),
    ];

    /// <summary>
    /// Smaller models that are listed without a lot: an entry has no side length and no floor
    /// colour, and its name has no "city/" prefix, unlike those in Houses. The methods are given
    /// directly, so each must take a Building and nothing else; one with more parameters needs a
    /// static lambda, as in Houses. The methods must also be visible outside their own class, so
    /// they can't be private like GullField.Gull.
    /// </summary>
    public static readonly (string Name, Action<Building> Make)[] Plants =
        [("neon-palm", NeonStrip.Palm), ("cypress", MarbleHill.Cypress), ("catch", Wharf.Catch), ("luggage", GullField.Luggage)];
}
