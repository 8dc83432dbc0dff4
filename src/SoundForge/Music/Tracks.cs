using static SoundForge.Scores;

namespace SoundForge;

/// <summary>Tracks for the screens of the game.</summary>
static class Tracks
{
    /// <summary>Quieter than the track for the fight, so that the entry of the drums is noticeable.</summary>
    const double Waiting = -4;

    public static readonly Dictionary<string, Track> All = new()
    {
        // The player's hood, and relaxed screens.
        ["play_mode_bg"] = new(Home, "Adbct", "Adxbcpth", "Bdxbcpt", "CbcpT", "Adxbcpth"),
        ["beats_intro"] = new(Home, "Cbcp", "Adbcpt", "Bdxbcpth"),
        ["beats_info"] = new(Home, "Bbct", "Cxbc", "BbcpT"),
        ["beats_visit"] = new(Home, "Axdbc", "AxdbcT", "CxdbcT"),
        ["beats_clan"] = new(Home, "Bdxbc", "Bdxbcth", "AdxbcTh"),

        // Planning. Most of these windows are open only for a short time, so the tune starts immediately.
        ["beats_build"] = new(Planning, "Adbct", "Bdbct", "AdxbcpTh"),
        ["beats_upgrade"] = new(Planning, "AdbcT", "Bdxbct", "Adxbcpth"),
        ["beats_edit_mode"] = new(Planning, "Abct", "BdbcpT", "Adxbcpt"),
        ["beats_assign"] = new(Planning, "Adbt", "BdbcT", "Adxbct"),
        ["beats_train"] = new(Planning, "Axdbct", "BxdbcT", "Axdbcpth"),
        ["beats_recruit"] = new(Planning, "Bxdbct", "AxdbcT", "Bxdbcpth"),
        ["beats_research"] = new(Planning, "Abpt", "BbcpT", "Adbcpt"),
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
        ["mission_mode_bg"] = new(Raid, "Bdb", "BdbcT", "Adxbcpt", "Bdxbcpt"),
        ["beats_attack_result"] = new(Raid, "Bbcp", "Bbcpt", "Abcp", "AbcpT"),
        ["beats_recent_attacks"] = new(Raid, "Axb", "Axbct", "Bxbcp", "BxbcT"),
    };
}
