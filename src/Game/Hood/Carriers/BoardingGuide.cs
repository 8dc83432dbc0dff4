using Catalogue;

namespace Game;

/// <summary>
/// Shows the player how to assign an operator to a boat or plane, which
/// cannot leave without one. A click elsewhere ends the explanation.
/// </summary>
static class BoardingGuide
{
    /// <summary>Seconds until a window is open and its buttons are visible.</summary>
    const float Opening = 0.7f;

    static IPlayerFacts Player => User.instance;

    /// <summary>Starts the explanation if the post has no operator yet.</summary>
    public static void Show(Items.ItemConf post)
    {
        var houses = SceneController.instance!.itemsHelper.GetGroupedInstances(post.itemId)?.Values;
        if (houses?.FirstOrDefault(static item => item.carrierPostHelper is not null) is { } house) Main.instance!.Run(Begin(house));
    }

    static IEnumerator<Wait> Begin(SceneItemBaseCtrl house)
    {
        if (IsManned(house)) yield break;
        yield return Wait.Seconds(Opening);
        // Another building's page may be open, or the player may be busy.
        yield return Wait.Until(() => !house.IsAlive() || PlayModeOverlayWindowCtrl.CanExplain(house));
        if (house.IsAlive() && !IsManned(house)) UIController.instance!.Leading = Main.instance!.Run(Lead(house));
    }

    static IEnumerator<Wait> Lead(SceneItemBaseCtrl house)
    {
        RequirementGuide.Select(house); // the player may have moved the camera since
        yield return Wait.Seconds(Opening);
        TutorialManager.instance.ShowPointer(new() { target = GuideTargets.Option("assign"), closeOnOutsideClick = true });
        yield return Wait.Until(() => GuideTargets.IsAssigning || !house.IsAlive() || !house.GetSelected());
        yield return Wait.Seconds(Opening);
        if (!house.IsAlive() || IsManned(house)) yield break;
        var thug = FindThug(house);
        if ((thug is null ? GuideTargets.Recruit : GuideTargets.AssignOf(thug)) is not { } target) yield break;
        TutorialManager.instance.ShowPointer(new()
        {
            target = target, characterImageSpriteNameLeft = "girl_default", closeOnOutsideClick = true,
            characterMessage = thug is null
                ? "Nobody is free. <b>RECRUIT</b> one more, or call somebody back from a post in <b>ALL BUILDINGS</b>."
                : $"Tap the <b>PLUS(+)</b> button to <b>ASSIGN</b> this Unit to the <b>{house.itemConf!.locale.name}</b>!",
        });
    }

    static bool IsManned(SceneItemBaseCtrl house) =>
        house.assignmentHelper is not { CanTakeGuards: true } crew || crew.GetTotalAssignedSpaceUsed() > 0;

    static Items.ItemConf? FindThug(SceneItemBaseCtrl house) =>
        Player.GetInstance(house.instanceId) is { } post ? Items.instance.GetFreeThug(Player, post) : null;
}
