namespace Game;

public static class StorageQuestion
{
    extension(User user)
    {
        /// <summary>Asks the player before something is lost because there is no room for it.</summary>
        /// <param name="callback">Whether to go on. At once when there is room.</param>
        /// <param name="stats">What may be full: "c", "p" or "s".</param>
        /// <param name="dbup">What is about to be added.</param>
        public void CheckConfirmStorageMax(Action<bool> callback, string[] stats, Json? dbup)
        {
            List<string> full = [];
            foreach (string key in stats)
            {
                if (Describe(key) is not var (label, item) || user.stats.GetStatsByName(key) + Util.GetLong(dbup, [key]) < user.stats.GetMaxStatsByName(key)) continue;
                full.Add(label);
                Analytics.instance.TrackCustom("storage_full", new() { ["item"] = item }, includeUserdata: true);
            }
            if (full.Count == 0) callback(true);
            else UIController.instance?.Confirm(
                "Oops", $"Your <color=#00E26B>{string.Join(", ", full)}</color> is full! Do you want to continue?", ["Cancel", "Continue"], answer => callback(answer == 1));
        }

        public void CheckMaxedOutStatsAndInvoke(Action<bool> callback) => user.CheckConfirmStorageMax(callback, ["c", "p", "s"], null);
    }

    static (string Label, string Item)? Describe(string key) => key switch
    {
        "c" => ("Cash storage", "cash"), "p" => ("Product storage", "product"), "s" => ("Stamina", "stamina"), _ => null,
    };
}
