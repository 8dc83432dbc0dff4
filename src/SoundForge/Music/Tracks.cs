using static SoundForge.Scores;

namespace SoundForge;

/// <summary>Which arrangement belongs to which screen.</summary>
static class Tracks
{
    /// <summary>The drums have to make a difference when they come in.</summary>
    const double Waiting = -4;

    public static readonly Dictionary<string, Track> All = new()
    {
        // The player's own streets, and everything where one takes one's time.
        ["play_mode_bg"] = new(Home, "Adbct", "Adxbcpth", "Bdxbcpt", "CbcpT", "Adxbcpth"),
        ["beats_intro"] = new(Home, "Cbcp", "Adbcpt", "Bdxbcpth"),
        ["beats_info"] = new(Home, "Bbct", "Cxbc", "BbcpT"),
        ["beats_visit"] = new(Home, "Axdbc", "AxdbcT", "CxdbcT"),
        ["beats_clan"] = new(Home, "Bdxbc", "Bdxbcth", "AdxbcTh"),

        // Plans are made. Few windows stay open for long, so the tune begins at once.
        ["beats_build"] = new(Planning, "Adbct", "Bdbct", "AdxbcpTh"),
        ["beats_upgrade"] = new(Planning, "AdbcT", "Bdxbct", "Adxbcpth"),
        ["beats_edit_mode"] = new(Planning, "Abct", "BdbcpT", "Adxbcpt"),
        ["beats_assign"] = new(Planning, "Adbt", "BdbcT", "Adxbct"),
        ["beats_train"] = new(Planning, "Axdbct", "BxdbcT", "Axdbcpth"),
        ["beats_recruit"] = new(Planning, "Bxdbct", "AxdbcT", "Bxdbcpth"),
        ["beats_research"] = new(Planning, "Abpt", "BbcpT", "Adbcpt"),
        ["beats_street_map"] = new(Planning, "Axdbcpt", "BxdbcpT", "Axdbcpth"),
        ["beats_mission_map"] = new(Planning, "Bxdbcpt", "AxdbcpT", "BxdbcpTh"),

        // Something was won, or is about to be.
        ["beats_purchase"] = new(Reward, "Adbc", "Adbct", "Bdbcpt"),
        ["beats_shipment"] = new(Reward, "Bxbc", "Axdbct", "BxdbcpT"),
        ["beats_achievement"] = new(Reward, "Adxbcp", "AdxbcpTh", "Bdxbcpth"),
        ["beats_mobgift"] = new(Reward, "Bdbc", "BdbcT", "Adxbct"),
        ["beats_attack_won"] = new(Reward, "AdxbcpTh", "Bdxbcpt", "Adxbcpth"),

        // Trouble.
        ["attack_mode_bg"] = new(Raid, "Adbct", "Bdxbcpt", "Adxb", "AdxbcpT", "Adxbcpth"),
        // the same without drums and tune, until the first shot
        ["attack_mode_wait"] = new(Raid, "Abc", "Bbcp", "Ab", "Abcp", "Abcp") { Level = Waiting },
        ["mission_mode_bg"] = new(Raid, "Bdb", "BdbcT", "Adxbcpt", "Bdxbcpt"),
        ["beats_attack_result"] = new(Raid, "Bbcp", "Bbcpt", "Abcp", "AbcpT"),
        ["beats_recent_attacks"] = new(Raid, "Axb", "Axbct", "Bxbcp", "BxbcT"),
    };
}
