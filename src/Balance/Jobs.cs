/*
 * Plays each selected job several times without police and, above mastery level 0, again with
 * police, then prints one table row per job. Do picks the jobs and formats the rows, while its
 * local function Try runs the simulations in parallel and condenses them into wins and averages.
 * Try needs at least one run, because the average of an empty sequence throws.
 */
using System.Globalization;

namespace Balance;

/// <summary>Simulates each job with the smallest squad that it requires.</summary>
static class Jobs
{
    const int AtOnce = 3;

    /// <param name="names">Names of jobs, or the beginning of their names, such as "MISSION_1_"; empty for all.</param>
    public static void Do(Items items, Backstage backstage, int times, string[] names)
    {
        Console.WriteLine("| Job | Kind | Level | Done | Seconds | Squad left | With police | Squad left |\n|---|---|---|---|---|---|---|---|");
        foreach (var job in items.GetGroup("MISSIONS")!.AllItems().Where(job => names.Length == 0 || names.Any(job.name.StartsWith)))
        {
            var (won, seconds, left) = Try(job, hasPolice: false);
            // Formatted before the police runs, because their results overwrite won and left.
            string line = string.Create(CultureInfo.InvariantCulture,
                $"| {job.name} | {job.missionConf!.missionTypeItemConf!.locale.name} | {job.info.levelRequired} | {won} of {times} | {seconds:N0} | {left:N0} % |");
            (won, _, left) = job.masteryLevel > 0 ? Try(job, hasPolice: true) : (times, 0, left); // the first mastery has no police
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{line} {won} of {times} | {left:N0} % |"));
        }

        (int Won, double Seconds, double Left) Try(Items.ItemConf job, bool hasPolice)
        {
            // The run number serves twice: as the count of earlier completions, which changes the
            // random numbers, and as the index of the first drop position.
            var runs = Enumerable.Range(0, times).AsParallel().AsOrdered().WithDegreeOfParallelism(AtOnce).Select(number =>
            {
                using QuickJob quick = new(items, backstage, job, number, hasPolice);
                var (seconds, left) = quick.Do(number);
                // Distinct works within one run, so an error that occurs in several runs is
                // written once for each of them.
                foreach (string failure in quick.Failures.Distinct()) Console.Error.WriteLine(failure);
                return (quick.Run.success, seconds, left);
            }).ToArray();
            return (runs.Count(static run => run.success), runs.Average(static run => run.seconds),
                100 * runs.Average(static run => run.left));
        }
    }
}
