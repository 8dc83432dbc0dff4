using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

/// <summary>The day of somebody who works in a shop.</summary>
public sealed partial class SI_LinkedGameItemsHelper
{
    /// <summary>Seconds that he spends before the shop, and in it. Some take a little longer, so that not all doors open at once.</summary>
    const float Outside = 8, Inside = 8, Longer = 4;

    const float FadeTime = 0.4f;

    readonly Vector3[] _step = new Vector3[2];

    IEnumerator<Wait> Work(SceneItemBaseCtrl worker)
    {
        var (legs, dice) = (worker.walkHelper!, worker.App.Dice);
        legs.StandsOnBuilding = false;
        worker.renderHelper.Fade(isSeen: true, FadeTime);
        worker.renderHelper.RandomizeOrigin(false); // or he would miss the door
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
            if (worker.GetPosition() != Figures.DoorOf(parent)) continue; // something stands before the door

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

    /// <summary>Without work he goes along all the same when it is moved, or has only just been bought.</summary>
    void WaitBeforeShop(SceneItemBaseCtrl worker)
    {
        worker.aiHelper.StopWander();
        worker.walkHelper!.speedOverride = -1;
        worker.walkHelper.WalkToItem(parent, new() { targetPositionType = TargetPositionType.RandomFrontEdge });
    }

    /// <summary>For a moment light falls out of it.</summary>
    void OpenDoor()
    {
        Vector3 handle = new(0.75f, 0.5f, 0.6f);
        parent.particleHelper.ApplyParticle("OPEN_DOOR")?.Node.Position =
            DoorStep - parent.GetPosition() - parent.GetSize() / 2 + handle;
    }

    /// <summary>On his own ground: nothing is in the way from the street to the door.</summary>
    void Step(SI_WalkHelper legs, Vector3 goal)
    {
        (_step[0], _step[1]) = (GetInstance()!.Node.Position, goal);
        legs.WalkThroughPath(_step);
    }

    Vector3 DoorStep =>
        parent.itemConf!.aiConfig.doorPosition is var door ? parent.GetPosition() + new Vector3(door.X, 0, door.Y) : default;

    /// <summary>Only where the player lives does he serve them.</summary>
    bool HasCustomers => IsAtHome && parent.itemConf!.sceneItemInfo.classType == ClassTypes.ResourceCash;

    /// <summary>He has nobody to serve inside: he stays in the open air, and is seen at it.</summary>
    bool MakesProduct => IsAtHome && parent.itemConf!.sceneItemInfo.classType == ClassTypes.ResourceProduct;

    bool IsEarning => !IsAtHome || parent.resourceHelper is { IsEarning: true };

    static bool IsAtHome => SceneController.instance!.sceneMode == SceneModes.Play;
}
