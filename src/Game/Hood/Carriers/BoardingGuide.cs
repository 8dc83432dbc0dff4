using Catalogue;

namespace Game;

/// <summary>A boat without a captain goes nowhere: the hand shows how somebody gets on board. A tap beside it ends it.</summary>
static class BoardingGuide
{
    /// <summary>Seconds in which a window opens and its buttons rise.</summary>
    const float Opening = 0.7f;

    static IPlayerFacts Player => User.instance;

    /// <summary>Only where somebody is missing, and there is somebody who could go.</summary>
    public static void Show(Items.ItemConf post)
    {
        var houses = SceneController.instance!.itemsHelper.GetGroupedInstances(post.itemId)?.Values;
        if (houses?.FirstOrDefault(static item => item.carrierPostHelper is not null) is { } house) Main.instance!.Run(Lead(house));
    }

    static IEnumerator<Wait> Lead(SceneItemBaseCtrl house)
    {
        if (FindThug(house) is null) yield break;
        yield return Wait.Seconds(Opening);
        if (!house.IsAlive()) yield break;
        SceneController.instance!.eventsHelper.SetSelectedItem(house);
        yield return Wait.Seconds(Opening);
        TutorialManager.instance.ShowPointer(new() { target = Targets.Option("assign"), closeOnOutsideClick = true });
        yield return Wait.Until(() => Targets.IsAssigning || !house.IsAlive() || !house.GetSelected());
        yield return Wait.Seconds(Opening);
        if (!house.IsAlive() || FindThug(house) is not { } thug || Targets.AssignOf(thug) is not { } card) yield break;
        TutorialManager.instance.ShowPointer(new()
        {
            target = card, characterImageSpriteNameLeft = "girl_default", closeOnOutsideClick = true,
            characterMessage = $"Tap the <b>PLUS(+)</b> button to <b>ASSIGN</b> this Unit to the <b>{house.itemConf!.locale.name}</b>!",
        });
    }

    static Items.ItemConf? FindThug(SceneItemBaseCtrl house) =>
        Player.GetInstance(house.instanceId) is { } post ? Items.instance.GetFreeThug(Player, post) : null;
}
