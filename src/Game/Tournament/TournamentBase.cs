using Catalogue;

namespace Game;

/// <summary>Data of a tournament from the server. A response can contain a part of it; the rest stays unchanged.</summary>
public sealed class TournamentBase(string id)
{
    public string tournamentId { get; } = id;

    /// <summary>Unix seconds on the clock of the server.</summary>
    public long timeStart { get; private set; }

    /// <inheritdoc cref="timeStart"/>
    public long timeEnd { get; private set; }

    /// <inheritdoc cref="CupField.Status"/>
    public string status { get; internal set; } = "";

    /// <summary>Consecutive number, starting with 1.</summary>
    public long tournamentCount { get; private set; }

    /// <summary>The player's rank; 0 if there is none yet.</summary>
    public long userRank { get; internal set; }

    public long userPoints { get; internal set; }

    /// <summary>Amount of cash that players have paid for searches.</summary>
    public long cashPool { get; private set; }

    public Items.ItemConf? itemConf { get; private set; }

    /// <summary>Amount of cash that each search costs.</summary>
    public long findOpponentCost => -Util.GetLong(itemConf?.data, ["OFO", Trade.Costs, Stat.Cash]);

    /// <summary>Background colour of notifications about the tournament.</summary>
    public string backgroundColor => Util.GetStr(itemConf?.data, ["C", "img_clr"]) is { Length: > 0 } color ? color : "#10112E";

    public string name => itemConf?.locale.name ?? "Tournament";

    /// <summary>Explanation of the rules.</summary>
    public string introduction => Texts.UnescapeLineBreaks(Items.instance.GetLanguage("TOURNAMENT_INTRO", ""))
        .Replace("{0}", Texts.Time((long)HeatModeSeconds), StringComparison.Ordinal);

    /// <summary>Number of seconds at the end in which points count double.</summary>
    float HeatModeSeconds => Items.instance.GetGameConfig("TRNMHM", 3600) * Util.GetFloat(itemConf?.data, ["C", "thmdm"], 1);

    public long timeHeat => timeEnd - (long)HeatModeSeconds;

    /// <summary>Start of the next tournament.</summary>
    public long timeNext => timeEnd + Items.instance.GetGameConfig("TRNMSLD", 0) + Items.instance.GetGameConfig("TRNMWTD", 0);

    static long Now => (long)User.instance.Now();

    public void UpdateData(Json told)
    {
        var info = told["info"];
        timeStart = Util.GetLong(info, [CupField.Start], timeStart);
        timeEnd = Util.GetLong(info, [CupField.End], timeEnd);
        status = info?[CupField.Status]?.Text ?? status;
        tournamentCount = Util.GetLong(info, [CupField.Number], tournamentCount);
        itemConf = Items.instance.GetItem(Util.GetInt(info, [CupField.Item])) ?? itemConf;
        cashPool = Util.GetLong(told, [CupField.Pool, Stat.Cash], cashPool);
    }

    public long GetTimeTillStart() => timeStart - Now;

    public long GetTimeTillEnd() => timeEnd - Now;

    public bool IsHeatMode() => status == CupField.Active && HeatModeSeconds > GetTimeTillEnd();

    public long GetTotalPoolCash() => cashPool + Util.GetLong(itemConf?.data, ["OW", Trade.Gains, Stat.Cash]);

    /// <summary>Returns a short status, such as "Ends in 2d 4h".</summary>
    public string Describe() => status switch
    {
        "" => $"Starts in {Texts.Time(Math.Max(0, GetTimeTillStart()))}",
        CupField.Active => $"Ends in {Texts.Time(Math.Max(0, GetTimeTillEnd()))}",
        _ => "FINISHED",
    };

    /// <summary>Returns a detailed status with several lines. After the end, it includes the start of the next tournament.</summary>
    public string DescribeInFull() => status switch
    {
        "" => $"Tournament Starts In\n{FormatTime(GetTimeTillStart())}",
        CupField.Active => $"Tournament Ends In\n{FormatTime(GetTimeTillEnd())}"
            + (IsHeatMode() ? "\n<color=yellow>(HEAT MODE - 2x Points)</color>" : ""),
        _ => $"<color=#FF7AC8>Tournament Finished!</color>\n{Util.TimeAgo(timeEnd)}\n"
            + $"Next Tournament Starts In\n{FormatTime(timeNext - Now)}",
    };

    static string FormatTime(long seconds) => $"<color=#92FF00><size=25>{Texts.Time(Math.Max(0, seconds))}</size></color>";
}
