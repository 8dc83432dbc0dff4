using Catalogue;

namespace Game;

/// <summary>
/// Raids one hood after the other without a player until it is stopped, for example to
/// find bugs overnight. It presses the same buttons as a player, so the same code runs.
/// </summary>
public sealed class AutomationController : Service<AutomationController>
{
    /// <summary>Seconds between two actions.</summary>
    const float Pause = 2;

    Routine? _loop;

    public bool IsRunning => _loop is { IsRunning: true };

    public void StartAutomation()
    {
        if (!IsRunning) _loop = Main.instance?.Run(Loop());
    }

    public void StopAutomation() => _loop?.Stop();

    static IEnumerator<Wait> Loop()
    {
        while (true)
        {
            yield return Wait.RealSeconds(Pause);
            string what = Act();
            Util.Log($"Automation: {what}");
        }
    }

    /// <returns>Description of the action for the log.</returns>
    static string Act()
    {
        var screen = App.Current.Screen;
        if (TransitionWindowCtrl.instance is not null) return "on the way";
        if (screen.Down<MessageWindowCtrl>() is { } question) return AnswerNo(question);
        if (screen.Down<AttackListWidgetMapViewCtrl>() is { } list)
            return list.Cards.Down<AttackListWidgetMapViewItemCtrl>() is { } rival
                ? Press(rival.AttackButton, "a raid") : Press(list.Again, "a look for others");
        if (AttackResultWindowCtrl.instance is { } result)
            return HasMercs() ? Press(result.Next, "the next raid") : Press(result.BackButton, "home, for there is nobody left");
        if (SceneController.instance is { sceneMode: SceneModes.Attack } scene)
            return scene.attackHelper.IsOver ? "waits for the result" : DropAll(scene);
        if (PlayModeOverlayWindowCtrl.instance is null) return "nothing to press";
        if (!HasMercs()) return "nobody to send, tries again";
        UIController.instance!.ShowAttackMapWindow("attack");
        return "looks for rivals";
    }

    /// <summary>Answers with the first button, which is always No and costs nothing.</summary>
    static string AnswerNo(MessageWindowCtrl question)
    {
        question.OnClickButton(0);
        return "says no to a question";
    }

    static string Press(Box? button, string what)
    {
        bool isPressed = button is { ActiveInTree: true, Interactable: true } && App.Current.Pointer.Click(button);
        return isPressed ? what : $"{what}: can't be pressed";
    }

    static bool HasMercs() => SceneController.instance!.unitsHelper.GetAllAvailableAttackUnits(ignoreClanBuilding: true)
        .Any(static unit => unit.unitCount > 0
            && Items.instance.GetItem(unit.itemId)!.sceneItemInfo.classType == Items.SceneItemInfoClassTypes.Merc);

    /// <summary>Drops all units where the hood is defended least.</summary>
    static string DropAll(SceneController scene)
    {
        var fight = scene.attackHelper;
        if (fight.GetDroppedUnitsCount(-1) > 0 || AttackModeOverlayWindowCtrl.instance is null) return "watches";
        var places = LandingPlaces.Find((x, z) => !fight.IsDropPositionRestricted(new(x, 0, z))).ToList();
        if (places.Count == 0) return "finds no place to land";
        var (x, z) = places.MinBy(place => LandingPlaces.GetDanger(scene.itemsHelper.GetSceneItems(), place));
        foreach (var (unit, count) in fight.GetUnitCounts(isClan: false).ToArray())
        {
            fight.SetSelectedUnitConf(Items.instance.GetItem(unit));
            for (int i = 0; i < count; i++) fight.DropUnitToScene(new(x, 0, z));
        }
        return $"drops everybody at {x}, {z}";
    }
}
