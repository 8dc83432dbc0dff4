namespace Server;

/// <summary>Reads the record of a camp: how many of each unit live there, and under the same id with an "a" how many of them are crew.</summary>
static class Camps
{
    const string Crew = "a";

    /// <summary>Neither crew nor spent.</summary>
    public static int Free(Json? camp, int unit) => Util.GetInt(camp, [$"{unit}"]) - Assigned(camp, unit);

    public static int Assigned(Json? camp, int unit) => Util.GetInt(camp, [unit + Crew]);

    public static void Assign(Json camp, int unit, int count) => camp[unit + Crew] = Assigned(camp, unit) + count;
}
