using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

/// <summary>The daily routine of a shopkeeper.</summary>
public sealed partial class SI_LinkedGameItemsHelper
{
    /// <summary>
    /// Seconds in front of the shop and inside it, and maximum random addition, so that not all doors open at the same time.
    /// </summary>
    const float Outside = 8, Inside = 8, Longer = 4;

    const float FadeTime = 0.4f;

    readonly Vector3[] _step = new Vector3[2];

    IEnumerator<Wait> Work(SceneItemBaseCtrl worker)
    {
        var (legs, dice) = (worker.walkHelper!, worker.App.Dice);
        legs.StandsOnBuilding = false;
        worker.renderHelper.Fade(isSeen: true, FadeTime);
        worker.renderHelper.RandomizeOrigin(false); // a random offset would miss the door
        if (!IsEarning) WaitBeforeShop(worker);
        while (true)
        {
            worker.renderHelper.IdleSpriteStats = MakesProduct && IsEarning;
            worker.renderHelper.UpdateRenderView();
            if (!IsEarning)
            {
                if (worker.aiHelper.GetWanderTarget() is not null) worker.aiHelper.StopWander();
                yield return Wait.Seconds(Inside);
                continue;
            }
            worker.aiHelper.SetWander(parent, wanderFront: true);
            yield return Wait.Seconds(Outside + dice.Between(0f, Longer));
            if (!HasCustomers) continue;
            worker.aiHelper.StopWander();
            legs.WalkToPoint(Figures.DoorOf(parent));
            yield return Wait.For(legs);
            if (worker.GetPosition() != Figures.DoorOf(parent)) continue; // the door is blocked

            legs.StandsOnBuilding = true;
            OpenDoor();
            Step(legs, DoorStep);
            yield return Wait.For(legs);
            worker.renderHelper.Fade(isSeen: false, FadeTime);
            yield return Wait.Seconds(Inside + dice.Between(0f, Longer));

            worker.SetAngle(0);
            OpenDoor();
            worker.renderHelper.Fade(isSeen: true, FadeTime);
            yield return Wait.Seconds(FadeTime);
            Step(legs, Figures.DoorOf(parent));
            yield return Wait.For(legs);
            legs.StandsOnBuilding = false;
        }
    }

    /// <summary>
    /// Sends a shopkeeper without work to the front of the shop, because the shop may just have been moved or placed.
    /// </summary>
    void WaitBeforeShop(SceneItemBaseCtrl worker)
    {
        worker.aiHelper.StopWander();
        worker.walkHelper!.speedOverride = -1;
        worker.walkHelper.WalkToItem(parent, new() { targetPositionType = TargetPositionType.RandomFrontEdge });
    }

    /// <summary>Light shines out of the door for a moment.</summary>
    void OpenDoor()
    {
        Vector3 handle = new(0.75f, 0.5f, 0.6f);
        parent.particleHelper.ApplyParticle("OPEN_DOOR")?.Node.Position =
            DoorStep - parent.GetPosition() - parent.GetSize() / 2 + handle;
    }

    /// <summary>Walks straight to this point. No path is needed on the shop's own ground.</summary>
    void Step(SI_WalkHelper legs, Vector3 goal)
    {
        (_step[0], _step[1]) = (GetInstance()!.Node.Position, goal);
        legs.WalkThroughPath(_step);
    }

    Vector3 DoorStep =>
        parent.itemConf!.aiConfig.doorPosition is var door ? parent.GetPosition() + new Vector3(door.X, 0, door.Y) : default;

    /// <summary>True for shops in the player's own hood, where the shopkeeper goes inside to serve customers.</summary>
    bool HasCustomers => IsAtHome && parent.itemConf!.sceneItemInfo.classType == ClassTypes.ResourceCash;

    /// <summary>True for buildings that make product in the player's own hood. Their workers stay outside, visibly at work.</summary>
    bool MakesProduct => IsAtHome && parent.itemConf!.sceneItemInfo.classType == ClassTypes.ResourceProduct;

    bool IsEarning => !IsAtHome || parent.resourceHelper is { IsEarning: true };

    static bool IsAtHome => SceneController.instance!.sceneMode == SceneModes.Play;
}
