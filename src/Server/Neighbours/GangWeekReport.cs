/*
 * Simulates the residents from a fixed Monday and prints what one gang did and suffered in the
 * seven days after it. The members come first, then the news and comments day by day, then the
 * raid scores against other gangs and the longest feuds. Life supplies the people and deeds, and
 * Gossip turns the deeds into sentences. All sections after the list of members read the same
 * array of deeds.
 */
using System.Globalization;

namespace Server;

/// <summary>Prints a week in the life of a gang, to check whether the simulation is lively.</summary>
static class GangWeekReport
{
    /// <summary>
    /// Midnight in UTC, in seconds.
    /// </summary>
    const long Monday = 1_780_272_000; // 1 June 2026

    /// <summary>
    /// The name must match a gang of the design exactly; otherwise the known names are printed and
    /// nothing is simulated.
    /// </summary>
    public static void Print(GameContent authored, string gang, ulong seed, TextWriter to)
    {
        Life life = new(authored.Items, authored.Backstage, seed, Monday);
        Gossip gossip = new(authored.Items, life.People);
        var gangs = authored.Backstage.Gangs;
        int index = gangs.Select(static gang => gang.Name).ToList().IndexOf(gang);
        if (index < 0)
        {
            to.WriteLine($"The gangs: {string.Join(", ", gangs.Select(static gang => gang.Name))}");
            return;
        }
        life.Live(Monday);
        // This query runs only when the next statement prints it. That must happen before the
        // second call of Live, or the list would show the levels at the end of the week.
        var members = life.People.Where(person => person.Gang == index).OrderByDescending(static person => person.Level);
        to.WriteLine($"{gang}: {string.Join(", ", members.Select(static person => $"{person.Name} ({person.Nature}, {person.Level})"))}");

        life.Live(Monday + 7 * Resident.Day);
        // Includes deeds by the gang and against it. The array fixes the result, as it is gone
        // through several times below.
        Deed[] week = [.. life.Deeds(Monday, long.MaxValue).Where(deed => IsOurs(deed.Who) || IsOurs(deed.Whom))];
        foreach (var day in week.GroupBy(static deed => deed.Time / Resident.Day))
        {
            to.WriteLine($"\n{DateTimeOffset.FromUnixTimeSeconds(day.Key * Resident.Day).DayOfWeek}");
            foreach (var deed in day)
            {
                string clock = DateTimeOffset.FromUnixTimeSeconds(deed.Time).ToString("HH:mm", CultureInfo.InvariantCulture);
                if (Gossip.IsStory(deed) && gossip.Report(deed) is { } news) to.WriteLine($"  {clock}  {news}");
                // Independent of the line above: a member's comment is printed even if the deed
                // itself made no news.
                if (gossip.Comment(deed) is var (writer, text) && IsOurs(writer.Number)) to.WriteLine($"         {writer.Name}: {text}");
            }
        }
        to.WriteLine("\nThe week");
        var raids = week.Where(static deed => deed.Kind == DeedKind.Raid);
        // Groups by the gang of the opponent, who is the target if a member attacked, and
        // otherwise the attacker. Opponents without a gang have the key -1 and are skipped.
        foreach (var score in raids.GroupBy(deed => life.People[IsOurs(deed.Who) ? deed.Whom : deed.Who].Gang))
        {
            if (score.Key < 0) continue;
            // A raid counts as won if a member attacked and got stars, or if an outsider attacked
            // and got none. An attack on the gang with 2 stars is therefore a loss.
            int won = score.Count(deed => IsOurs(deed.Who) == deed.Stars > 0);
            to.WriteLine($"  against {gangs[score.Key].Name} {won} : {score.Count() - won}");
        }
        // EarlierAttacks leaves out the deed itself, so a value of 4 is printed as 5 blows.
        foreach (var deed in raids.OrderByDescending(static deed => deed.EarlierAttacks)
            .DistinctBy(static deed => deed.Who + deed.Whom).Take(5))
            to.WriteLine($"  {life.People[deed.Who].Name} and {life.People[deed.Whom].Name}: {deed.EarlierAttacks + 1} blows");

        // The number -1 stands for no resident, and must be ruled out before it is used as an
        // index.
        bool IsOurs(int number) => number >= 0 && life.People[number].Gang == index;    }
}
