using static SoundForge.Scores;

namespace SoundForge;

/// <summary>Tracks for the screens of the game. Those of the hood, the editor and the cities are longer, as players stay there.</summary>
static class Tracks
{
    /// <summary>Quieter than the track for the fight, so that the entry of the drums is noticeable.</summary>
    const double Waiting = -4;

    public static readonly Dictionary<string, Track> All = new()
    {
        // The player's hood, and relaxed screens.
        ["play_mode_bg"] = new(Home, "Adbct", "Adxbcpth", "Bdxbcpt", "CbcpT", "Adxbcpth"),
        ["beats_intro"] = new(Home, "Cbcp", "Adbcpt", "Bdxbcpth"),
        ["beats_visit"] = new(Home, "Axdbc", "AxdbcT", "CxdbcT"),

        // Pages that the player opens in the hood, mostly for a few seconds. They have the same sequence of
        // parts as the track of the hood, so the tune continues without interruption and only the band changes.
        ["beats_info"] = new(Home, "Abct", "Abct", "Bbct", "CbcT", "Abcpt"),
        ["beats_build"] = new(Home, "Axbct", "Axbcpt", "Bxbcpt", "CxbcT", "Axbcpth"),
        ["beats_upgrade"] = new(Home, "Adbct", "Adbcpt", "Bdbcpt", "CdbcT", "Adbcpth"),
        ["beats_assign"] = new(Home, "Adbt", "Adbct", "Bdbct", "CdbT", "Adbct"),
        ["beats_train"] = new(Home, "Axdbct", "Axdbct", "Bxdbct", "CxdbcT", "Axdbcth"),
        ["beats_research"] = new(Home, "Abpt", "Abcpt", "Bbpt", "CbcpT", "Abcpt"),
        ["beats_clan"] = new(Home, "Adxbc", "Adxbcth", "Bdxbcth", "CdxbcT", "Adxbcth"),
        ["beats_recent_attacks"] = new(Home, "Axbt", "Axbct", "Bxbt", "CxbT", "Axbct"), // soon after the player has come home

        // Planning. Most of these windows are open only for a short time, so the tune starts immediately.
        ["beats_edit_mode"] = new(Planning, "Abct", "BdbcpT", "Adxbcpt", "Bdbct", "AdbcT", "Bdxbcpth"),
        ["beats_recruit"] = new(Planning, "Bxdbct", "AxdbcT", "Bxdbcpth"),
        ["beats_street_map"] = new(Planning, "Axdbcpt", "BxdbcpT", "Axdbcpth"),
        ["beats_mission_map"] = new(Planning, "Bxdbcpt", "AxdbcpT", "BxdbcpTh"),

        // Rewards.
        ["beats_purchase"] = new(Reward, "Adbc", "Adbct", "Bdbcpt"),
        ["beats_shipment"] = new(Reward, "Bxbc", "Axdbct", "BxdbcpT"),
        ["beats_achievement"] = new(Reward, "Adxbcp", "AdxbcpTh", "Bdxbcpth"),
        ["beats_mobgift"] = new(Reward, "Bdbc", "BdbcT", "Adxbct"),
        ["beats_attack_won"] = new(Reward, "AdxbcpTh", "Bdxbcpt", "Adxbcpth"),

        // Fights.
        ["attack_mode_bg"] = new(Raid, "Adbct", "Bdxbcpt", "Adxb", "AdxbcpT", "Adxbcpth"),
        // The same without drums and tune, until the first shot.
        ["attack_mode_wait"] = new(Raid, "Abc", "Bbcp", "Ab", "Abcp", "Abcp") { Level = Waiting },
        ["mission_mode_bg"] = new(Raid, "Bdb", "BdbcT", "Adxbcpt", "Bdxbcpt", "Adb", "AdbcT", "Bdxbcpt", "AdxbcpTh"),
        ["beats_attack_result"] = new(Raid, "Bbcp", "Bbcpt", "Abcp", "AbcpT"),
    };
}
