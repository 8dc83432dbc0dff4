using Catalogue;

namespace Game;

/// <summary>What waits to be told when the player comes home. It comes one after the other, and never over something that he does.</summary>
public sealed partial class PlayModeOverlayWindowCtrl
{
    /// <summary>Seconds in which he may look round first, and between two looks at whether he has time.</summary>
    const float Breath = 2, Look = 0.5f;

    /// <summary>Followed by an item's id for what has been introduced; alone, for the start of the game in which the player came here first.</summary>
    const string Introduced = "introWindow:";

    static bool HasTime => !TutorialManager.instance.tutorialActive && OpenView.IsOpen && !App.Current.Pointer.IsDown
        && SceneController.instance is { eventsHelper: { selectedItem: null, buyItem: null } } && App.Current.Screen.Down<MessageWindowCtrl>() is null && App.Current.Screen.Down<SlideInPanelCtrl>() is null;

    IEnumerator<Wait> ShowPopupsWithDelay()
    {
        yield return Wait.Seconds(Breath);
        foreach (var popup in CollectPopups())
        {
            while (!HasTime) yield return Wait.Seconds(Look);
            popup();
            yield return Wait.Frame; // until it is open
        }
    }

    /// <summary>In their order. Each is asked for when those before it have been seen.</summary>
    static IEnumerable<Action> CollectPopups()
    {
        foreach (var item in GetIntroductions()) yield return () => Introduce(item);
    }

    /// <summary>Not when he has just come here: then everything is new. Who comes back from the editor is still at it.</summary>
    static IEnumerable<Items.ItemConf> GetIntroductions()
    {
        string first = LocalStore.instance.GetUserData(Introduced, ""), now = User.instance.session_id;
        if (first == "") LocalStore.instance.SetUserData(Introduced, first = now);
        if (first == now || Items.instance.GetGroupItem("MISC_LIST", "INTRO_LIST") is not { } list) yield break;
        foreach (var (id, _) in Items.instance.GetItemsListSortByOrder(list.data["C"]?["sci"], list.itemId))
        {
            if (Items.instance.GetItem(id) is not { } item || Items.IsValidityExpired(item, (long)User.instance.Now())) continue;
            if (!IsStored(Introduced + item.itemId) && !Items.instance.IsItemOwned(item.itemId)) yield return item;
        }
    }

    static void Introduce(Items.ItemConf item) => UIController.instance?.ShowSceneItemUpgradeCompleteWindow(
        item, InfoWindowType.Introduction, () => LocalStore.instance.SetUserData(Introduced + item.itemId, "1"));

    static bool IsStored(string key) => LocalStore.instance.GetUserData(key, "") == "1";
}
