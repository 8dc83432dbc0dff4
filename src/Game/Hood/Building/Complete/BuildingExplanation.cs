using Catalogue;

namespace Game;

/// <summary>
/// Explains the first building of some kinds after its page. If the game is closed before the
/// player has read everything, the explanation is repeated after the next start.
/// </summary>
static class BuildingExplanation
{
    /// <summary>Key in local storage. Followed by an item's ID; "1" until the player has read its explanation.</summary>
    const string Unread = "_unread_explanation:";

    /// <summary>Returns the player's buildings whose explanation was interrupted.</summary>
    public static IReadOnlyList<Items.ItemConf> GetInterrupted() =>
        [.. SceneController.instance!.itemsHelper.GetSceneItems().Select(static house => house.itemConf!)
            .Where(static item => LocalStore.instance.GetUserData(Unread + item.itemId, "") == "1")];

    /// <summary>Called when the building's page opens. The explanation follows when it is closed.</summary>
    public static void Expect(Items.ItemConf item)
    {
        if (IsDue(item)) MarkUnread(item, "1");
    }

    /// <summary>
    /// Shows the building and the explanation, if there is one. Afterwards, the tutorial hand shows how to assign an operator.
    /// </summary>
    public static void Show(Items.ItemConf item)
    {
        const float Seconds = 1;
        if (!IsDue(item)) return;
        var house = SceneController.instance!.itemsHelper.GetGroupedInstances(item.itemId)?.Values.FirstOrDefault();
        CameraController.instance?.FocusToTarget(house, Seconds); // the player may have been elsewhere while it was being built
        string text = item.locale.Get("dbldc");
        int pages = text.Split(UIController.PageBreak).Length;
        UIController.instance?.ShowFAQDialouges(text, callback: () =>
        {
            if (--pages > 0) return;
            MarkUnread(item, "0");
            BoardingGuide.Show(item);
        });
    }

    static bool IsDue(Items.ItemConf item) => !TutorialManager.instance.tutorialActive && UIController.NeedsExplanation(item);

    static void MarkUnread(Items.ItemConf item, string isUnread) =>
        LocalStore.instance.SetUserData(Unread + item.itemId, isUnread, defferedCommit: false);
}
