using Basics;

namespace Catalogue;

public sealed partial class Items
{
    /// <summary>With a smaller one a job pays what its table says: that is what newcomers live on, and they earn little else.</summary>
    const int FirstMansionPaidByIncome = 4;

    /// <summary>Minutes of the player's income that a job pays for each point of stamina, and a job or a city that he masters.</summary>
    const double ForStamina = 1.2, ForMastery = 48, ForCity = 360;

    /// <summary>What a job brings each time.</summary>
    /// <param name="present">As he does it now.</param>
    public static Json? GetJobGains(ItemConf present, IPlayerFacts player) =>
        Pay(present, "ODI", ForStamina * present.missionConf!.staminaRequired, player);

    /// <summary>What mastering a job, or a city, brings besides.</summary>
    /// <inheritdoc cref="GetJobGains"/>
    public static Json? GetMasteryGains(ItemConf present, IPlayerFacts player) =>
        Pay(present, "OM", present.missionConf is null ? ForCity : ForMastery, player);

    /// <summary>What was good money when a city opened is none to somebody who comes back later: his time is worth more.</summary>
    static Json? Pay(ItemConf present, string section, double minutes, IPlayerFacts player)
    {
        const int Minutes = 60, Round = 10;
        var gains = present.data[section]?[Trade.Gains];
        if (gains is null || player.GetInstance("tc")?.Conf.masteryLevel + 1 is not >= FirstMansionPaidByIncome) return gains;
        long worth = (long)(player.GetStat(Stat.Income) * minutes / Minutes) / Round * Round;
        if (worth <= Util.GetLong(gains, [Stat.Cash])) return gains;
        gains = gains.Copy();
        gains[Stat.Cash] = worth;
        return gains;
    }
}
