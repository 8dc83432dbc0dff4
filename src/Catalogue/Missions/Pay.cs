using Basics;

namespace Catalogue;

public sealed partial class Items
{
    /// <summary>
    /// From this mansion level on, the reward depends on the player's income. Below
    /// it, a job pays what its table says, which is most of what new players earn.
    /// </summary>
    const int FirstMansionPaidByIncome = 4;

    /// <summary>Minutes of the player's income that a job pays per point of stamina, and that mastering a job or a city pays.</summary>
    const double IncomeMinutesPerStamina = 1.2, IncomeMinutesPerMastery = 48, IncomeMinutesPerCity = 360;

    /// <summary>Reward for each completion of a job.</summary>
    /// <param name="present">The job at the level at which the player does it now (<see cref="GetPresentJob"/>).</param>
    public static Json? GetJobGains(ItemConf present, IPlayerFacts player) =>
        Pay(present, "ODI", IncomeMinutesPerStamina * present.missionConf!.staminaRequired, player);

    /// <summary>Additional reward for mastering a job or a city.</summary>
    /// <inheritdoc cref="GetJobGains"/>
    public static Json? GetMasteryGains(ItemConf present, IPlayerFacts player) =>
        Pay(present, "OM", present.missionConf is null ? IncomeMinutesPerCity : IncomeMinutesPerMastery, player);

    /// <summary>
    /// Raises the cash to a number of minutes of the player's income. Otherwise old jobs would not be worth the time of a rich player.
    /// </summary>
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
