/*
 * Lists the icons by name and defines the wrappers that combine their shapes. An entry pairs a
 * name with an Action, and wrappers such as WithBadge take such actions and return a new one, so
 * they can be nested freely. Setting up the table only composes delegates; vertices are added when
 * a caller invokes Make with a Building. Names given to Head are likewise looked up at that
 * moment, so a wrong one goes unnoticed until its icon is built. The other parts of this class
 * supply the shapes and use the palette defined here.
 */
using System.Numerics;

namespace Models;

/// <summary>
/// The icons of the user interface, as 3D models in a box from -1 to 1 that are seen from the front. Many
/// icons combine two shapes: a smaller one in the lower right corner tells what happens to the first one.
/// </summary>
public static partial class Icons
{
    /// <summary>
    /// Keep these above All. Static fields are initialized in the order of the text, and entries
    /// such as Arrow(Green) copy a color while the table is created; if All came first, they would
    /// capture a zero vector, which is black.
    /// </summary>
    static readonly Vector3 Hot = Hex(0xE6283A), Green = Hex(0x4FD04A), Gold = Hex(0xFFC21A), Blue = Hex(0x3F8CFF), White = Hex(0xFFFDF8);

    /// <summary>
    /// The order is part of the contract, since the place of an entry decides its place on the
    /// sheet. Several names may share a shape, as icon_comment and icon_chat do, and each still has
    /// an entry of its own. The entry pixel_empty adds no vertices, so a consumer has to cope with
    /// an empty mesh.
    /// </summary>
    public static readonly (string Name, Action<Building> Make)[] All =
    [
        // currencies, goods and rewards
        ("icon_cash", Turned(Emblems.Cash, 24)), ("icon_product", Emblems.Sauce), ("icon_diamond", Turned(Emblems.Gem, 10)), ("icon_stamina", Emblems.Bolt), ("icon_xp", Experience),
        ("icon_box", Turned(Emblems.Crate, 30)), ("icon_badges", Emblems.Medal), ("icon_trophy", Trophy), ("icon_rank_badge_1", Rank(0xFFC21A, 0xFFE680, "1")), ("icon_rank_badge_2", Rank(0xB9C7DE, 0xF0F5FF, "2")),
        ("icon_rank_badge_3", Rank(0xD98A4A, 0xFFC08A, "3")),

        // buildings
        ("icon_build", Hammer), ("icon_upgrade", Arrow(Green)), ("icon_time", Emblems.Clock), ("icon_bank", k => Emblems.Pig(k, Hex(0xFF8FB0))), ("icon_boat", Boat), ("icon_wall", Wall),
        ("icon_cash_storage", Turned(Emblems.Safe, 22)), ("icon_product_storage", Emblems.Barrel),
        ("icon_income", WithBadge(Turned(Emblems.Cash, 24), Arrow(Green))), ("icon_product_income", WithBadge(Emblems.Sauce, Arrow(Green))),
        ("icon_upkeep", WithBadge(Turned(Emblems.Cash, 24), Flip(Arrow(Hot)))),
        ("icon_interest_rate", WithBadge(Coin, Sign("%", Blue))), ("icon_deposit_fee", WithBadge(Coin, Sign("-", Hot))),
        ("icon_assign_space", WithBadge(Head("mob-1"), House)), ("icon_train_camp_space", WithBadge(Head("merc-1"), House)),

        // properties of fighters
        ("icon_hp", Heart), ("icon_attack_power", Fist), ("icon_defense_power", Emblems.Shield),
        ("icon_healing_power", WithBadge(Heart, Sign("+", Green))), ("icon_speed", Speed),
        ("icon_range", Target), ("icon_reload_time", WithBadge(Emblems.Pistol, Emblems.Clock)),
        ("icon_splash_range", Blast), ("icon_splash_duration", WithBadge(Blast, Emblems.Clock)),
        ("icon_attack_power_boost", WithBadge(Fist, Arrow(Green))),
        ("icon_attack_hp_boost", WithBadge(WithBadge(Heart, Fist), MovedLeft(Arrow(Green)))),
        ("icon_defense_power_boost", WithBadge(Emblems.Shield, Arrow(Green))),
        ("icon_defense_hp_boost", WithBadge(WithBadge(Heart, Emblems.Shield), MovedLeft(Arrow(Green)))),

        // buttons and actions
        ("icon_attack", Fist), ("icon_defense", Emblems.Shield), ("icon_attack_button", Crossed), ("icon_missions_button", Map),
        ("icon_boss_button", Head("boss-1")), ("icon_hitlist_button", WithBadge(Head("mob-1-e"), Target)),
        ("icon_rivals_button", WithBadge(Head("mob-2-e"), Emblems.Crown)),
        ("icon_hire_merc", WithBadge(Head("merc-1"), Sign("+", Green))), ("icon_hire_mob", WithBadge(Head("mob-1"), Sign("+", Green))),
        ("icon_upgrade_merc", WithBadge(Head("merc-1"), Arrow(Green))), ("icon_upgtrade_mob", WithBadge(Head("mob-1"), Arrow(Green))),
        ("icon_upgrade_henchmen", WithBadge(Head("gf"), Arrow(Green))), ("icon_green_arrow", Arrow(Green)),
        ("icon_red_arrow", Arrow(Hot)), ("icon_stats", Bars), ("icon_comment", Bubble),
        ("icon_chat", Bubble), ("icon_claninvite", Letter), ("icon_claninvite_pin", WithBadge(Letter, Pin)),

        // white icons for coloured buttons
        ("icon_attack_white", Pale(Fist)), ("icon_skill_white", Pale(Emblems.Star)), ("icon_play", Pale(Play)), ("icon_pause", Pale(Pause)), ("icon_1x", Pale(Text("1X"))),

        // people and news
        ("add_mob_icon", WithBadge(Head("mob-0"), Sign("+", Green))), ("mob_friends_icon", Friends), ("gg_icon_global", Globe),
        ("icon_uu", Emblems.Lock), ("gg_icon_feedback", WithBadge(Bubble, Emblems.Star)), ("gg_icon_event_notes", Notes),

        // tournaments
        ("icon_trnm_attacks", Crossed), ("icon_trnm_attackwins", WithBadge(Crossed, Tick)),
        ("icon_trnm_attacklosses", WithBadge(Crossed, Cross)), ("icon_trnm_attackwinpercent", WithBadge(Crossed, Sign("%", Blue))),
        ("icon_trnm_defensewins", WithBadge(Emblems.Shield, Tick)), ("icon_trnm_defenselosses", WithBadge(Emblems.Shield, Cross)),
        ("icon_trnm_defensewinpercent", WithBadge(Emblems.Shield, Sign("%", Blue))),

        // faces of the three talents
        ("race_cf", Head("gf")), ("race_cm", Head("boss")), ("race_pf", Head("worker-lab")), ("race_pm", Head("pub-guy")), ("race_sf", Head("merc-2")), ("race_sm", Head("mob-1")),

        // backgrounds
        ("Btn_Default_Square_2", Square(0x7B63C8)), ("Btn_Special_Green_Square", Square(0x57C23E)), ("pixel_empty", static _ => { }),

        // Add new icons here, so that the others keep their places on the sheet.
        ("icon_road", Road), ("icon_home", Home), ("icon_bin", Bin), ("icon_disk", Disk), ("icon_layouts", Layouts), ("icon_info", Info),
    ];

    /// <summary>
    /// The yaw is negated, so Turned(make, 24) turns by -24 degrees, the same sense as the
    /// RotY(-24) in Home.
    /// </summary>
    static Action<Building> Turned(Action<Building> make, float yaw) => k => k.RotY(-yaw, () => make(k));

    /// <summary>
    /// A half turn within the picture, not a mirror image: up becomes down and left becomes right,
    /// while depth stays. It makes an upward arrow point down.
    /// </summary>
    static Action<Building> Flip(Action<Building> make) => k => k.RotZ(180, () => make(k));

    /// <summary>Adds a second, smaller shape in the lower right corner.</summary>
    static Action<Building> WithBadge(Action<Building> make, Action<Building> corner) => k =>
    {
        // Scaled by 0.88 and shifted, the main shape covers x from -1 to 0.76 and y from -0.78 to
        // 0.98. It stays within the box and leaves room at the lower right.
        k.At(-0.12f, 0.1f, 0, () => k.Scale(new(0.88f), () => make(k)));
        // The corner shape covers x from 0.02 to 0.98 and y from -0.98 to -0.02, and its z of 1.1
        // brings it to the front. Shifts made inside corner are scaled too: the 2.05 along y in
        // MovedLeft becomes 0.98, which raises the centre from -0.5 to 0.48, into the upper right
        // corner. That is how an icon carries two badges.
        k.At(0.5f, -0.5f, 1.1f, () => k.Scale(new(0.48f), () => corner(k)));
    };

    /// <summary>Moves a shape to the left, for icons whose lower right corner is already taken.</summary>
    static Action<Building> MovedLeft(Action<Building> make) => k => k.At(0, 2.05f, 0, () => make(k));

    /// <summary>
    /// Builds the shape as usual and then overwrites color, surface and glow of the vertices it
    /// added, so that only the silhouette and relief remain.
    /// </summary>
    static Action<Building> Pale(Action<Building> make) => k =>
    {
        // Remembers where the new vertices will start; whatever the Building held before keeps its
        // look.
        int from = k.Vertices.Count;
        make(k);
        // The span is taken after make has run, because adding to the list can replace its inner
        // array and would leave an earlier span on the old one. For the same reason nothing may be
        // added within the loop. The ref variable writes straight into the list.
        foreach (ref var vertex in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(k.Vertices)[from..]) (vertex.Color, vertex.Surface, vertex.Glow) = (Vector3.One, Surface.Plain, 0);
    };

    /// <summary>Head and shoulders of one of the cast.</summary>
    static Action<Building> Head(string name, float size = 1) => k =>
        k.RotY(-16, () => k.Scale(new(3.3f * size), () => k.At(0, -0.69f, 0, () => Figures.Bust(k, Cast.Find(name)!))));

    /// <summary>
    /// Stacks a medal from back to front: two ribbons, a star of metal color, a disc of shine color
    /// and the number. The colors are plain hex values that are converted when the icon is built.
    /// </summary>
    static Action<Building> Rank(uint metal, uint shine, string number) => k =>
    {
        // The factor s mirrors the ribbon to the other side, and the left one is 15 % darker.
        // Their upper ends at y = -0.1 are hidden behind the star.
        foreach (int s in new[] { -1, 1 }) k.Extrude([new(s * 0.1f, -0.1f), new(s * 0.62f, -0.96f), new(s * 0.3f, -0.86f), new(s * 0.14f, -1)], -0.1f, 0, s > 0 ? Hot : Hot * 0.85f, Surface.Cloth, 0.015f);
        k.At(0, 0.2f, 0, () =>
        {
            k.Extrude(Emblems.StarOutline(0.8f, 0.68f, 12), -0.08f, 0.14f, Hex(metal), Surface.Paint, 0.05f);
            k.RotX(90, () => k.Cyl(0, 0.12f, 0, 0.54f, 0.54f, 0.06f, Hex(shine), Surface.Paint, 26, 0.02f));
            // Half the text size of 0.54 is taken off y to centre the number on the disc, whose
            // front lies at 0.12 + 0.06 = 0.18.
            k.At(0, -0.27f, 0.18f, () => k.Text(number, 0.54f, 0.07f, Hex(0x4A2F5A), Surface.Paint, 0, true, 0.05f));
        });
    };
}
