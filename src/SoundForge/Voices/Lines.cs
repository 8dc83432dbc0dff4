/*
 * Turns short phonetic texts into sound effects, one per tutorial line, each spoken by one of a
 * few speakers. The table pairs a sound name with the result of a helper that sets length,
 * loudness and playback flags the same way for each line. SoundBook merges this table with those
 * of the other effects and looks lines up there by name. Speech is synthesised in a callback, so
 * building the table only computes durations.
 */
using static SoundForge.Levels;

namespace SoundForge;

/// <summary>Voice lines of the characters in the tutorial. The words are spelled as they are pronounced.</summary>
static class Lines
{
    /// <summary>
    /// Keys must be unique across all effect tables, because SoundBook joins them with
    /// ToDictionary, which throws on a duplicate and would leave SoundBook unusable. SoundCache
    /// also uses the key as a file name, so it may hold only characters that are valid there. A
    /// "with" expression copies the speaker, so a changed Pace affects that one line and not the
    /// others of the same character.
    /// </summary>
    public static readonly Dictionary<string, Effect> All = new()
    {
        ["gf_hey"] = Say(Speaker.Babe with { Pace = 7 }, "hey!"),
        ["gf_uh"] = Say(Speaker.Babe with { Pace = 7 }, "uh oh."),
        ["gf_nice"] = Say(Speaker.Babe with { Pace = 9 }, "ooh, nighs!"),
        ["uncle_vin"] = Say(Speaker.Vin with { Pace = 9 }, "mm, lissen kid."),

        ["M_HEY"] = Say(Speaker.Man with { Pace = 7 }, "hey!"),
        ["M_WOW"] = Say(Speaker.Babe with { Pace = 7 }, "wow!"),
        ["M_NICE"] = Say(Speaker.Babe with { Pace = 8 }, "nighs!"),

        ["GF_WELCOME_BACK"] = Say(Speaker.Babe, "you're out! welcom back to the hood, boss."),
        ["GF_REVENGE"] = Say(Speaker.Babe, "remember who tipped off the poleece?"),
        ["BB_NICE_SHACK"] = Say(Speaker.Biggie, "ha! look whos back. nighs shack!"),
        ["Z_TAKE_ON_BIGGIE"] = Say(Speaker.Zovor, "you want to tayk on biggie b? got a job for all four?"),
        ["GF_FIGHT_TO_BIGGIE"] = Say(Speaker.Babe, "then lets tayk it to his doorstep!"),
        ["Z_VINS_LOVE"] = Say(Speaker.Zovor, "uncl vin sends his luv. its wayting outsighd."),
        ["GF_ATTACK_BIGGIE"] = Say(Speaker.Babe, "boss, lets pay a visit to biggie b!"),
        ["UV_WELL_DONE"] = Say(Speaker.Vin, "bewtiful work. i can get you more mercs, kid."),
        ["UV_WILL_SEND_MERCS"] = Say(Speaker.Vin, "i send them over to zovors. you trayn them there."),
        ["Z_NO_PRODUCT"] = Say(Speaker.Zovor, "they drink faster than they shoot, boss."),
        ["GF_BUILD_PRODUCT_LAB"] = Say(Speaker.Babe, "bild a product lab, honey!"),
        ["GF_PRODUCT_LAB_TAP"] = Say(Speaker.Babe, "the lab, boss."),
        ["GF_PRODUCT_LAB_READY"] = Say(Speaker.Babe, "the lab is bubbling!"),
        ["Z_FULL_BARREL"] = Say(Speaker.Zovor, "now thats a brewery! the stools are on the hous."),
        ["GF_TAP_TO_SELECT"] = Say(Speaker.Babe, "pick won, boss."),
        ["UV_BOTHERING"] = Say(Speaker.Vin, "biggie wont be bothering you for a whighl."),
        ["UV_FOOLS_THINK"] = Say(Speaker.Vin, "look at theez fools. show them who the boss is."),
        ["GF_UPGRADE_MANSION"] = Say(Speaker.Babe, "you have enuf cash to upgrayd the manshon."),
        ["GF_MANSION_UNLOCK"] = Say(Speaker.Babe, "now that, is a front door!"),
        ["GF_LOW_ON_CASH"] = Say(Speaker.Babe, "the till wont cloz any more, honey. go collect."),
        ["GF_NEED_THUGS"] = Say(Speaker.Babe, "you mayd new enemees today. we need thugs!"),
        ["GF_EQUIP_MOB_BY_TAP"] = Say(Speaker.Babe, "give him sumthing to hold."),
        ["GF_TAP_TO_TRAIN"] = Say(Speaker.Babe, "tap to trayn!"),
        ["GF_MOBS_READY"] = Say(Speaker.Babe, "arent they adorabl?"),
        ["GF_ASSIGN_THUGS"] = Say(Speaker.Babe, "put all your thugs in the manshon, boss."),
        ["UV_GOT_JOBS"] = Say(Speaker.Vin, "youv got thugs. ighv got jobs."),
        ["UV_JOBS_EARN"] = Say(Speaker.Vin, "jobs earn you quick cash. look at me."),
        ["UV_LOOKING_FOR_WORK"] = Say(Speaker.Vin, "looking for work? evrybody needs sumthing broken."),
        ["GF_TWO_JOBS"] = Say(Speaker.Babe, "two jobs, no arrests!"),
        ["GF_SECRET_CODE"] = Say(Speaker.Babe, "a secret code? i luv secrets!"),
        ["UV_PLAYER_NAME"] = Say(Speaker.Vin, "what do i call you, kid?"),
        ["UV_PLAYER_CLASS"] = Say(Speaker.Vin, "everywon has a talent. pick."),
    };

    /// <summary>Louder than the music even before it has been turned down.</summary>
    const double Speech = Plain + 4;

    /// <summary>
    /// Seconds and Say must get the same speaker and text, or the length would not match the
    /// speech. The speech is mixed in at 0, so the extra 0.15 s falls at the end. KeepsPitch stops
    /// SoundBook.IsNoise from counting a line as noise, which it would otherwise do for those under
    /// 1.5 s; DucksMusic is what SoundBook.DucksMusic reports for the name.
    /// </summary>
    static Effect Say(Speaker speaker, string text) =>
        new(speaker.Seconds(text) + 0.15, Speech,
            strip => strip.Mix(0, speaker.Say(text)).Room(0.3, 0.08)) { KeepsPitch = true, DucksMusic = true };
}
