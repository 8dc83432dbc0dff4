/*
 * Holds the table that turns a name into the look of a person: colours, clothes, proportions, gear
 * and grip. Find goes through All from the top and compares names exactly, including case, so the
 * first of two equal names would win, and an unknown name ends in a default tuple whose Man is
 * null. Suit and Plain turn colour numbers into a base look, and a "with" then changes a copy of
 * it. Nothing is drawn here: the entries hold drawing methods such as Hats.Bun, which Figures
 * calls while it builds the person, and Figures.Frame hands the grip to Pose.Of.
 */
using System.Numerics;

namespace Models;

/// <summary>The looks of all people, named like the items of the game.</summary>
public static class Cast
{
    /// <summary>
    /// These tones must stay above All. Static fields are initialised in the order in which they
    /// are written, so if All came first, its entries would silently get zero vectors instead of
    /// these colours. Suit takes the skin as a number, so a tone changed here does not reach the
    /// suits that repeat its value: 0xF6CBA6 (Pale) stands again in boss-4, rival-4 and rival-17,
    /// and 0xE2A880 (Tan) in lady, boss-2, rival-25 and smuggler. Hair also colours the eyebrows,
    /// beards and moustaches, so a change to Grey or Red shows there too.
    /// </summary>
    static readonly Vector3 Pale = Hex(0xF6CBA6), Tan = Hex(0xE2A880), Brown = Hex(0xB0744E), Dark = Hex(0x8A5638), Black = Hex(0x241C2C), Blond = Hex(0xF2BE4A), Red = Hex(0xC8482A), Grey = Hex(0xC9CDD8);

    /// <summary>People who walk through the city and have no role in the story.</summary>
    public static readonly string[] PassersBy = ["boss", "bruiser", "shooter", "lady", "driver", "enforcer", "tourist", "dancer"];

    /// <summary>
    /// The names are keys: each one in PassersBy needs an entry here. Numbers may have gaps; there
    /// is no merc-6, so Find returns null for it. Wide stretches the body sideways and, by a fifth
    /// as much, in depth, while Tall scales the whole figure in Figures.Frame: merc-7 with 1.5 and
    /// 1.16 gets a trunk 1.5 × 1.16 = 1.74 times the usual width. Some settings hide others:
    /// sunglasses replace the eyes, so an Iris would not show with them, and a Head, as in boss-8,
    /// replaces hat, face and expression.
    /// </summary>
    public static readonly (string Name, PersonLook Man)[] All =
    [
        // passers-by
        ("boss", Suit(0xE8B088, 0xF7F0E4, 0x2A2740, 0xF7F0E4, Black) with { Hat = Hats.Fedora, HasSunglasses = true, Wide = 1.15f }),
        ("bruiser", Suit(0x9A6142, 0x3A3560, 0xF7F1E6, 0x3A3560, Black) with { HasSunglasses = true, HeldObject = Gear.Bat, Grip = Grip.Swing, Wide = 1.25f }),
        ("shooter", Suit(0xF0BE98, 0xF08A2E, 0xF7F1E6, 0x3A3450, Hex(0x6A3D22)) with { Hat = Hats.Cap(0x2AA79B, 0x1F7F78) }),
        ("lady", Suit(0xE2A880, 0xE83F8A, 0xFFD0E0, 0x2A2740, Blond) with { HasSunglasses = true, Wide = 0.88f, Woman = true }),
        ("driver", Suit(0xC98A62, 0x2E9C8E, 0xFFF0C8, 0x4A3A30, Hex(0x3A2418))),
        ("enforcer", Suit(0xF0C8A0, 0x4C5A3A, 0x2A2740, 0x3A3A44, Red) with { HasSunglasses = true, Wide = 1.3f }),
        ("tourist", Suit(0xF2C4A0, 0x3FA7D6, 0xF7F1E6, 0xE8CFA2, Hex(0xC98A3A)) with { Hat = Hats.Cap(0xFFD23F, 0xF08A2E), HasSunglasses = true }),
        ("dancer", Suit(0x8A5638, 0xF2B138, 0xF7F1E6, 0x5C3C99, Black) with { Wide = 0.86f, Woman = true }),

        // mercs
        ("merc-1", Plain(Pale, 0x4F6B3A, 0xE8D9A0, 0x3E4A34, Black) with { Hat = Hats.Bandana(0xE6283A), Front = Gear.Vest, HeldObject = Gear.Typewriter, Grip = Grip.Aim, HasSunglasses = true }),
        ("merc-2", Plain(Tan, 0xE8521F, 0xFFC02E, 0x3A3040, Red) with { Hat = Hats.Flames, Front = Gear.Vest, BackGear = Gear.Tanks(0xE6283A), HeldObject = Gear.Flamer, Grip = Grip.Aim, Woman = true, Wide = 0.95f }),
        ("merc-3", Plain(Brown, 0x6E8F4E, 0xD9C48A, 0x4C5A3A, Black) with { Hat = Hats.Helmet(0x5E7A3E, 0xFFC02E), Front = Gear.Vest, HeldObject = Gear.Launcher, Grip = Grip.Shoulder, Wide = 1.12f }),
        ("merc-4", Plain(Pale, 0xFFF3E0, 0xFFF3E0, 0x3F6FD6, Blond) with { Hat = Hats.Party(0xFF3D9A, 0x2CE5FF), Front = Gear.Stripes(0xE83F8A), HeldObject = Gear.Cake, Grip = Grip.Throw }),
        ("merc-5", Plain(Dark, 0xFAFAF6, 0x2FCBA0, 0xE8ECF2, Black) with { Hat = Hats.Cap(0xFAFAF6, 0xE6283A), Face = Faces.Mask, Front = Gear.Cross, BackGear = Gear.Pack(0xE6283A), HeldObject = Gear.PlasterGun, Grip = Grip.Aim, Woman = true, Wide = 0.92f }),
        ("merc-7", Plain(Pale, 0xC98A3A, 0xD99A3A, 0x8A5A2E, Black) with { Hat = Hats.DivingHelmet, Front = Gear.Vest, BackGear = Gear.Tanks(0x56637C), HeldObject = Gear.Anchor, Grip = Grip.Swing, Wide = 1.5f, Tall = 1.16f }),
        ("merc-8", Plain(Tan, 0x5A2FA0, 0xB8F03A, 0x2B2540, Black) with { Hat = Hats.Helmet(0xFF3D9A, 0xB8F03A), Face = Faces.Goggles, BackGear = Gear.Tanks(0x2CB8D8), HeldObject = Gear.FlarePistol, Grip = Grip.Aim, Board = Gear.Skateboard }),

        // thugs
        ("mob-0", Plain(Pale, 0xE8E0D0, 0xE8E0D0, 0x7A86A0, Hex(0x8A5A3C)) with { Hat = Hats.Cap(0xE6283A, 0xE6283A), Smile = 0.9f }),
        ("mob-1", Plain(Tan, 0xF4F0E6, 0xF4F0E6, 0x3A4A70, Black) with { Front = Gear.Chain, HeldObject = Gear.Knuckles, HasSunglasses = true, Wide = 1.1f }),
        ("mob-2", Plain(Brown, 0xE6283A, 0xFFD23F, 0x2B2540, Black) with { Hat = Hats.Cap(0xFFD23F, 0xE6283A), HeldObject = Gear.Bat, Grip = Grip.Swing }),
        ("mob-3", Plain(Pale, 0x57B04A, 0xFFF3D6, 0xC98B52, Red) with { Hat = Hats.Cap(0x3F8C3A, 0x2F6F2E), HeldObject = Gear.Sling, Grip = Grip.Aim, Wide = 0.9f, Tall = 0.94f }),
        ("mob-4", Plain(Dark, 0xFF8A2A, 0xF4F0E6, 0x2A2740, Black) with { Hat = Hats.Bandana(0xFF7A2A), Front = Gear.Vest, HeldObject = Gear.FlarePistol, Grip = Grip.Aim }),
        ("mob-5", Plain(Pale, 0x2CB8D8, 0xFFD23F, 0xFF6FA0, Blond) with { Front = Gear.Stripes(0xFFD23F), HeldObject = Gear.Soaker, Grip = Grip.Aim, HasSunglasses = true, BackGear = Gear.Tanks(0xFF6FA0), Wide = 1.08f }),
        ("mob-6", Suit(0xE8B088, 0x4A3F6E, 0xF4F0E6, 0x4A3F6E, Black) with { Hat = Hats.Felt(0x4A3F6E, 0xFFC02E), HeldObject = Gear.Typewriter, Grip = Grip.Aim, HasSunglasses = true, Wide = 1.08f }),
        ("mob-7", Plain(Tan, 0xFFD23F, 0xFFD23F, 0x2F6F8C, Grey) with { Hat = Hats.Sailor(0xFFD23F, 0xE0A81F), Face = Faces.Beard, HeldObject = Gear.Rod, Grip = Grip.Aim, Wide = 1.1f }),
        ("mob-8", Plain(Brown, 0x8A4FD0, 0xF4F0E6, 0xE8DCC8, Black) with { Front = Gear.Stripes(0xF4F0E6), Face = Faces.Moustache, HeldObject = Gear.BowlingBomb, Grip = Grip.Throw, Wide = 1.32f }),
        ("mob-1-e", Plain(Pale, 0x6E4A8C, 0xB8F03A, 0x2B2540, Black) with { Hat = Hats.Mohawk(0xB8F03A), Front = Gear.Vest, HeldObject = Gear.Knuckles, Smile = -1 }),
        ("mob-2-e", Plain(Tan, 0x8C3F5A, 0x2CE5FF, 0x2B2540, Black) with { Hat = Hats.Mohawk(0x2CE5FF), Front = Gear.Vest, HeldObject = Gear.Bat, Grip = Grip.Swing, Smile = -1 }),
        ("mob-3-e", Plain(Dark, 0x3F6E8C, 0xFF7A2A, 0x2B2540, Black) with { Hat = Hats.Mohawk(0xFF7A2A), Front = Gear.Vest, HeldObject = Gear.Sling, Grip = Grip.Aim, Wide = 0.92f, Smile = -1 }),

        // bosses
        ("gf", Plain(Tan, 0xFF3D7F, 0xFFF3E8, 0x3A4A70, Blond) with { Hat = Hats.Babe, Front = Gear.OpenJacket, HeldObject = Gear.Pistol, Grip = Grip.Aim, Woman = true, Wide = 0.88f, Tall = 1.06f, Smile = 1, Iris = Hex(0x1F8FB0) }),
        ("pub-guy", Plain(Pale, 0xF4F0E6, 0xF4F0E6, 0x4A3A30, Red) with { Hat = Hats.Bald, Face = Faces.Beard, Front = Gear.Apron(0x1F8A5B), HeldObject = Gear.Bottle, Grip = Grip.Swing, Wide = 1.34f, Tall = 1.1f, Smile = 1 }),
        ("boss-1", Suit(0xE8B088, 0x2A2740, 0xE6283A, 0x2A2740, Black) with { Hat = Hats.Felt(0x2A2740, 0xE6283A), Face = Faces.Cigar, HeldObject = Gear.Knuckles, HasSunglasses = true, Wide = 1.62f, Tall = 1.16f, Smile = -0.6f }),
        ("boss-2", Suit(0xE2A880, 0x8A1F5C, 0xFFD0E0, 0x5A163E, Hex(0x5A1636)) with { Hat = Hats.Diva, BackGear = Gear.Cape(0xC22A7A), HeldObject = Gear.Fan, Grip = Grip.Aim, Woman = true, Wide = 0.94f, Tall = 1.12f, Smile = 0.4f }),
        ("boss-3", Plain(Pale, 0xFAFAF6, 0x57C23E, 0x4A6A5C, Grey) with { Hat = Hats.Hair, Face = Faces.Goggles, BackGear = Gear.Tanks(0x57C23E), HeldObject = Gear.TestTube, Grip = Grip.Aim, Tall = 1.1f }),
        ("boss-4", Suit(0xF6CBA6, 0x5A6070, 0xF7F1E6, 0x3E4250, Grey) with { Hat = Hats.TopHat, Face = Faces.Monocle, HeldObject = Gear.Stamp, Grip = Grip.Aim, Tall = 1.16f, Wide = 0.9f, Smile = -0.8f }),
        ("boss-5", Plain(Pale, 0xB57BFF, 0xFFF3D6, 0x7A4FC4, Grey) with { Hat = Hats.Bun, Front = Gear.Apron(0xFFF3D6), HeldObject = Gear.Cake, Grip = Grip.Throw, Woman = true, Wide = 1.16f, HasSunglasses = true }),
        ("boss-6", Plain(Tan, 0x24408C, 0xF7F1E6, 0xF4F0E6, Grey) with { Hat = Hats.Sailor(0xF7F1E6, 0x24408C), Face = Faces.Beard, Front = Gear.Medals, HeldObject = Gear.Anchor, Grip = Grip.Swing, Wide = 1.4f, Tall = 1.14f }),
        ("boss-7", Plain(Brown, 0xF7F1E6, 0xF7F1E6, 0x3A3040, Black) with { Hat = Hats.Chef, Face = Faces.Moustache, Front = Gear.Apron(0xE6283A), HeldObject = Gear.Cleaver, Grip = Grip.Swing, Wide = 1.56f, Tall = 1.14f, Smile = 0.8f }),
        ("boss-8", Suit(0xFAFAF6, 0x3F4A8C, 0xF7F1E6, 0x2E3668, Grey) with { Head = Animals.GullHead, HeldObject = Gear.Pistol, Grip = Grip.Aim, Tall = 1.2f, Wide = 1.1f }),

        ("uncle-vin", Suit(0xE8B088, 0xF7F0E4, 0x2A2740, 0xF7F0E4, Grey) with { Hat = Hats.Felt(0xF7F0E4, 0xE6283A), Face = Faces.Moustache, Wide = 1.18f, Smile = 0.8f }),

        // computer-controlled rivals
        ("rival-1", Suit(0xF2C4A0, 0x2CB8D8, 0xF7F1E6, 0x2A2740, Black) with { HasSunglasses = true, Smile = 1 }),
        ("rival-2", Plain(Tan, 0xB8F03A, 0xF7F1E6, 0x5C3C99, Hex(0xFF3D9A)) with { Front = Gear.OpenJacket, Woman = true, Wide = 0.9f, Smile = 0.6f }),
        ("rival-3", Suit(0xE8B088, 0xC98A3A, 0xF7F1E6, 0x4A3A30, Red) with { Face = Faces.Moustache, Hat = Hats.Felt(0xC98A3A, 0x2B2540), Wide = 1.5f }),
        ("rival-4", Suit(0xF6CBA6, 0x5A2F96, 0xFFD0E0, 0x2A2740, Grey) with { Hat = Hats.Diva, Woman = true, Smile = -0.6f, Iris = Hex(0x6A3FC0) }),
        ("rival-5", Plain(Tan, 0x24408C, 0xF7F1E6, 0x24408C, Red) with { Hat = Hats.Sailor(0xF7F1E6, 0x24408C), Face = Faces.Beard, Front = Gear.Stripes(0xF7F1E6), Wide = 1.2f }),
        ("rival-6", Plain(Dark, 0x2B2540, 0xFFC02E, 0x2B2540, Hex(0x2CE5FF)) with { Face = Faces.Goggles, Front = Gear.Vest, Woman = true, Wide = 0.92f }),
        ("rival-7", Suit(0xC9D6B0, 0x6E7A5A, 0xE8E0C0, 0x4A5040, Grey) with { Hat = Hats.Bald, Face = Faces.Monocle, Smile = -1 }),
        ("rival-8", Plain(Pale, 0xE6283A, 0xFFD23F, 0x2F8F4E, Blond) with { Hat = Hats.Bandana(0x2F9A4A), Front = Gear.Vest, Woman = true, Wide = 0.94f, Smile = 0.8f }),
        ("rival-9", Plain(Brown, 0xFFD23F, 0xF7F1E6, 0xF7F1E6, Black) with { Hat = Hats.Cap(0xB8F03A, 0xFFD23F), HasSunglasses = true, Front = Gear.Chain, Smile = 1 }),
        ("rival-10", Plain(Pale, 0xFF7A2A, 0xF7F1E6, 0x2B2540, Black) with { Hat = Hats.Mohawk(0xFF3D9A), Front = Gear.Vest, Woman = true, Wide = 1.1f, Smile = 0.5f }),

        ("rival-11", Plain(Tan, 0xFFC02E, 0xFFF3D6, 0xE6283A, Red) with
            { Hat = Hats.Mohawk(0xE6283A), Front = Gear.OpenJacket, Smile = 0.9f }),
        ("rival-12", Plain(Brown, 0xFF5E9C, 0xFFF3E8, 0xF7F1E6, Black) with
            { Hat = Hats.Felt(0xF2D88A, 0xFF3D7F), HasSunglasses = true, Front = Gear.Chain, Woman = true, Wide = 1.42f, Smile = 0.9f }),
        ("rival-13", Plain(Pale, 0xE8E0D0, 0x3F6FD6, 0x33508C, Hex(0x6A3D22)) with
            { Hat = Hats.Bandana(0xE6283A), Front = Gear.Apron(0x3F6FD6), Woman = true, Wide = 1.06f, Iris = Hex(0x3F8C4A) }),
        ("rival-14", Plain(Pale, 0x8FD3F0, 0xF7F1E6, 0x24408C, Hex(0xFF9A4A)) with
            { Hat = Hats.Sailor(0xFFD23F, 0x2A6FC0), Front = Gear.Stripes(0xF7F1E6), Woman = true, Wide = 0.9f,
              Smile = 1, Iris = Hex(0x2A7FC0) }),
        ("rival-15", Plain(Brown, 0x2F9A4A, 0xFFF3D6, 0xE8CFA2, Hex(0x5A3018)) with
            { Hat = Hats.Curls, Face = Faces.Beard, Front = Gear.OpenJacket, Wide = 1.16f, Smile = 0.7f }),
        ("rival-16", Suit(0x8A5638, 0xFF7AC0, 0x2CE5FF, 0x5C3C99, Hex(0xB04FE0)) with
            { Hat = Hats.Bun, Woman = true, Wide = 0.9f, Smile = 0.8f }),
        ("rival-17", Suit(0xF6CBA6, 0x2F7A4E, 0xFFE08A, 0x2A2740, Grey) with
            { Hat = Hats.Bun, HasSunglasses = true, Woman = true, Smile = -0.9f }),
        ("rival-18", Plain(Tan, 0xFF5E7A, 0xFF5E7A, 0xFFD23F, Black) with
            { Hat = Hats.Bald, Face = Faces.Moustache, Front = Gear.Chain, Wide = 1.5f, Smile = 0.8f }),
        ("rival-19", Plain(Pale, 0xB98AE0, 0xF7F1E6, 0x7A4FC4, Hex(0xA8482A)) with
            { Hat = Hats.Bandana(0xE8DCF4), Front = Gear.Apron(0xF7F1E6), Woman = true, Wide = 1.34f, Smile = -0.4f }),
        ("rival-20", Plain(Hex(0xF0A07A), 0x2B2540, 0xFF7A2A, 0x2B2540, Red) with { Hat = Hats.Flames, Front = Gear.Vest, Smile = 1 }),
        ("rival-21", Plain(Pale, 0x2A7FC0, 0xF7F1E6, 0x2A2740, Blond) with
            { Hat = Hats.Cap(0xFFD23F, 0xFF8A2A), Front = Gear.Bow, Wide = 1.1f, Smile = 0.7f, Iris = Hex(0x2A7FC0) }),
        ("rival-22", Plain(Dark, 0x2FCBA0, 0xF7F1E6, 0xFF5E9C, Black) with
            { Hat = Hats.Helmet(0xFF5E9C, 0xF7F1E6), Front = Gear.Stripes(0xF7F1E6), Woman = true, Wide = 0.9f, Smile = 1 }),
        ("rival-23", Plain(Pale, 0x8A2A2A, 0xF7F1E6, 0x2B2540, Black) with
            { Hat = Hats.TopHat, Face = Faces.Beard, Front = Gear.Apron(0xF7F1E6), Wide = 1.44f, Smile = 0.5f }),
        ("rival-24", Plain(Hex(0xE0987A), 0x17A398, 0xF7F1E6, 0x24408C, Grey) with
            { Hat = Hats.Sailor(0xF7F1E6, 0x17A398), Face = Faces.Cigar, Front = Gear.Stripes(0xF7F1E6), Smile = -0.8f }),
        ("rival-25", Suit(0xE2A880, 0xFF8A2A, 0xFFE08A, 0xFF8A2A, Hex(0x6FCF4A)) with
            { Hat = Hats.Diva, Woman = true, Wide = 0.96f, Smile = 1, Iris = Hex(0x3F8C4A) }),
        ("rival-26", Suit(0xF0C8A0, 0x24608C, 0xF7F1E6, 0x24408C, Hex(0x6A3D22)) with
            { Hat = Hats.Felt(0x8FD3F0, 0x24408C), Face = Faces.Monocle, Wide = 1.1f }),
        ("rival-27", Plain(Pale, 0xF7F1E6, 0xE6283A, 0x3F6FD6, Hex(0xE87A2A)) with
            { Face = Faces.Goggles, Front = Gear.Stripes(0xE6283A), Wide = 0.9f, Smile = 1 }),
        ("rival-28", Plain(Tan, 0xFFE0A0, 0xF7F1E6, 0xC98A3A, Hex(0xC98A3A)) with
            { Hat = Hats.Chef, Front = Gear.Apron(0xD9823A), Woman = true, Wide = 1.12f, Smile = 0.9f }),
        ("rival-29", Suit(0x9A6142, 0x5A2F96, 0x2CE5FF, 0x2B2540, Hex(0x4A2A7A)) with
            { Hat = Hats.Curls, HasSunglasses = true, Wide = 1.3f, Smile = 0.4f }),
        ("rival-30", Suit(0xF8DCCC, 0xEAF6FF, 0x7FD8FF, 0x8FB8E0, Hex(0xA8E4FF)) with
            { Woman = true, Wide = 0.88f, Smile = -0.7f, Iris = Hex(0x2A9FE0) }),

        // the player, depending on the chosen talent
        ("race_c", Talents.Racketeer), ("race_p", Talents.Brewer), ("race_s", Talents.Brawler), ("race_none", Talents.Shadow),

        // people at work
        ("cop-1", Plain(Pale, 0x3F6FD6, 0xBFD4FF, 0x24408C, Hex(0x8A5A3C)) with { Hat = Hats.Sailor(0x24408C, 0x1B2F6A), Front = Gear.Badge, Face = Faces.Moustache, HeldObject = Gear.Pistol, Grip = Grip.Aim, Wide = 1.26f, Smile = -0.3f }),
        ("builder", Plain(Tan, 0xFF8A2A, 0xF4F0E6, 0x3F6FA8, Black) with { Hat = Hats.Helmet(0xFFC02E, 0xFFE08A), Front = Gear.Vest, HeldObject = Gear.Hammer, Grip = Grip.Swing }),
        ("worker-taco", Plain(Brown, 0xF7F1E6, 0xF7F1E6, 0x3A3040, Black) with { Hat = Hats.Chef, Front = Gear.Apron(0x17A398), Face = Faces.Moustache, HeldObject = Gear.Tray, Grip = Grip.Hands, Smile = 1 }),
        ("worker-pawn", Plain(Pale, 0x33508C, 0xF7F1E6, 0x4A3A30, Grey) with { Hat = Hats.Bald, Face = Faces.Monocle, Front = Gear.Bow, HeldObject = Gear.Note, Grip = Grip.Hands }),
        ("worker-club", Suit(0x9A6142, 0x2A2340, 0x7A4BC8, 0x2A2340, Black) with { Hat = Hats.Bald, HasSunglasses = true, Wide = 1.46f, Tall = 1.08f }),
        ("worker-casino", Plain(Tan, 0xB02A56, 0xF7F1E6, 0x2B2540, Black) with { Front = Gear.Bow, HeldObject = Gear.Cards, Grip = Grip.Hands, Wide = 0.94f }),
        ("worker-print", Plain(Pale, 0x18B0D8, 0xF7F1E6, 0x3F55A0, Red) with { Hat = Hats.Cap(0xF0388C, 0xFFD23F), Front = Gear.Apron(0x2B2540), HeldObject = Gear.Note, Grip = Grip.Hands }),
        ("worker-lab", Plain(Dark, 0xFAFAF6, 0x4FC9A4, 0x5A3FA0, Black) with { Face = Faces.Goggles, HeldObject = Gear.TestTube, Grip = Grip.Hands, Woman = true, Wide = 0.9f }),
        ("worker-plant", Plain(Tan, 0x2F8F4E, 0xF7F1E6, 0x2F8F4E, Hex(0x8A5A3C)) with { Hat = Hats.Cap(0xF7F1E6, 0x2F8F4E), HeldObject = Gear.Bottle, Grip = Grip.Hands }),
        ("peddler", Suit(0xC98A62, 0x6E5A3C, 0xB8A070, 0x4A3E2E, Black) with { Hat = Hats.Felt(0x6E5A3C, 0x2B2540), HasSunglasses = true, Front = Gear.Medals, Wide = 1.16f }),
        ("smuggler", Suit(0xE2A880, 0x1F2A3A, 0x2CB8D8, 0x1F2A3A, Blond) with { Face = Faces.Goggles, BackGear = Gear.Tanks(0xFFC02E) }),
    ];

    /// <summary>Returns null if there is no person with this name.</summary>
    public static PersonLook? Find(string name) => Array.Find(All, it => it.Name == name).Man;

    /// <summary>
    /// Takes the skin as a number, so a suit can have one outside the named tones, such as 0xC9D6B0
    /// for rival-7. It leaves the Suit flag at PersonLook's default; Figures.Trunk reads that flag
    /// to decide on the shirt front, the lapels and the tie, which for a woman is a gold ball
    /// instead. The first four arguments have the same type, so a swapped pair still compiles and
    /// shows only as wrong colours. Keep the order skin, jacket, shirt, legs. The tie is always
    /// Palette.Red, whatever is passed here.
    /// </summary>
    static PersonLook Suit(uint skin, uint jacket, uint shirt, uint legs, Vector3 hair) =>
        new(Hex(skin), Hex(jacket), Hex(shirt), Hex(legs), hair);

    /// <summary>
    /// Switches the Suit flag off, so Figures.Trunk draws no shirt front, lapels or tie, and the
    /// jacket colour covers the whole trunk up to whatever Front adds. Of the body that Figures
    /// draws itself, only the cuffs then show the shirt colour. The skin is a Vector3 so that the
    /// shared tones can be passed; any other skin needs its own Hex call, as in rival-20 and
    /// rival-24. A "with" copies the flag along, so adding a Front to a Plain look does not bring
    /// the lapels back.
    /// </summary>
    static PersonLook Plain(Vector3 skin, uint jacket, uint shirt, uint legs, Vector3 hair) =>
        new(skin, Hex(jacket), Hex(shirt), Hex(legs), hair) { Suit = false };
}
