namespace Game;

/// <summary>News that come in from the side of the screen and go by themselves.</summary>
public static class SlideIns
{
    /// <summary>Seconds from the notice to the new start.</summary>
    const int MaintenanceSeconds = 10;

    /// <param name="ignoreProfanityFilter">Nobody has written it.</param>
    /// <param name="delay">Seconds.</param>
    public static void Show(string message, bool ignoreProfanityFilter = false, float delay = 0)
    {
        string text = Util.DecodeEncodedNonAsciiCharacters(ignoreProfanityFilter ? message : Util.FilterLanguage(message))!;
        Main.instance?.After(delay, () => UIController.instance?.Flier(text));
    }

    public static void ShowLevelUp(Json levelUpInfo, float delay)
    {
        string bonus = Util.SerializeRewards(levelUpInfo["dbup"], null, ", ", color: false, applyTextFormatting: true);
        Show($"Level {Util.GetLong(levelUpInfo, ["l"])}!{(bonus == "" ? "" : $"\n<size=18>Received {bonus} as bonus</size>")}", ignoreProfanityFilter: true, delay);
    }

    public static void ShowExperience(long xp, float delay) => Show($"Gained +{Texts.Number(xp)} Xp", ignoreProfanityFilter: true, delay);

    /// <summary>The server is about to stand still: the game waits with it.</summary>
    public static void ShowMaintenance()
    {
        Show($"Starting scheduled maintenance in {MaintenanceSeconds} seconds", ignoreProfanityFilter: true);
        Util.LazyExec("maintenance", MaintenanceSeconds, Util.ReloadApplication);
    }
}
