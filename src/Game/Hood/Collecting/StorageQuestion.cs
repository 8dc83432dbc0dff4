using Catalogue;

namespace Game;

public static class StorageQuestion
{
    extension(User user)
    {
        /// <summary>
        /// If the storage has too little room for a gain, tells the player how much would be lost, and asks whether to continue.
        /// </summary>
        /// <param name="callback">Receives true to continue. Called at once if there is enough room.</param>
        /// <param name="stats">Stats that are checked: cash, product or stamina, by their names in <see cref="Stat"/>.</param>
        /// <param name="dbup">Amounts that are about to be added; null if they are unknown.</param>
        public void CheckConfirmStorageMax(Action<bool> callback, string[] stats, Json? dbup)
        {
            List<string> full = [], tight = [], lost = [];
            string? kept = null;
            foreach (string key in stats)
            {
                if (Describe(key) is not var (label, item, write)) continue;
                long held = user.stats.GetStatsByName(key), most = user.stats.GetMaxStatsByName(key),
                    coming = Util.GetLong(dbup, [key]), fits = Storage.Fit(coming, held, most);
                if (coming == fits && (coming > 0 || held < most)) continue;
                if (fits == 0) full.Add(label);
                else tight.Add($"Your <color=#00E26B>{label}</color> has room for only <b>{write(fits)}</b> of <b>{write(coming)}</b>.");
                if (coming > 0) lost.Add($"<b>{write(coming - fits)}</b>");
                if (key is Stat.Cash or Stat.Product) kept ??= key;
                Analytics.instance.TrackCustom("storage_full", new() { ["item"] = item }, includeUserdata: true);
            }
            if (full.Count + tight.Count == 0)
            {
                callback(true);
                return;
            }
            if (full.Count > 0)
                tight.Insert(0, $"Your <color=#00E26B>{string.Join(" and ", full)}</color> {(full.Count > 1 ? "are" : "is")} full!");
            if (lost.Count > 0) tight.Add($"{string.Join(" and ", lost)} would be lost.");
            string question = string.Join(" ", [.. tight, "Do you want to continue?"]);
            const int Continue = 1, MakeRoom = 2;
            var makeRoom = kept is not null && SceneController.instance is { sceneMode: SceneModes.Play } ? FindRoomFor(kept) : null;
            string[] answers = makeRoom is null ? ["Cancel", "Continue"] : ["Cancel", "Continue", "Make Room"];
            UIController.instance?.Confirm("Oops", question, answers, answer =>
            {
                callback(answer == Continue);
                if (answer == MakeRoom) makeRoom!();
            });
        }

        public bool IsFull(string key) => user.stats.GetStatsByName(key) >= user.stats.GetMaxStatsByName(key);

        public void CheckMaxedOutStatsAndInvoke(Action<bool> callback) =>
            user.CheckConfirmStorageMax(callback, [Stat.Cash, Stat.Product, Stat.Stamina], null);
    }

    /// <summary>
    /// Returns an action that leads to more storage: to the upgrade of a store, to a new store, or to a building that is required first.
    /// </summary>
    /// <returns>Null if all stores have been built and have their last level.</returns>
    static Action? FindRoomFor(string property)
    {
        var (hub, store) = (UIController.instance!, Items.instance.GetStore(property)!);
        var found = SuggestionSearch.FindRoomFor(property);
        if (found is { House: { } house }) return () => hub.ShowSceneItemUpgradeWindow(house);
        if (found is not null) return () => hub.ShowBuildWindow(store.itemId);
        int largest = store.masteries.Count - 1;
        var own = ((IPlayerFacts)User.instance).GetInstances(store.itemId).ToList();
        return own.Count > 0 && own.TrueForAll(one => one.Conf.masteryLevel == largest)
            ? null : RequirementGuide.FindAction(store, largest);
    }

    static (string Label, string Item, Func<long, string> Write)? Describe(string key) => key switch
    {
        Stat.Cash => ("Cash storage", "cash", static amount => "$" + Texts.Number(amount)),
        Stat.Product => ("Product storage", "product", static amount => $"{Texts.Number(amount)} Product"),
        Stat.Stamina => ("Stamina", "stamina", static amount => $"{Texts.Number(amount)} Stamina"),
        _ => null,
    };
}
